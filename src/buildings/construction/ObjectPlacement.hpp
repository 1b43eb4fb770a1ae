#pragma once
#include "buildings/construction/BuildingWall.hpp"

/// Stands the pieces of a fence along the border of a grid around its object, as its children.
class ObjectPlacement final : public Component {
public:
    DESCRIBED(ObjectPlacement);
    struct ObjectPointData {
        Vector3 localPos, localEuler;
        BuildingWall::TypeDecoration typeDecoration = BuildingWall::TypeDecoration::None;
        DESCRIBED(ObjectPointData);
    };

    /// Replaces the pieces that stand there.
    void PlaceObjects();
    void _Clear();
    /// One point for each cell of the border, in the order of the way around. Each keeps the decoration of the point
    /// that had its number, so a text need list nothing but those.
    void UpdatePoints();

    Vector2 GridDimensions() const { return _gridDimensions; }
    float ObjectWidth() const { return _objectWidth; }

private:
    ObjectPointData GetCell(int column, int row) const;
    static void SortChildrenClockwise(std::vector<ObjectPointData>& points);

    bool _updateEuler = true; ///< the pieces face the middle
    Vector2 _gridDimensions;  ///< whole cells along x and z; none = the points are as authored
    std::vector<ObjectPointData> _points;
    float _objectWidth = 1;
    float _offsetX = 0, _offsetZ = 0; ///< gaps between the cells
    Ref<BuildingWall> _objectTemplate;
    float _topOffset = 0, _bottomOffset = 0; ///< along x, of the last and the first column
    float _rightOffset = 0, _leftOffset = 0; ///< along z, of the last and the first row
};
