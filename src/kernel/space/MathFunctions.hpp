#pragma once
#include "engine/math/Vector2.hpp"
#include "engine/math/Vector3.hpp"

class MathFunctions {
public:
    /// A point on the quadratic Bézier curve from p0 to p1 with the control point c0.
    template <class Vector> static Vector GetQuadraticCoordinates(Vector p0, Vector c0, Vector p1, float t)
    {
        return Lerp(Lerp(p0, c0, t), Lerp(c0, p1, t), t);
    }
};
