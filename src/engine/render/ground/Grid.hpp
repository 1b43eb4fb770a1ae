#pragma once
#include "engine/render/Mesh.hpp"

/// A flat white square from the origin to x = 1 and z = 1, divided into cells.
Mesh MakeGrid(int columns, int rows);
