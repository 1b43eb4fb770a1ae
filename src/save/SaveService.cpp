/*
 * Connects a scene with its part of the save document, which `SaveStore` holds in memory and
 * writes out. Setting or removing an entry changes only the document in memory and notes the
 * change; storing it takes a separate write. A full save first raises the events at which
 * components set their entries, then hands the scene's key to the store. The document has to be
 * read before a scene's service wakes, or its part is not loaded there.
 */
#include "save/SaveService.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/object/Live.hpp"
#include "engine/object/Routines.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Time.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/document/GlobalSaveConfig.hpp"
#include "save/document/SaveStore.hpp"
#include "save/migration/SaveSystemStartup.hpp"
#include "save/storage/SaveMethodConfig.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"

DESCRIBE(SaveService) { FIELDS(_useSceneNameAsSaveKey, _saveKey); }

Ref<SaveService> SaveService::GetInstance() { return Live<SaveService>(); }
bool SaveService::IsSceneRead() { return GetInstance() && Time::SinceSceneLoaded() >= 1; }

// ---- The document

Routine SaveService::Initialize(bool async) { return SaveSystemStartup::ReadDocument(async); }
bool SaveService::IsSavesInited() { return SaveSystemStartup::IsMigrationDone(); }
GlobalSaveConfig* SaveService::GlobalSave() { return SaveStore::Get().Document(); }
void SaveService::SetGlobalConfig(std::shared_ptr<GlobalSaveConfig> config)
{
    SaveStore::Get().Replace(std::move(config));
}
void SaveService::ClearAllSaves() { SaveStore::Get().Wipe(); }

void SaveService::ClearAllSavesRuntime()
{
    const Ref service = GetInstance();
    ClearAllSaves();
    // The document in memory has to go as well, or the entries of the old game would live on in
    // the new one.
    SetGlobalConfig(nullptr);
    // With the lock on, entries set while the new document is being read would be ignored.
    if (service) service->LockSetSaves = false;
    ::StartRoutine(SaveStore::Get(), Initialize(false));
    if (service) service->LockSetSaves = true; // the old scene must write nothing into the new document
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
    // Registered last: while the handlers of `_staticOnLoad` run, `GetInstance` does not yet
    // return this service.
    Live<SaveService>() = this;
}

void SaveService::KeepOwnPart()
{
    // Replaces an authored key even when `_useSceneNameAsSaveKey` is false. `OnWake` may have
    // loaded the part of that other key, so the right one is loaded here.
    _saveKey = Scenes::GetActive();
    if (GlobalSaveConfig* const document = GlobalSave()) SaveMethod::Load(document->Save, _saveKey);
}

void SaveService::OnFirstFrame()
{
    User::GetData().onDataSavedSynchronius.Add(this, [this] { Save(false); });
    User::GetData().onDataSavedAsync.Add(this, [this] { Save(true); });
}

void SaveService::OnDestroyed() { SaveStore::Get().CallOffWriting(); }

void SaveService::CollectRecords()
{
    // Must come before the write, since the handlers put their entries into the document that is
    // written.
    onSaveCallback.RaiseGuarded();
    SaveServicePrefs::onSaveCallback.RaiseGuarded();
}

void SaveService::Save(bool useAsync)
{
    // Three calls of `Save(true)` in one frame start one routine, because the first has set the
    // flag. A save at once leaves a waiting one in place.
    if (!useAsync) {
        CollectRecords();
        SaveStore::Get().Write(_saveKey, SaveStore::Urgency::AtOnce);
    } else if (!std::exchange(_isSaveWaiting, true)) {
        ::StartRoutine(*this, SaveAsync()); // goes on when the object is switched off
    }
}

/// One save for all who have asked before it begins. Its records are collected at one moment, at which nothing is half
/// handed over.
Routine SaveService::SaveAsync()
{
    // At least one frame passes, and more while an earlier write is under way.
    do co_await NextFrame{};
    while (SaveStore::Get().IsWriting());
    // Cleared before the records are collected, so that a request made from now on starts another
    // save instead of being lost.
    _isSaveWaiting = false;
    SaveInBackground();
}

void SaveService::SaveInBackground()
{
    User::GetData().PrepareSave();
    CollectRecords();
    SaveStore::Get().Write(_saveKey, SaveStore::Urgency::Background);
}

void SaveService::ForceSave()
{
    const Ref service = GetInstance();
    SaveStore::Get().Write(service ? service->_saveKey : "", SaveStore::Urgency::Forced);
}

void SaveService::ResetGameSave()
{
    if (_useSceneNameAsSaveKey) _saveKey = Scenes::GetActive(); // it may not have woken yet
    // Raised while the entries still exist, and also when there is no document to clear.
    OnRemoveSceneEvent.RaiseGuarded(_saveKey);
    SaveMethod* const method = SaveMethodConfig::GetMethod();
    if (!method || !GlobalSave()) return;
    method->ResetSceneSaves(GlobalSave()->Save, _saveKey);
    SaveStore::Get().NoteChange();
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
    // An entry without a text counts as found here: `text` becomes empty and the result is true.
    // `Decode` returns false for the same entry.
    text = entry ? entry->value_or("") : "";
    return entry;
}

std::string SaveService::UnreadableLine(std::string_view kind, std::string_view key)
{
    return "Export " + std::string(kind) + " with key " + std::string(key) + " failed";
}

void SaveService::SetSaveData(std::string_view key, const std::string& text, std::string_view category)
{
    SceneSave* const scene = FindScene();
    if (scene && !LockSetSaves) Set(*scene, text, {.key = key, .category = category, .scene_key = _saveKey});
}

void SaveService::SetExternalSaveData(std::string_view key, const std::string& text, std::string_view category)
{
    // Works without a service too; the lock counts only when there is one.
    const Ref service = GetInstance();
    if (!GlobalSave() || (service && service->LockSetSaves)) return;
    Set(GlobalSave()->Save.ExternalSaves(), text, {.key = key, .category = category, .external = true});
}

void SaveService::Set(SceneSave& part, const std::string& text, SaveObjectArgs report)
{
    Entry& entry = part.saveDatas[report.key];
    report.data = text;
    // An entry without a value differs from every text, so even an empty text is a change the
    // first time. Setting the same text again notes no change, but the event is still raised.
    report.dataChanged = entry != text;
    if (report.dataChanged) {
        entry = text;
        SaveStore::Get().NoteChange();
    }
    OnSaveDataChangedEvent.RaiseGuarded(report);
}

void SaveService::RemoveKey(std::string_view key)
{
    SceneSave* const scene = FindScene();
    if (scene && scene->saveDatas.Remove(key)) SaveStore::Get().NoteChange();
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
