#pragma once
#include "engine/math/Vector2.hpp"

/// Random height from 0 to 1 that always is the same at a place and changes smoothly: about one hill a unit.
float Noise(Vector2 place);
