/*
 * Moves and scales its object on waking to match the bounding box of a shape, either the assigned
 * one or one found through its parents. Two axis masks, one for position and one for size, pick
 * which coordinates come from the shape; the others keep the object's own values. It runs once, so
 * later changes to the shape are not followed.
 */
#include "world/zones/PolyShape.hpp"

/// Fits its object, one metre large, to the box around a shape.
class AdaptSizeToPolyShapeBounds final : public Component {
public:
    DESCRIBED(AdaptSizeToPolyShapeBounds);
    static constexpr int order = PolyShape::order;
    // Each axis is one bit, and the combinations are sums: XZ is 1 + 4 = 5.
    enum class Axis : int { None = 0, X = 1, Y = 2, XY = 3, Z = 4, XZ = 5, YZ = 6, XYZ = 7 };

protected:
    void OnWake() override
    {
        if (!_polyShape) _polyShape = Owner().GetComponentInParent<PolyShape>();
        if (!_polyShape) return;
        const Bounds bounds = _polyShape->GetBounds();
        Owner().SetPosition(Take(_axisPosition, bounds.center, Owner().GetPosition()));
        // The scale is set relative to the parent, so the parent's scale is divided out: a shape 6
        // metres wide under a parent of scale 2 needs a local scale of 3.
        const Vector3 size = bounds.Size(),
                      outer = Owner().GetParent() ? Owner().GetParent()->GetScale() : Vector3::one;
        Owner().SetLocalScale(
            Take(_axisSize, {size.x / outer.x, size.y / outer.y, size.z / outer.z}, Owner().GetLocalScale()));
    }

private:
    static Vector3 Take(Axis axes, Vector3 ofShape, Vector3 own)
    {
        const auto from = [&](Axis axis) { return int(axes) & int(axis) ? ofShape : own; };
        return {from(Axis::X).x, from(Axis::Y).y, from(Axis::Z).z};
    }

    Axis _axisSize = Axis::None, _axisPosition = Axis::None; ///< along which it follows
    Ref<PolyShape> _polyShape;                               ///< none = the one above it
};
ENUM_NAMES(AdaptSizeToPolyShapeBounds::Axis, None, X, Y, XY, Z, XZ, YZ, XYZ)
DESCRIBE(AdaptSizeToPolyShapeBounds) { FIELDS(_axisSize, _axisPosition, _polyShape); }
