/*
 * Builds the corners row by row and, from each corner that begins a cell, the cell's two
 * triangles.
 */
#include "engine/render/ground/Grid.hpp"

Mesh MakeGrid(int columns, int rows)
{
    Mesh grid;
    grid.bounds = Bounds::FromCorners({}, {1, 0, 1});
    for (int row = 0; row <= rows; ++row)
        for (int column = 0; column <= columns; ++column) {
            // With 2 columns a row has 3 corners: above corner 0 lies 3, and the first cell
            // becomes 0, 3, 1 and 1, 3, 4.
            const std::uint32_t corner = std::uint32_t(grid.vertices.size()), above = corner + columns + 1;
            grid.vertices.push_back({{float(column) / float(columns), 0, float(row) / float(rows)}, Vector3::up, {}});
            if (row == rows || column == columns) continue;
            for (const std::uint32_t index : {corner, above, corner + 1, corner + 1, above, above + 1})
                grid.indices.push_back(index);
        }
    return grid;
}
