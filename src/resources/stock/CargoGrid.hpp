#pragma once
#include "engine/object/Describe.hpp"
#include <optional>
#include <ranges>

class ResourceCargoObject;

/// The place of a cell in a stockpile, or the size of a whole stockpile in cells. y counts the layers from the bottom.
struct CargoCell {
    int x = 0, y = 0, z = 0;
    DESCRIBED(CargoCell);
    bool operator==(const CargoCell&) const = default;
};

/// Which object of a stockpile lies in which cell.
class CargoGrid {
public:
    enum class Axis { None = 0, X = 1, Y = 2, Z = 4, XZ = X | Z };
    /// In which order a loop visits the cells. The last axis in the name changes fastest.
    enum class Order {
        XYZ,
        XZY, ///< column by column
        YZX, ///< layer by layer, in rows along x
        YXZ  ///< layer by layer, in rows along z
    };

    CargoCell Size() const { return _size; }
    int CellCount() const { return _size.x * _size.y * _size.z; }
    /// Returns `size` with a new length along `growAxis`: the shortest that has room for `cellCount` cells.
    static CargoCell SizeFor(int cellCount, CargoCell size, Axis growAxis);
    /// Every object keeps its cell, so the grid never gets smaller than its objects need.
    void Resize(CargoCell size);

    bool Contains(CargoCell cell) const;
    ResourceCargoObject* At(CargoCell cell) const; ///< none when the cell is empty or outside the grid
    void Put(CargoCell cell, ResourceCargoObject* object);

    /// All cells that the grid has now. A loop over them may change the grid.
    auto Cells(Order order) const
    {
        return std::views::iota(0, CellCount()) |
               std::views::transform([size = _size, order](int index) { return CellAt(index, size, order); });
    }
    auto Objects(Order order = Order::XYZ) const
    {
        return Cells(order) | std::views::transform([this](CargoCell cell) { return At(cell); }) |
               std::views::filter([](const ResourceCargoObject* object) { return object != nullptr; });
    }

    std::optional<CargoCell> Find(const ResourceCargoObject& object) const;
    std::optional<CargoCell> FindFreeCell(Order order) const;
    /// The lowest free cell below `cell`, in the same column.
    std::optional<CargoCell> FindFreeCellBelow(CargoCell cell) const;
    int CountObjectsBelow(CargoCell cell) const;
    bool AreLayersFull(int topLayer) const;
    /// The smallest size that still holds all objects where they are.
    CargoCell OccupiedSize() const;

private:
    static CargoCell CellAt(int index, CargoCell size, Order order);
    int IndexOf(CargoCell cell) const { return (cell.x * _size.y + cell.y) * _size.z + cell.z; }

    CargoCell _size;
    std::vector<Ref<ResourceCargoObject>> _objects;
};
ENUM_NAMES(CargoGrid::Axis, None, X, Y, Z, XZ)
