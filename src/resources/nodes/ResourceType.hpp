#pragma once
#include "engine/object/Describe.hpp"

/// The kind of a resource node. Its name is the category of the node's record.
enum class ResourceType : int { Junk = 0, Chest = 1, Corn = 2, Tomato = 4, Aloe = 8 };
ENUM_NAMES(ResourceType, Junk, Chest, Corn, Tomato, Aloe)
