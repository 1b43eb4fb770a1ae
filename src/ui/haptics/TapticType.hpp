#pragma once
#include "engine/object/Describe.hpp"

/// What the phone vibrates for. Saves store the numbers.
enum class TapticType : int {
    Default = 0,
    DiggingSand = 1,
    DropResources = 2,
    PickupResources = 4,
    PourTree = 8,
    PourFire = 16,
    WeldWireMesh = 32,
    Flamethrower = 64,
};
ENUM_NAMES(TapticType, Default, DiggingSand, DropResources, PickupResources, PourTree, PourFire, WeldWireMesh,
           Flamethrower)

/// How a pulse feels. Only the three impacts make the phone vibrate; the other kinds just write a line to the log.
enum class HapticType : int { Selection, Success, Warning, Failure, LightImpact, MediumImpact, HeavyImpact };
ENUM_NAMES(HapticType, Selection, Success, Warning, Failure, LightImpact, MediumImpact, HeavyImpact)
