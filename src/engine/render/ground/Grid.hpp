#pragma once
#include "engine/render/Mesh.hpp"

/// Flat white rectangle from the origin to x and z 1, with vertices in so many columns and rows of cells.
Mesh MakeGrid(int columns, int rows);
