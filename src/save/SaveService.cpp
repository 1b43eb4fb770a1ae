#include "save/SaveService.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/object/Routines.hpp"
#include "engine/platform/Log.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/document/GlobalSaveConfig.hpp"
#include "save/migration/MigrationService.hpp"
#include "save/storage/SaveMethodConfig.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"

DESCRIBE(SaveService) { FIELDS(_useSceneNameAsSaveKey, _saveKey); }

/// What outlives the scenes.
struct SaveService::LiveSave final : Object {
    Ref<SaveService> instance;
    std::shared_ptr<GlobalSaveConfig> document;
    bool isInited = false;
    int changes = 0, storedChanges = 0; ///< how often an entry has changed, and how much of that is stored

    LiveSave() { Engine::Get().onEnded.Add(this, &LiveSave::StoreLastChanges); }

    void Store(std::string_view sceneKey, void (SaveMethod::*store)(::GlobalSave&, std::string_view));
    /// Objects that end with the game may set entries after the last save.
    void StoreLastChanges()
    {
        if (changes != storedChanges) ForceSave();
    }
};
SaveService::LiveSave& SaveService::GetLiveSave() { return Engine::Get().Shared<LiveSave>(); }
SaveService* SaveService::GetInstance() { return GetLiveSave().instance.Get(); }

// ---- The document

Routine SaveService::Initialize(bool async)
{
    SaveMethod* const method = SaveMethodConfig::GetMethod();
    if (!method) co_return;
    LiveSave& live = GetLiveSave();
    if (!live.document) {
        std::optional<::GlobalSave> stored;
        if (async && method->SupportAsync())
            stored = co_await method->InitAsync();
        else
            stored = method->Init();
        const auto document = MakeOwned<GlobalSaveConfig>();
        Migration migration;
        if (stored) {
            document->Save = std::move(*stored);
            migration = co_await MigrationService::Run(document, async);
        } else {
            MigrationService::SetToLastMigrationStep(document->Save);
        }
        live.document = document;
        if (migration.result.IsSucceded) ForceSave();
        Engine::Get().Shared<Migration>() = std::move(migration);
    }
    live.isInited = true;
    OnSavesInited.RaiseGuarded();
}

bool SaveService::IsSavesInited() { return GetLiveSave().isInited; }
GlobalSaveConfig* SaveService::GlobalSave() { return GetLiveSave().document.get(); }

void SaveService::SetGlobalConfig(std::shared_ptr<GlobalSaveConfig> config)
{
    GetLiveSave().document = std::move(config);
}

void SaveService::ClearAllSaves()
{
    if (SaveMethod* const method = SaveMethodConfig::GetMethod()) method->ClearAllSaves();
}

void SaveService::ClearAllSavesRuntime()
{
    SaveService* const service = GetInstance();
    if (service) service->_asyncSaveCancel.Cancel();
    ClearAllSaves();
    if (service) service->LockSetSaves = true; // until its scene has ended: nothing old may get into the new document
    LiveSave& live = GetLiveSave();
    live.document = nullptr;
    ::StartRoutine(live, Initialize(false));
    Scenes::Load(Scenes::GetName(0));
}

// ---- Saving

void SaveService::OnWake()
{
    if (_useSceneNameAsSaveKey) _saveKey = Scenes::GetActive();
    if (GlobalSaveConfig* const document = GlobalSave()) {
        SaveMethod::Load(document->Save, _saveKey);
        SaveServicePrefs::_staticOnLoad.RaiseGuarded();
    }
    GetLiveSave().instance = this;
}

void SaveService::OnFirstFrame()
{
    User::GetData().onDataSavedSynchronius.Add(this, [this] { Save(false); });
    User::GetData().onDataSavedAsync.Add(this, [this] { Save(true); });
}

void SaveService::CollectRecords()
{
    onSaveCallback.RaiseGuarded();
    SaveServicePrefs::onSaveCallback.RaiseGuarded();
    _hasLoneRecord = false;
}

void SaveService::Save(bool useAsync)
{
    CollectRecords();
    const SaveMethod* const method = SaveMethodConfig::GetMethod();
    if (useAsync && method && method->SupportAsync() && GlobalSave()) {
        ::StartRoutine(*this, SaveAsync()); // goes on when the object is switched off
        return;
    }
    _asyncSaveCancel.Cancel();
    GetLiveSave().Store(_saveKey, &SaveMethod::Save);
}

