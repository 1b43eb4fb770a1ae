#pragma once
#include "engine/data/Json.hpp"

/// All that can be seen now, as a list of lists: a thing's name, its kind, what changes with its look and place, and
/// its left, top, right and bottom end in the picture. A shadow is one more place of the thing that throws it.
Json ListFilmedThings();
