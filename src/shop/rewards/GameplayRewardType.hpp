#pragma once
#include "engine/object/Describe.hpp"

/// The kinds of rewards that last for a while. Names with "Iap" are the bought variants. Saves store the names.
enum class GameplayRewardType : int {
    Monowheel = 0,
    SuperPickaxe = 1,
    SuperHoover = 2,
    GoldChest = 4,
    SuperPickaxeIap = 5,
    SuperHooverIap = 6
};
ENUM_NAMES(GameplayRewardType, Monowheel, SuperPickaxe, SuperHoover, GoldChest, SuperPickaxeIap, SuperHooverIap)
