/*
 * Connects a saveable component with the container that holds its key, and through it with its
 * stored record. Every operation first picks the container by the component's source: one shared
 * by all scenes, or the one of the scene. It then looks up the key there, and without a container
 * or key it does nothing or gives a fallback. The scene's service and key container are looked up
 * on demand and remembered.
 */
#include "save/SaveableExtension.hpp"
#include "engine/Engine.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/keys/ExternalSaveKeysContainer.hpp"
#include "save/keys/SceneSaveKeysContainer.hpp"

namespace {
/// Found once in each scene.
struct SaveableServices {
    Ref<SaveService> service;
    Ref<SceneSaveKeysContainer> keys;
};
}

template <class T> static T* FindOnce(Ref<T>& found)
{
    // Only an empty reference starts a search, so a lookup that found nothing is tried again at
    // the next call.
    if (!found) found = DiNodeExternal::Get<T>();
    return found.Get();
}

SaveService* SaveableExtension::ServiceInstance() { return FindOnce(Engine::Get().Shared<SaveableServices>().service); }

SceneSaveKeysContainer* SaveableExtension::KeysContainer()
{
    return FindOnce(Engine::Get().Shared<SaveableServices>().keys);
}

/// Finds the container that holds its key; none when the scene has no save service.
SaveKeysContainer* SaveableExtension::FindContainer(const ISaveable& saveable)
{
    if (saveable.Source() == SaveableKeySource::ExternalSave) return &Engine::Get().Shared<ExternalSaveKeysContainer>();
    // Both must exist: once a scene key is found, LoadData uses the service without checking it
    // again.
    if (ServiceInstance() && KeysContainer()) return KeysContainer();
    Log::Warning("No save service/keys container founded");
    return nullptr;
}

// ---- The record

/// Returns none when it has no key, and so no record.
const std::string* SaveableExtension::FindKeyToLoad(const ISaveable& saveable)
{
    SaveKeysContainer* const container = FindContainer(saveable);
    if (!container) return nullptr;
    const std::string* const key = container->TryGetKey(saveable);
    if (key) {
        // Marked as soon as the key is known, before the record is read, so a component with no
        // stored record yet counts as loaded too.
        container->SetLoaded(saveable);
    } else {
        // The cast to a reference throws std::bad_cast for a saveable that is not a Component.
        const auto& component = dynamic_cast<const Component&>(saveable);
        const bool isExternal = saveable.Source() == SaveableKeySource::ExternalSave;
        const std::string kind = isExternal ? "external saveable " : "saveable ";
        const std::string hint =
            component.Owner().saveKey.empty() ? "" : ": its copy lacks a TemplateSaveKeysContainer";
        Log::Warning("Key for " + kind + component.Owner().name + " is null" + hint, &component);
    }
    return key;
}

// Only asks: unlike FindKeyToLoad, it neither marks the component as loaded nor warns about a
// missing key.
bool SaveableExtension::HasSave(const ISaveable& saveable)
{
    const SaveKeysContainer* const container = FindContainer(saveable);
    const std::string* const key = container ? container->TryGetKey(saveable) : nullptr;
    return key && container->HasSave(*key);
}

void SaveableExtension::ForceSave(ISaveable& saveable)
{
    SaveKeysContainer* const container = FindContainer(saveable);
    const std::string* const found = container ? container->TryGetKey(saveable) : nullptr;
    if (!found) return;
    const std::string key = *found; // the call may change it
    const std::string record = saveable.Save();
    // An empty record means that there is nothing to write, so what is stored under the key stays.
    // A DataContainer with saving switched off takes this way out.
    if (record.empty()) return;
    container->Write(saveable, key, record, GetCategory(saveable));
}

std::string SaveableExtension::GetCategory(const ISaveable& saveable)
{
    const std::string category = saveable.Category();
    // A category of its own wins, such as "go_active_state" of GOActiveStateSave.
    if (category != "default") return category;
    return std::string(TypeInfo::ShortName(dynamic_cast<const Object&>(saveable).GetType().name));
}

// ---- The key

void SaveableExtension::SetKey(ISaveable& saveable, const std::string& key)
{
    SaveKeysContainer* const container = FindContainer(saveable);
    if (!container) return;
    // The old registration goes first, so that the component does not stay listed under its former
    // key.
    container->RemoveSaveable(saveable);
    container->AddKey(key, saveable);
}

std::string SaveableExtension::GetKey(const ISaveable& saveable, const std::string& defaultKey)
{
    const SaveKeysContainer* const container = FindContainer(saveable);
    if (!container) return defaultKey;
    // The key is returned as a copy, so the caller does not depend on the container's own string.
    if (const std::string* const key = container->TryGetKey(saveable)) return *key;
    Log::Warning("Not found save key", dynamic_cast<const Object*>(&saveable));
    return defaultKey;
}

void SaveableExtension::RemoveSaveable(const ISaveable& saveable)
{
    if (SaveKeysContainer* const container = FindContainer(saveable)) container->RemoveSaveable(saveable);
}
