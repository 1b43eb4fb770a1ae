/*
 * Registers the component on waking so that other code can find it.
 */
#include "player/Player_FindResources.hpp"
#include "kernel/services/DiNodeExternal.hpp"

DESCRIBE(Player_FindResources) {}

void Player_FindResources::OnWake() { DiNodeExternal::Add(*this); }
