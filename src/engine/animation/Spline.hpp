#pragma once
#include "engine/math/Polyline.hpp"
#include "engine/object/Component.hpp"
#include <optional>

/// A smooth curve through authored points. `percent` is a share of its length, from 0 to 1. All answers are in world
/// space. When the object has moved, they stay as they were until `Rebuild`.
class Spline final : public Component {
public:
    DESCRIBED(Spline);

    float Length() const { return Way().Length(); } ///< metres
    Vector3 PositionAt(float percent) const;
    /// The direction in which the curve runs there, of length 1. Zero when the spline has only one point.
    Vector3 DirectionAt(float percent) const;
    void Rebuild() { _way.reset(); }

private:
    void OnAfterRead() const;
    const Polyline& Way() const;

    std::vector<Vector3> _points{Vector3::zero}; ///< in the object's space; very uneven distances make the curve bulge

    mutable std::optional<Polyline> _way;
};