/// Begins in the next frame and waits for the one before it.
Routine SaveService::SaveAsync()
{
    do co_await NextFrame{};
    while (_isSavingAsync);
    _isSavingAsync = true;
    const Cancellation cancellation = _asyncSaveCancel = {};
    // All records have to be of one moment: a chest that was stored as broken meanwhile needs its goods in the bag.
    if (_hasLoneRecord) CollectRecords();
    LiveSave& live = GetLiveSave();
    const int changes = live.changes;
    try {
        const Routine saving = SaveMethodConfig::GetMethod()->SaveAsync(live.document->Save, _saveKey, cancellation);
        co_await saving;
        live.storedChanges = changes;
        OnSaveWritten.RaiseGuarded();
    } catch (const std::exception& error) {
        if (cancellation.IsCancelled())
            Log::Info("Асинхронное сохранение было отмененно");
        else
            Log::Error(std::string("The save was not written: ") + error.what());
    }
    _isSavingAsync = false;
}

void SaveService::ForceSave()
{
    const SaveService* const service = GetInstance();
    GetLiveSave().Store(service ? service->_saveKey : "", &SaveMethod::ForceSave);
}

void SaveService::LiveSave::Store(std::string_view sceneKey, void (SaveMethod::*store)(::GlobalSave&, std::string_view))
{
    SaveMethod* const method = SaveMethodConfig::GetMethod();
    if (!method) return;
    if (!document) return Log::Error("Nothing was saved, because the stored save has not been read yet");
    try {
        (method->*store)(document->Save, sceneKey);
        storedChanges = changes;
        OnSaveWritten.RaiseGuarded();
    } catch (const std::exception& error) {
        Log::Error(std::string("The save was not written: ") + error.what());
    }
}

void SaveService::ResetGameSave()
{
    OnRemoveSceneEvent.RaiseGuarded(_saveKey);
    SaveMethod* const method = SaveMethodConfig::GetMethod();
    if (!method || !GlobalSave()) return;
    method->ResetSceneSaves(GlobalSave()->Save, _saveKey);
    ++GetLiveSave().changes;
}

// ---- Entries

SceneSave* SaveService::FindScene() const
{
    GlobalSaveConfig* const document = GlobalSave();
    SceneSave* const scene = document ? document->Save.GetSceneSave(_saveKey) : nullptr;
    if (!scene) Log::Error("Scene save is null, maybe save method is null");
    return scene;
}

const SaveService::Entry* SaveService::FindEntry(std::string_view key) const
{
    const SceneSave* const scene = FindScene();
    return scene ? scene->saveDatas.Find(key) : nullptr;
}

const SaveService::Entry* SaveService::FindExternalEntry(std::string_view key)
{
    const GlobalSaveConfig* const document = GlobalSave();
    return document ? document->Save.ExternalSaves().saveDatas.Find(key) : nullptr;
}

bool SaveService::CopyText(const Entry* entry, std::string& text)
{
    text = entry ? entry->value_or("") : "";
    return entry;
}

void SaveService::LogUnreadable(std::string_view kind, std::string_view key)
{
    Log::Error("Export " + std::string(kind) + " with key " + std::string(key) + " failed");
}

void SaveService::SetSaveData(std::string_view key, const std::string& text, std::string_view category)
{
    SceneSave* const scene = FindScene();
    if (scene && !LockSetSaves) Set(*scene, text, {.key = key, .category = category, .scene_key = _saveKey});
}

void SaveService::SetExternalSaveData(std::string_view key, const std::string& text, std::string_view category)
{
    const SaveService* const service = GetInstance();
    if (!GlobalSave() || (service && service->LockSetSaves)) return;
    Set(GlobalSave()->Save.ExternalSaves(), text, {.key = key, .category = category, .external = true});
}

void SaveService::Set(SceneSave& part, const std::string& text, SaveObjectArgs report)
{
    Entry& entry = part.saveDatas[report.key];
    report.data = text;
    report.dataChanged = entry != text;
    if (report.dataChanged) {
        entry = text;
        ++GetLiveSave().changes;
    }
    OnSaveDataChangedEvent.RaiseGuarded(report);
}

void SaveService::RemoveKey(std::string_view key)
{
    SceneSave* const scene = FindScene();
    if (scene && scene->saveDatas.Remove(key)) ++GetLiveSave().changes;
}

void SaveService::FindKey(std::string_view key) const
{
    if (const Entry* const entry = FindEntry(key)) Log::Info(entry->value_or(""));
}

std::string SaveService::GetSceneSaveVersion() const
{
    const SceneSave* const scene = FindScene();
    return scene ? scene->saveVersion.value_or("") : "";
}
