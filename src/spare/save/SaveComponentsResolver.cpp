/*
 * Keeps a list of registered components beside the record of their texts, and matches the two by
 * key. Waking reads the level's record from the preferences and subscribes to the user data's save
 * event. Saving replaces the texts with new ones from the components, and loading hands each text
 * to the component with its key. A component must therefore be registered before its data is
 * loaded, under the key it was saved with.
 */
#include "spare/save/SaveComponentsResolver.hpp"
#include "engine/data/Preferences.hpp"
#include "engine/data/Record.hpp"
#include "engine/object/SceneObject.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/scenes/ILevelInfo.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include <algorithm>

DESCRIBE(GameSave::JsonSaveData) { FIELDS(key, data, addedRuntime); }
DESCRIBE(GameSave) { FIELDS(saveStage, newSave, saveDatas); }
DESCRIBE(SaveComponentsResolver::ResolvedSaveComponent) { FIELDS(uniqueKey, savedComponent, addedRuntime); }
DESCRIBE(SaveComponentsResolver)
{
    FIELDS(resolveInactiveComponents, resolvedComponents, overrideSaves);
    OPERATIONS(LoadDataToComponents, LoadDataToComponent);
}

void SaveComponentsResolver::OnWake()
{
    _levelInfo = DiNodeExternal::TryGet<ILevelInfo>();
    // Without a valid level nothing is read or subscribed to, and `currentSave` stays empty, which
    // makes saving and loading return at once.
    if (!_levelInfo || !_levelInfo->SceneValid()) return;
    LoadSavedData();
    User::GetData().onDataSaved.Add(this, &SaveComponentsResolver::SaveData);
}

// ---- The components

void SaveComponentsResolver::RegisterSaveComponent(ISaveComponent& saveObject,
                                                   const std::optional<std::string>& customKey, bool runtime)
{
    // A second registration keeps the first key, even if it passes another.
    for (const ResolvedSaveComponent& entry : resolvedComponents)
        if (entry.savedComponent == &saveObject) return;
    // The number is the length of the list so far: a `Crate` registered fourth becomes `Crate_3`.
    // Default keys thus depend on the order of registration, which has to be the same in each
    // session.
    const std::string numbered =
        saveObject.GetComponent().Owner().name + "_" + std::to_string(resolvedComponents.size());
    resolvedComponents.push_back({customKey.value_or(numbered), &saveObject, runtime});
}

void SaveComponentsResolver::RegisterSaveComponent(const std::string& uniqueKey, ISaveComponent& saveObject)
{
    // The runtime mark makes `LoadDataToComponents` pass over this component, so its text is
    // handed back here, after the registration that the lookup needs.
    RegisterSaveComponent(saveObject, uniqueKey, true);
    LoadDataToComponent(uniqueKey);
}

void SaveComponentsResolver::ClearNullComponents() { resolvedComponents = GetAllResolvedObjects(); }

std::vector<SaveComponentsResolver::ResolvedSaveComponent> SaveComponentsResolver::GetAllResolvedObjects() const
{
    std::vector<ResolvedSaveComponent> existing = resolvedComponents;
    std::erase_if(existing, [](const ResolvedSaveComponent& entry) { return !entry.savedComponent; });
    return existing;
}

ISaveComponent* SaveComponentsResolver::GetResolvedComponent(std::string_view uniqueKey) const
{
    const auto found = std::ranges::find(resolvedComponents, uniqueKey, &ResolvedSaveComponent::uniqueKey);
    return found == resolvedComponents.end() ? nullptr : found->savedComponent.Get();
}

// ---- The record

std::string SaveComponentsResolver::GetStorageKey() const
{
    return "Save Data_" + std::to_string(_levelInfo->CurrentSceneID());
}

void SaveComponentsResolver::LoadSavedData()
{
    if (!_levelInfo) return;
    const std::string key = GetStorageKey();
    if (Preferences::Has(key)) {
        GameSave& stored = currentSave.emplace();
        // Anything less than a whole fit is logged and then replaced by the new record below, so
        // half-read data is not used.
        if (FitRecord(TypeInfo::Of(typeid(GameSave)), &stored, Preferences::GetText(key)) == RecordFit::Whole) return;
        Log::Error("The record " + key + " cannot be read", this);
    }
    currentSave = GameSave{.saveStage = _levelInfo->CurrentSceneID(), .newSave = true, .saveDatas = {}};
}

void SaveComponentsResolver::SaveData()
{
    if (!currentSave || !_levelInfo) return;
    if (!overrideSaves) {
        std::vector<ResolvedSaveComponent> entries = GetAllResolvedObjects();
        // The texts keep this sequence in the record, and loading walks it from the front; that is
        // how lower orders come first. Orders 5, 0, 5 become 0, 5, 5, with equal ones left as
        // registered.
        std::ranges::stable_sort(entries, {}, [](const auto& entry) { return entry.savedComponent->GetSaveOrder(); });
        std::vector<GameSave::JsonSaveData> texts;
        for (const ResolvedSaveComponent& entry : entries)
            texts.push_back({entry.uniqueKey, entry.savedComponent->Save(), entry.addedRuntime});
        // The list is replaced as a whole, so texts of components that are not registered now drop
        // out of the record.
        currentSave->saveDatas = std::move(texts);
    }
    currentSave->newSave = false;
    Preferences::SetText(GetStorageKey(), WriteRecord(*currentSave));
}

void SaveComponentsResolver::LoadDataToComponents()
{
    if (!currentSave) return;
    const std::vector<GameSave::JsonSaveData> all = currentSave->saveDatas; // a component may save while it loads
    for (const GameSave::JsonSaveData& stored : all)
        if (!stored.addedRuntime) HandBack(stored, " failed:");
}

void SaveComponentsResolver::LoadDataToComponent(const std::string& key)
{
    if (!currentSave) return;
    const auto found = std::ranges::find(currentSave->saveDatas, key, &GameSave::JsonSaveData::key);
    // Passes a copy, because a save during `Load` would replace the list that `found` points into.
    if (found != currentSave->saveDatas.end()) HandBack(GameSave::JsonSaveData(*found), " failed: ");
}

void SaveComponentsResolver::HandBack(const GameSave::JsonSaveData& stored, std::string_view failed)
{
    // A component that throws loses only its own data: the error becomes a warning, and the
    // caller's loop goes on.
    try {
        ISaveComponent* const component = GetResolvedComponent(stored.key);
        if (!component) throw std::runtime_error("no component has this key");
        if (component->IsSaveable()) component->Load(stored.data);
    } catch (const std::exception& error) {
        Log::Warning("Load object with ID " + stored.key + std::string(failed) + error.what(), this);
    }
}
