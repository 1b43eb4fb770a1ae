#pragma once
#include "engine/math/Vector3.hpp"

/// Without its height: what of it runs along the ground.
constexpr Vector3 Flat(Vector3 vector) { return {vector.x, 0, vector.z}; }
