#pragma once
#include "buildings/construction/BuildingWall.hpp"

/// Builds a fence around its object, with a piece in each cell along the border of a grid. The pieces are its children.
class ObjectPlacement final : public Component {
public:
    DESCRIBED(ObjectPlacement);
    struct ObjectPointData {
        Vector3 localPos, localEuler;
        BuildingWall::TypeDecoration typeDecoration = BuildingWall::TypeDecoration::None;
        DESCRIBED(ObjectPointData);
    };

    /// Puts up the fence, in place of an earlier one.
    void PlaceObjects();
    void _Clear();
    /// Calculates `_points`, one for each cell along the border. Of the authored points, only the decorations are kept.
    void UpdatePoints();

private:
    ObjectPointData GetCell(int column, int row) const;
    static void SortChildrenClockwise(std::vector<ObjectPointData>& points);

    bool _updateEuler = true; ///< turns the pieces towards the middle
    Vector2 _gridDimensions;  ///< number of cells along x and z; (0, 0) = keeps the authored `_points`
    std::vector<ObjectPointData> _points;
    float _objectWidth = 1;
    float _offsetX = 0, _offsetZ = 0; ///< gaps between the cells
    Ref<BuildingWall> _objectTemplate;
    /// Along x, `_topOffset` moves the last column and `_bottomOffset` the first one.
    float _topOffset = 0, _bottomOffset = 0;
    /// Along z, `_rightOffset` moves the last row and `_leftOffset` the first one.
    float _rightOffset = 0, _leftOffset = 0;
};
