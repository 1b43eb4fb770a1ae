/*
 * Registers the scene's save keys and writes the records into the scene's `SaveService`. The keys
 * of its own list are added after reading, those set at objects on waking. While the component is
 * enabled, `onSaveCallback` runs `SaveAll`, which comes back to `HasSave` and `Write`; both need
 * `_saveService`, which `OnEnabled` sets.
 */
#include "save/keys/SceneSaveKeysContainer.hpp"
#include "engine/Engine.hpp"
#include "engine/platform/Log.hpp"
#include "save/keys/AuthoredSaveKey.hpp"

DESCRIBE(SceneSaveKeysContainer) { FIELDS(_keyComponentBinding, _debug); }

void SceneSaveKeysContainer::OnAfterRead()
{
    for (const Ref<ISaveable>& component : _keyComponentBinding.Keys())
        AddKey(*_keyComponentBinding.Find(component), *component);
}

void SceneSaveKeysContainer::OnWake()
{
    std::unordered_set<std::string> keys;
    for (const auto& [saveable, key] : AuthoredSaveKey::FindAll(Engine::Get().ActiveScene())) {
        // A shared key only causes a warning; both components are still bound to it.
        if (!keys.insert(key).second) WarnOfSharedKey(key, *saveable);
        // Throws if the component is in `_keyComponentBinding` too, as it then has a key already.
        AddKey(key, *saveable);
    }
}

void SceneSaveKeysContainer::WarnOfSharedKey(const std::string& key, const ISaveable& saveable)
{
    Log::Warning("Another object has the save key " + key + ", so both share a record",
                 dynamic_cast<const Component*>(&saveable));
}

void SceneSaveKeysContainer::OnEnabled()
{
    _saveService = GetComponent<SaveService>();
    _saveService->onSaveCallback.Add(this, &SceneSaveKeysContainer::SaveAll);
}

void SceneSaveKeysContainer::OnDisabled()
{
    _saveService->onSaveCallback.Remove(this, &SceneSaveKeysContainer::SaveAll);
}

void SceneSaveKeysContainer::Write(const ISaveable& saveable, std::string_view key, const std::string& record,
                                   std::string_view category)
{
    const auto& component = dynamic_cast<const Component&>(saveable);
    if (_debug) Log::Info("Save: " + component.Owner().GetPath() + "\nData: " + record, &component);
    _saveService->SetSaveData(key, record, category);
}
