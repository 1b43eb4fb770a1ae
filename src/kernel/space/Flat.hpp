#pragma once
#include "engine/math/Vector3.hpp"

/// The part of a vector that runs along the ground: the vector without its height.
constexpr Vector3 Flat(Vector3 vector) { return {vector.x, 0, vector.z}; }
