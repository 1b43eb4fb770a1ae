#pragma once
#include "engine/math/Vector2.hpp"
#include <array>
#include <vector>

/// An outline in a plane, for shapes that are turned on a lathe or cut out of a board.
using Profile = std::vector<Vector2>;

struct ProfileCorner {
    Vector2 position, normal;
    int source; ///< index of the profile's point from which this corner was made
};

/// Adds normals to a profile. A sharp corner is cut off by `bevel`: it becomes two corners, each with the normal of its
/// side, which looks like a soft edge. The profile runs anticlockwise: the outside lies on the right.
std::vector<ProfileCorner> Soften(const Profile& profile, float bevel, bool isClosed);
/// The distance to the outline; negative inside.
float DistanceTo(const Profile& closed, Vector2 point);
/// The same outline anticlockwise, as `Soften` wants it.
Profile Anticlockwise(const Profile& closed);
/// Cuts the inside into triangles, each given by the indices of three points. The profile must run anticlockwise.
std::vector<std::array<int, 3>> Triangulate(const Profile& closed);
