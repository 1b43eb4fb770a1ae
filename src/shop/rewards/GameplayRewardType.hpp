#pragma once
#include "engine/object/Describe.hpp"

/// The boons that last for a time. Those with "Iap" are the bought variants; saves know all by their names.
enum class GameplayRewardType : int {
    Monowheel = 0,
    SuperPickaxe = 1,
    SuperHoover = 2,
    GoldChest = 4,
    SuperPickaxeIap = 5,
    SuperHooverIap = 6
};
ENUM_NAMES(GameplayRewardType, Monowheel, SuperPickaxe, SuperHoover, GoldChest, SuperPickaxeIap, SuperHooverIap)
