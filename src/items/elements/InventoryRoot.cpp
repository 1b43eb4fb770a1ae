/*
 * Completes the described item list with the assets it lacks, then answers searches by name, by
 * predicate and by index from that one list.
 */
#include "items/elements/InventoryRoot.hpp"
#include "engine/data/Assets.hpp"

DESCRIBE(InventoryRoot) { FIELDS(_elements); }

/// An item that the registry lacked would be lost from saves.
void InventoryRoot::OnEnabled()
{
    // Listed items keep their places; new ones go to the end.
    for (InventoryElement* element : Assets::FindAll<InventoryElement>())
        if (std::find(_elements.begin(), _elements.end(), element) == _elements.end()) _elements.emplace_back(element);
}

InventoryElement* InventoryRoot::FindElement(std::string_view uniqueKey) const
{
    return FindElement([uniqueKey](const InventoryElement& element) { return element.name == uniqueKey; });
}

InventoryElement* InventoryRoot::FindElement(const std::function<bool(InventoryElement&)>& match) const
{
    for (const auto& element : _elements)
        if (element && match(*element)) return element.Get();
    return nullptr;
}

int InventoryRoot::GetId(const InventoryElement* element) const
{
    // The map is built once, so the list must be complete before the first call. `emplace` keeps
    // the first index: an item listed at 2 and 5 gives 2.
    if (_ids.empty())
        for (int i = 0; i < GetLength(); ++i) _ids.emplace(_elements[i].Get(), i);
    const auto found = _ids.find(element);
    return found == _ids.end() ? -1 : found->second;
}
