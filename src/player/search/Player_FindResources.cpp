/*
 * Registers itself with the external node on waking; a search answers false whatever it is asked
 * for.
 */
#include "player/search/Player_FindResources.hpp"
#include "kernel/services/DiNodeExternal.hpp"

DESCRIBE(Player_FindResources) {}

void Player_FindResources::OnWake() { DiNodeExternal::Add(*this); }

bool Player_FindResources::FindAndFocusResource(InventoryElement*, TypeFindSorting, bool, CustomSMHService::SMHType,
                                                bool, bool)
{
    return false;
}
