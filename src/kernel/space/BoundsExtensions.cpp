/*
 * Tests whether a plane cuts a box by counting the box corners above it.
 */
#include "kernel/space/BoundsExtensions.hpp"

std::array<Vector3, 8> BoundsExtensions::BoundsCorners(const Bounds& bounds)
{
    const Vector3 min = bounds.Min(), max = bounds.Max();
    return {min,
            max,
            Vector3{min.x, min.y, max.z},
            Vector3{min.x, max.y, max.z},
            Vector3{max.x, min.y, max.z},
            Vector3{min.x, max.y, min.z},
            Vector3{max.x, max.y, min.z},
            Vector3{max.x, min.y, min.z}};
}

bool BoundsExtensions::Inside(const Bounds& bounds, const Plane& plane)
{
    const auto corners = BoundsCorners(bounds);
    const auto isAbove = [&plane](Vector3 corner) { return plane.DistanceTo(corner) > 0; };
    const auto above = std::count_if(corners.begin(), corners.end(), isAbove);
    // A corner on the plane does not count as above: a box touching it from above with one face
    // gives 4 and true, from below 0 and false.
    return above > 0 && above < std::ssize(corners);
}
