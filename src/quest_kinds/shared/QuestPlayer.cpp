/*
 * Looks the player up afresh on each call and keeps nothing, so callers must check for null each
 * time.
 */
#include "quest_kinds/shared/QuestPlayer.hpp"
#include "items/equipment/EquipmentItem.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerRoot.hpp"
#include "quests/hints/CameraStaticService.hpp"

SceneObject* QuestPlayer::Find()
{
    const Ref root = DiNodeExternal::Get<PlayerRoot>();
    return root ? &root->Owner() : nullptr;
}

CharacterInventory* QuestPlayer::FindInventory()
{
    const SceneObject* const player = Find();
    return player ? player->GetComponentInChildren<CharacterInventory>() : nullptr;
}

// A null `item` fails the cast and gives 0. Three pieces held still give 1, as this asks just
// whether he has one.
int QuestPlayer::CountAsEquipment(const CharacterInventory& inventory, InventoryElement* item)
{
    return dynamic_cast<EquipmentItem*>(item) && inventory.Collection().Has(item, 1) ? 1 : 0;
}

void QuestPlayer::Show(SceneObject* target)
{
    if (target) CameraStaticService::ShowTutorCamera(*target);
}
