#pragma once
#include "engine/object/SceneObject.hpp"
#include "resources/stock/CargoGrid.hpp"

/// Where the cells of a stockpile are in the world. Lengths are metres.
class CargoLayout {
public:
    DESCRIBED(CargoLayout);

    SceneObject& Holder() const { return *resourcesHolder; }
    Vector2 Spacing() const { return _spacing; }
    /// Where an object in this cell rests: on top of the objects below it. Empty cells below it take no room.
    Vector3 GetRestingPoint(const CargoGrid& grid, CargoCell cell) const;
    void FitPlatform(CargoCell gridSize) const;

private:
    bool ExtendsAlong(CargoGrid::Axis axis) const { return int(_extendAxis) & int(axis); }
    Vector3 GetFootprint(CargoCell gridSize) const;
    Vector3 GetFootprintCenter(CargoCell gridSize) const;

    Ref<SceneObject> resourcesHolder; ///< parent of all objects
    Vector2 _spacing;                 ///< distance between the middles of neighbouring cells, along x and z
    float _heightPadding = 0.5f;      ///< height of the bottom layer above the holder
    float _heightSpacing = 0;         ///< gap between an object and the one on top of it
    /// Along this axis the stockpile extends to one side of the holder. Along the others it is centred on the holder.
    CargoGrid::Axis _extendAxis = CargoGrid::Axis::None;
    /// The platform under the stockpile: a square of 1 m, which is stretched to the size of the grid. Must have the
    /// same parent as the holder.
    Ref<SceneObject> _platrformSprite;
    float _platformOffset = 0; ///< how much wider and deeper the platform is than the grid
};
