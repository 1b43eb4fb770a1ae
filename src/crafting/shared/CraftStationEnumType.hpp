#pragma once
#include "engine/object/Describe.hpp"

/// The places to craft at. The workshop is the `UICraftTable`; all others are stations of the `CraftStationBehaviour`.
enum class CraftStationEnumType : int { Workshop, Laboratory, TraderShop, TechStation };
ENUM_NAMES(CraftStationEnumType, Workshop, Laboratory, TraderShop, TechStation)

/// "TechStation": for the log and for tutorials.
std::string GetName(CraftStationEnumType type);
/// "techstation": for saves and analytics.
std::string GetLowerName(CraftStationEnumType type);
