#pragma once
#include "engine/math/Vector2.hpp"

/// A random height from 0 to 1, always the same at the same place. It changes smoothly, with about one hill per unit.
float Noise(Vector2 place);
