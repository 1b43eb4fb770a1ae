/*
 * Turns a grid size into a ring of fence pieces. `PlaceObjects` clears the old pieces,
 * recalculates the points if there is a grid, and copies the template to each point. The order of
 * the points matters, because decorations are carried over by index.
 */
#include "buildings/construction/ObjectPlacement.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include <cmath>

DESCRIBE(ObjectPlacement::ObjectPointData) { FIELDS(localPos, localEuler, typeDecoration); }
DESCRIBE(ObjectPlacement)
{
    FIELDS(_updateEuler, _gridDimensions, _points, _objectWidth, _offsetX, _offsetZ, _objectTemplate, _topOffset,
           _bottomOffset, _rightOffset, _leftOffset);
}

void ObjectPlacement::PlaceObjects()
{
    _Clear();
    if (_gridDimensions.x >= 1) UpdatePoints();
    for (const ObjectPointData& point : _points) {
        BuildingWall& piece = CopyBelow(*_objectTemplate, &Owner());
        piece.Owner().SetLocalPosition(point.localPos);
        if (_updateEuler) piece.Owner().SetLocalRotation(Quaternion::Euler(point.localEuler));
        piece.SetDecorationType(point.typeDecoration);
    }
}

// Destroys every child, whatever it is, so keep nothing else below this object. It happens at
// once, so a search right after `PlaceObjects` doesn't find old pieces.
void ObjectPlacement::_Clear() { Owner().DestroyChildrenNow(); }

void ObjectPlacement::UpdatePoints()
{
    const int columns = int(_gridDimensions.x), rows = int(_gridDimensions.y);
    std::vector<ObjectPointData> points;
    // A grid of 4 by 3 gives 10 points; the 2 inner cells are skipped.
    for (int column = 0; column < columns; ++column)
        for (int row = 0; row < rows; ++row)
            if (column == 0 || column == columns - 1 || row == 0 || row == rows - 1)
                points.push_back(GetCell(column, row));
    // Sort before the decorations are copied, so that each index means the same place as in the
    // last run.
    SortChildrenClockwise(points);
    for (std::size_t i = 0; i < std::min(points.size(), _points.size()); ++i)
        points[i].typeDecoration = _points[i].typeDecoration;
    _points = std::move(points);
}

ObjectPlacement::ObjectPointData ObjectPlacement::GetCell(int column, int row) const
{
    // Centres the grid on the object: 4 columns of width 1 without gaps stand at x = -1.5, -0.5,
    // 0.5 and 1.5.
    const Vector3 middle{(_objectWidth + _offsetX) * (float(column) - (_gridDimensions.x - 1) / 2), 0,
                         (_objectWidth + _offsetZ) * (float(row) - (_gridDimensions.y - 1) / 2)};
    // Rows are tested before columns, so corners belong to the first or last row and take its turn
    // and offset.
    if (row == 0) return {middle + Vector3::forward * _leftOffset, {0, 0, 0}};
    if (row == int(_gridDimensions.y) - 1) return {middle + Vector3::forward * _rightOffset, {0, 180, 0}};
    if (column == 0) return {middle + Vector3::right * _bottomOffset, {0, 90, 0}};
    return {middle + Vector3::right * _topOffset, {0, 270, 0}};
}

/// Begins in the middle of the south side and goes on eastwards.
void ObjectPlacement::SortChildrenClockwise(std::vector<ObjectPointData>& points)
{
    // A grid without rows gives no points, and the rotation below needs one.
    if (points.empty()) return;
    std::ranges::stable_sort(points, std::greater(), [](const ObjectPointData& point) {
        return std::atan2(point.localPos.x, point.localPos.z);
    });
    // The sort leaves the piece just west of the south middle at the end. In a 4 by 3 grid it is
    // the one at (-0.5, -1), with about -153 degrees; it moves to the front.
    std::rotate(points.begin(), points.end() - 1, points.end());
}
