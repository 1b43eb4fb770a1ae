/*
 * Binds components to save keys and, at each save, asks the enabled and active ones for their
 * records. `_bindings` keeps the order in which keys were added, and `_indices` finds a
 * component's place in it by id, so the two have to change together. `SaveAll` goes through the
 * bindings, and `Save` decides whether a record reaches the subclass through `Write`.
 */
#include "save/keys/SaveKeysContainer.hpp"
#include "engine/object/Component.hpp"
#include "engine/platform/Log.hpp"
#include "save/SaveableExtension.hpp"

static const Component& AsComponent(const ISaveable& saveable) { return dynamic_cast<const Component&>(saveable); }

const std::string* SaveKeysContainer::TryGetKey(const ISaveable& saveable) const
{
    const auto found = _indices.find(AsComponent(saveable).GetId());
    return found == _indices.end() ? nullptr : &_bindings[found->second].key;
}

ISaveable* SaveKeysContainer::TryGetComponent(std::string_view key) const
{
    for (const Binding& binding : _bindings)
        if (binding.key == key && binding.component) return binding.component.Get();
    return nullptr;
}

void SaveKeysContainer::AddKey(const std::string& key, ISaveable& saveable)
{
    // The position is that of the binding pushed below. A second key for the same component leaves
    // both containers as they were.
    const bool isNew = _indices.emplace(AsComponent(saveable).GetId(), _bindings.size()).second;
    if (!isNew) throw std::invalid_argument(AsComponent(saveable).DebugName() + " has a save key already");
    _bindings.push_back({&saveable, key});
}

void SaveKeysContainer::RemoveSaveable(const ISaveable& saveable)
{
    const auto found = _indices.find(AsComponent(saveable).GetId());
    if (found == _indices.end()) return;
    // The binding stays as an empty slot, because erasing it would shift the positions of those
    // behind it. `ClearNull` removes it later.
    _bindings[found->second].component = nullptr;
    _indices.erase(found);
}

void SaveKeysContainer::ClearNull()
{
    if (std::erase_if(_bindings, [](const Binding& binding) { return !binding.component; }) == 0) return;
    _indices.clear();
    // The growing size gives the positions 0, 1, 2 and so on: if the second of three bindings is
    // gone, the third moves from 2 to 1.
    for (const Binding& binding : _bindings) _indices.emplace(AsComponent(*binding.component).GetId(), _indices.size());
}

void SaveKeysContainer::SetLoaded(const ISaveable& saveable)
{
    _loadedComponents.insert(AsComponent(saveable).GetId());
}

void SaveKeysContainer::SaveAll()
{
    ClearNull();
    const std::vector<Binding> bindings = _bindings; // a copy, as a component that writes its record may bind others
    for (const auto& [component, key] : bindings) {
        if (!component || !AsComponent(*component).IsEnabled()) continue;
        if (!AsComponent(*component).Owner().IsActiveInHierarchy()) continue;
        try {
            Save(*component, key);
        } catch (const std::exception& error) {
            Log::Error(std::string("Сохранение объекта не удалось:") + error.what(), &AsComponent(*component));
        }
    }
}

void SaveKeysContainer::Save(ISaveable& saveable, const std::string& key)
{
    const std::string record = saveable.Save();
    if (record.empty()) return;
    const Component& component = AsComponent(saveable);
    const bool isExternal = saveable.Source() == SaveableKeySource::ExternalSave;
    // A component that has not read the stored record may still hold its initial state, so it must
    // not overwrite that record. Without a stored record there is nothing to lose.
    if (!HasSave(key) || _loadedComponents.contains(component.GetId()))
        return Write(saveable, key, record, isExternal ? "default" : SaveableExtension::GetCategory(saveable));

    const std::string problem =
        "Попытка сохранить не загруженный объект " + component.Owner().name + ". Сохранение прервано";
    isExternal ? Log::Error(problem, &component) : Log::Warning(problem, &component);
}
