#pragma once
#include "engine/object/Describe.hpp"

/// The places of the world map. Saves hold the numbers.
enum class LocationType : int { Home, Loneranch, Harrowton, Vadaderi, Highway, Port, Factory };
ENUM_NAMES(LocationType, Home, Loneranch, Harrowton, Vadaderi, Highway, Port, Factory)
