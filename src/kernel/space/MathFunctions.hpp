#pragma once
#include "engine/math/Polyline.hpp"
#include "engine/math/Vector2.hpp"

class MathFunctions {
public:
    /// A point on the quadratic Bézier curve from p0 to p1 with the control point c0.
    template <class Vector> static Vector GetQuadraticCoordinates(Vector p0, Vector c0, Vector p1, float t)
    {
        return Lerp(Lerp(p0, c0, t), Lerp(c0, p1, t), t);
    }
    /// A point on the smooth curve from p1 to p2. p0 and p3 are the points before and after them.
    static Vector3 GetCatmullRomPosition(float t, Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3)
    {
        return CatmullRom(p0, p1, p2, p3, t);
    }
};
