#pragma once
#include "engine/math/Polyline.hpp"
#include "engine/object/Component.hpp"
#include <optional>

/// A way that runs smoothly through authored points. A place on it is a percent: its share of the length, from 0 to 1.
/// All answers are in the world, where its object stood at the last `Rebuild` or at the first question.
class Spline final : public Component {
public:
    DESCRIBED(Spline);

    float Length() const { return Way().Length(); } ///< metres
    Vector3 PositionAt(float percent) const;
    /// The direction of the way there, of length 1; zero on a spline of one point.
    Vector3 DirectionAt(float percent) const;
    void Rebuild() { _way.reset(); }

private:
    void OnAfterRead() const;
    const Polyline& Way() const;

    std::vector<Vector3> _points{Vector3::zero}; ///< in its object's space; about evenly apart, or the way swings out

    mutable std::optional<Polyline> _way;
};
