#pragma once
#include "engine/object/Describe.hpp"

/// Where on an actor a piece of equipment is worn. Content and saves may contain the numbers of this enumeration, so
/// they must not change.
enum class EquipmentItemType : int {
    Head = 0,
    Body = 1,
    Boots = 2,
    Tool = 3,
    RightHand = 4,
    LeftHand = 5,
    Monowheel = 6,
    Tool_Left = 7,
    Tool_Two_Hand = 8
};
ENUM_NAMES(EquipmentItemType, Head, Body, Boots, Tool, RightHand, LeftHand, Monowheel, Tool_Left, Tool_Two_Hand)
