/*
 * Builds one requirement row from a list of items and recounts it whenever the player's inventory
 * changes.
 */
#include "quest_kinds/shared/MissingItems.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "player/PlayerRoot.hpp"

std::shared_ptr<IRequirement> MissingItems::Follow(InventoryCollection required)
{
    // Later calls get the first row back, and their `required` is ignored.
    if (_requirement) return _requirement;
    const Ref inventory = PlayerRoot::FindPart<CharacterInventory>();
    if (!inventory) return nullptr;

    CharacterInventoryCollection& held = inventory->Collection();
    _requirement = MakeOwned<QuestResourcesRequirment>();
    _requirement->CountMissing(std::move(required), held);
    // Captures the row by reference, so the subscription doesn't share its ownership.
    held.OnChanged.Add(_requirement.get(), [&row = *_requirement, &held] { row.CountMissing(held); });
    return _requirement;
}

std::shared_ptr<IRequirement> MissingItems::Follow(CommonItem* item, int count)
{
    if (!item || count < 1) return nullptr;
    InventoryCollection required;
    required.Add(item, count);
    return Follow(std::move(required));
}
