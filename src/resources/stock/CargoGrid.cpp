/*
 * Stores the objects of a stockpile in one flat array and finds them by cell. Loops and searches
 * walk running numbers, which CellAt turns into cells in the wanted order, while the array itself
 * keeps the single layout of IndexOf. That layout depends on the size, so resizing has to move the
 * objects to new indices.
 */
#include "resources/stock/CargoGrid.hpp"
#include "resources/stock/ResourceCargoObject.hpp"
#include <algorithm>

DESCRIBE(CargoCell) { FIELDS(x, y, z); }

// ---- Size

CargoCell CargoGrid::SizeFor(int cellCount, CargoCell size, Axis growAxis)
{
    int& length = growAxis == Axis::X ? size.x : growAxis == Axis::Y ? size.y : size.z;
    // With this side at 1, the product below is the number of cells in one slice. For 14 cells and
    // a slice of 3 by 2, the length is (14 + 5) / 6 = 3. A slice of 0 counts as 1, to avoid
    // dividing by zero.
    length = 1;
    const int crossSection = std::max(size.x * size.y * size.z, 1);
    length = (cellCount + crossSection - 1) / crossSection;
    return size;
}

void CargoGrid::Resize(CargoCell size)
{
    const CargoCell least = OccupiedSize();
    CargoGrid resized;
    resized._size = {std::max(size.x, least.x), std::max(size.y, least.y), std::max(size.z, least.z)};
    resized._objects.resize(resized.CellCount());
    // At returns none for cells outside the old grid, so added cells start empty.
    for (const CargoCell cell : resized.Cells(Order::XYZ)) resized.Put(cell, At(cell));
    *this = std::move(resized);
}

CargoCell CargoGrid::OccupiedSize() const
{
    CargoCell size;
    // A single object at 2, 0, 1 gives the size 3, 1, 2; a grid without objects gives 0, 0, 0.
    for (const CargoCell cell : Cells(Order::XYZ))
        if (At(cell)) size = {std::max(size.x, cell.x + 1), std::max(size.y, cell.y + 1), std::max(size.z, cell.z + 1)};
    return size;
}

// ---- Cells

bool CargoGrid::Contains(CargoCell cell) const
{
    return cell.x >= 0 && cell.y >= 0 && cell.z >= 0 && cell.x < _size.x && cell.y < _size.y && cell.z < _size.z;
}

ResourceCargoObject* CargoGrid::At(CargoCell cell) const
{
    // The index alone is no proof: in a grid of 2 by 3 by 4, the outside cell 0, 0, 4 has the same
    // index as 0, 1, 0.
    return Contains(cell) ? _objects[IndexOf(cell)].Get() : nullptr;
}

void CargoGrid::Put(CargoCell cell, ResourceCargoObject* object) { _objects.at(IndexOf(cell)) = object; }

CargoCell CargoGrid::CellAt(int index, CargoCell size, Order order)
{
    using Coordinate = int CargoCell::*;
    constexpr Coordinate x = &CargoCell::x, y = &CargoCell::y, z = &CargoCell::z;
    // One row for each `Order`.
    static constexpr Coordinate fastestFirst[][3] = {{z, y, x}, {y, z, x}, {x, z, y}, {z, x, y}};
    CargoCell cell;
    // Takes the index apart like digits, fastest axis first. For XYZ in 2 by 3 by 4, index 17
    // gives z = 1, y = 1, x = 1, the reverse of IndexOf.
    for (const Coordinate axis : fastestFirst[int(order)]) {
        cell.*axis = index % size.*axis;
        index /= size.*axis;
    }
    return cell;
}

// ---- Searches

std::optional<CargoCell> CargoGrid::Find(const ResourceCargoObject& object) const
{
    for (const CargoCell cell : Cells(Order::XYZ))
        if (At(cell) == &object) return cell;
    return std::nullopt;
}

std::optional<CargoCell> CargoGrid::FindFreeCell(Order order) const
{
    for (const CargoCell cell : Cells(order))
        if (!At(cell)) return cell;
    return std::nullopt;
}

std::optional<CargoCell> CargoGrid::FindFreeCellBelow(CargoCell cell) const
{
    for (CargoCell below{cell.x, 0, cell.z}; below.y < cell.y; ++below.y)
        if (!At(below)) return below;
    return std::nullopt;
}

int CargoGrid::CountObjectsBelow(CargoCell cell) const
{
    int count = 0;
    while (--cell.y >= 0)
        if (At(cell)) ++count;
    return count;
}

bool CargoGrid::AreLayersFull(int topLayer) const
{
    // This order goes up layer by layer, so the first free cell lies in the lowest layer with a
    // gap. A grid without free cells passes for any topLayer.
    const std::optional<CargoCell> lowestFree = FindFreeCell(Order::YXZ);
    return !lowestFree || lowestFree->y > topLayer;
}
