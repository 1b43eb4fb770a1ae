/*
 * Picks a vector's component by axis, to read it or, through a reference, change it.
 */
#pragma once
#include "engine/math/Vector2.hpp"

enum class Axis { X, Y };

constexpr float GetAlong(Axis axis, Vector2 vector) { return axis == Axis::X ? vector.x : vector.y; }
constexpr float& Along(Axis axis, Vector2& vector) { return axis == Axis::X ? vector.x : vector.y; }
