#pragma once
#include "engine/math/Polyline.hpp"
#include "engine/object/Component.hpp"
#include <optional>

/// A smooth curve through authored points. `percent` is a share of its length, from 0 to 1. All results are in world
/// space. Call `Rebuild` after the object has moved.
class Spline final : public Component {
public:
    DESCRIBED(Spline);

    float Length() const { return Way().Length(); } ///< metres
    Vector3 PositionAt(float percent) const;
    /// The direction of the curve at this place, of length 1. Zero when the spline has only one point.
    Vector3 DirectionAt(float percent) const;
    void Rebuild() { _way.reset(); }

private:
    void OnAfterRead() const;
    const Polyline& Way() const;

    /// In the object's space. With very uneven gaps between the points the curve bulges.
    std::vector<Vector3> _points{Vector3::zero};

    mutable std::optional<Polyline> _way;
};
