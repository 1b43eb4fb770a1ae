#pragma once
#include "engine/object/Describe.hpp"

/// The places of the world map. Saves hold the numbers.
enum class LocationType : int { Home, Loneranch, Harrowton, Vadaderi, Highway, Port, Factory };
ENUM_NAMES(LocationType, Home, Loneranch, Harrowton, Vadaderi, Highway, Port, Factory)

/// A damaged save may hold any number.
inline bool IsLocation(LocationType type) { return type >= LocationType::Home && type <= LocationType::Factory; }
inline std::string NameOf(LocationType type) { return std::string(NamesOf(type)[int(type)].name); }
