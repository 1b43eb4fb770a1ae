#pragma once
#include "engine/object/Describe.hpp"

/// The places of the world map. Saves store their numbers, so never change these.
enum class LocationType : int { Home, Loneranch, Harrowton, Vadaderi, Highway, Port, Factory };
ENUM_NAMES(LocationType, Home, Loneranch, Harrowton, Vadaderi, Highway, Port, Factory)

inline std::string NameOf(LocationType type) { return std::string(NamesOf(type)[int(type)].name); }
