#pragma once
#include "engine/object/Describe.hpp"

/// The kind of a resource node. The name of the kind is the node's `ISaveable::Category`.
enum class ResourceType : int { Junk = 0, Chest = 1, Corn = 2, Tomato = 4, Aloe = 8 };
ENUM_NAMES(ResourceType, Junk, Chest, Corn, Tomato, Aloe)
