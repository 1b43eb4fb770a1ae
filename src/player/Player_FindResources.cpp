#include "player/Player_FindResources.hpp"

DESCRIBE(Player_FindResources) {}
