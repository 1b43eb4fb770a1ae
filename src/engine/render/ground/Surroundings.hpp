#pragma once
#include "engine/math/Vector2.hpp"
#include "engine/render/Mesh.hpp"

// What lies around a ground: the ledge on which it stands, and the desert below it. Places are in the ground's space.
// Each function makes several parts, so that only those in view need be drawn.

/// Layers of sandstone that step outwards as they go down.
std::vector<Mesh> MakeLedge(Vector2 groundSize, float height);
/// Dunes up to the horizon.
std::vector<Mesh> MakeDesert(Vector2 groundSize, float depth);
