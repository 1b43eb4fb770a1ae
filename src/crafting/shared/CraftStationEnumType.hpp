#pragma once
#include "engine/object/Describe.hpp"

/// The places to craft at. The workshop is the `UICraftTable`; all others are stations of the `CraftStationBehaviour`.
enum class CraftStationEnumType : int { Workshop, Laboratory, TraderShop, TechStation };
ENUM_NAMES(CraftStationEnumType, Workshop, Laboratory, TraderShop, TechStation)

/// The name for the log and for tutorials, such as "TechStation".
std::string GetName(CraftStationEnumType type);
/// The name for saves and analytics, such as "techstation".
std::string GetLowerName(CraftStationEnumType type);
