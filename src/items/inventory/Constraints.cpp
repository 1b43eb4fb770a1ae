/*
 * Keeps a list of constraints and asks them one after another, so an item passes only if none of
 * them objects; an empty list admits everything.
 */
#include "items/inventory/Constraints.hpp"
#include <algorithm>

void Constraints::Del(const Ref<IConstraint>& constraint)
{
    const auto found = std::find(_list.begin(), _list.end(), constraint);
    // Takes out one entry, so a constraint that was added twice still applies once.
    if (found != _list.end()) _list.erase(found);
}

void Constraints::AddRange(const std::vector<Ref<IConstraint>>& constraints)
{
    std::copy_if(constraints.begin(), constraints.end(), std::back_inserter(_list),
                 [](const Ref<IConstraint>& constraint) { return bool(constraint); });
}

bool Constraints::CanAddElement(const CharacterInventoryCollection& playerInventory,
                                const InventoryElement& inventoryElement) const
{
    return std::all_of(_list.begin(), _list.end(), [&](const Ref<IConstraint>& constraint) {
        // `Add` stores even an empty reference, which counts as agreement here.
        return !constraint || constraint->CanAddElement(playerInventory, inventoryElement);
    });
}
