#pragma once
#include "engine/render/Mesh.hpp"

class Ground;

/// The surface of a ground with its trenches and dunes, in its own space.
Mesh MakeRelief(const Ground& ground);
