#pragma once
#include "engine/object/Describe.hpp"

/// What tools, skills and rewards can change about an actor, such as his speed. Content and saves may contain the
/// numbers of this enumeration, so they must not change.
enum class Attribute : int {
    None = 0,
    Health = 2,
    MaxHealth = 650,
    AnimationSpeed = 1711,
    MovementSpeed = 6,
    DiggingSand_MovementSpeed = 1606,
    RotateSpeed = 1715,
    DiggingSand_RotateSpeed = 1625,
    ExtractionSpeed = 5454,
    ExtractionDamage = 4215,
    ExtractionRadius = 4216,
    ExtractionTriggerAngle = 4217,
    ExtractionHitSplashAngle = 4218,
    FlamethrowerDamage = 4900,
    FlamethrowerMovementSpeed = 5000,
    FlamethrowerRotateSpeed = 5001,
    Weapon_VG_Energy = 949,
    Weapon_VG_MaxEnergy = 950
};
ENUM_NAMES(Attribute, None, Health, MaxHealth, AnimationSpeed, MovementSpeed, DiggingSand_MovementSpeed, RotateSpeed,
           DiggingSand_RotateSpeed, ExtractionSpeed, ExtractionDamage, ExtractionRadius, ExtractionTriggerAngle,
           ExtractionHitSplashAngle, FlamethrowerDamage, FlamethrowerMovementSpeed, FlamethrowerRotateSpeed,
           Weapon_VG_Energy, Weapon_VG_MaxEnergy)
