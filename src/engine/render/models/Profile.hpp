#pragma once
#include "engine/math/Vector2.hpp"
#include <array>
#include <vector>

/// Outline in a plane: what a lathe turns and what a shape of even thickness is cut from.
using Profile = std::vector<Vector2>;

struct ProfileCorner {
    Vector2 position, normal;
    int source; ///< the point of the profile that it comes from
};

/// Gives each side its normal. Sharp corners become two, which keep the normals of their sides: a soft edge.
/// The profile runs anticlockwise: the outside lies on the right.
std::vector<ProfileCorner> Soften(const Profile& profile, float bevel, bool isClosed);
/// The distance to the outline; negative inside.
float DistanceTo(const Profile& closed, Vector2 point);
/// The same outline anticlockwise, as `Soften` wants it.
Profile Anticlockwise(const Profile& closed);
/// The inside as triangles of point numbers; the profile runs anticlockwise.
std::vector<std::array<int, 3>> Triangulate(const Profile& closed);
