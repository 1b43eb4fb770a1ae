/*
 * Turns cells into points in the world and fits the platform under them. Resting points and
 * platform both build on the same footprint and centre, given in the space of the holder, so they
 * move together when the grid changes size.
 */
#include "resources/stock/CargoLayout.hpp"
#include "resources/stock/ResourceCargoObject.hpp"

DESCRIBE(CargoLayout)
{
    FIELDS(resourcesHolder, _spacing, _heightPadding, _heightSpacing, _extendAxis, _platrformSprite, _platformOffset);
}

/// Reaches half a metre beyond the middles of the outer cells.
Vector3 CargoLayout::GetFootprint(CargoCell gridSize) const
{
    return {_spacing.x * float(gridSize.x - 1) + 1, 0, _spacing.y * float(gridSize.z - 1) + 1};
}

Vector3 CargoLayout::GetFootprintCenter(CargoCell gridSize) const
{
    // Along an extended axis, 5 cells 1 m apart have a footprint of 5 m and its centre at 2.5 m.
    // Cell 0 then lies at 0.5 m for any length, so growing the grid does not shift the objects.
    const Vector3 half = GetFootprint(gridSize) / 2;
    return {ExtendsAlong(CargoGrid::Axis::X) ? half.x : 0, 0, ExtendsAlong(CargoGrid::Axis::Z) ? half.z : 0};
}

Vector3 CargoLayout::GetRestingPoint(const CargoGrid& grid, CargoCell cell) const
{
    const CargoCell size = grid.Size();
    const float layerHeight = ResourceCargoObject::resourceHeight + _heightSpacing;
    const Vector3 fromCenter{_spacing.x * (float(cell.x) - float(size.x - 1) / 2),
                             _heightPadding + layerHeight * float(grid.CountObjectsBelow(cell)),
                             _spacing.y * (float(cell.z) - float(size.z - 1) / 2)};
    return Holder().ToWorld(GetFootprintCenter(size) + fromCenter);
}

void CargoLayout::FitPlatform(CargoCell gridSize) const
{
    if (!_platrformSprite) return;
    SceneObject& platform = *_platrformSprite;
    const Vector3 center = Holder().GetLocalPosition() + Holder().GetLocalRotation() * GetFootprintCenter(gridSize);
    platform.SetLocalPosition({center.x, platform.GetLocalPosition().y, center.z});
    // The footprint has a y of 0, so adding the platform's own y scale keeps its height.
    platform.SetLocalScale(GetFootprint(gridSize) +
                           Vector3{_platformOffset, platform.GetLocalScale().y, _platformOffset});
}
