/*
 * Extrudes a flat outline along z into a plate with bevelled edges. AddTo makes two faces, shrunk
 * by the bevel, and two rims at the full outline, then joins each face to its rim and the rims to
 * each other. The shrunken points keep the order of the profile, because the rim corners refer to
 * them by index.
 */
#include "engine/render/models/ModelShape.hpp"
#include "engine/render/models/Profile.hpp"

namespace {

/// A flat outline of even thickness: blades, signs, the lid of a chest.
class Outline final : public ModelShape {
public:
    DESCRIBED(Outline);
    std::vector<Vector2> points; ///< in the plane of x and y
    float depth = 0.1f;          ///< along z, metres
    float bevel = -1;            ///< metres; negative = what fits the depth

    void AddTo(Surface& surface, Detail detail) const override;
    float DistanceTo(Vector3 point) const override
    {
        // Inside, the nearer of side and face counts, as a negative distance; beyond both, the two
        // combine: 0.03 and 0.04 give 0.05.
        const float side = ::DistanceTo(points, {point.x, point.y}), face = std::abs(point.z) - depth / 2;
        return std::min(std::max(side, face), 0.0f) + std::hypot(std::max(side, 0.0f), std::max(face, 0.0f));
    }
};
DESCRIBE(Outline) { FIELDS(points, depth, bevel); }

void Outline::AddTo(Surface& surface, Detail detail) const
{
    const Profile profile = Anticlockwise(points);
    // The limit keeps the two rims from crossing: with a depth of 0.1, a wish of 0.2 becomes 0.045
    // and the rims lie at z = -0.005 and 0.005.
    const float wanted = bevel < 0 ? FittingBevel(depth) : std::min(bevel, 0.45f * depth);
    const float edge = detail == Detail::Full ? wanted : 0;
    const std::vector<ProfileCorner> rim = Soften(profile, edge, true);

    Profile inner; // what the bevel leaves of the two faces
    for (std::size_t i = 0, count = profile.size(); i < count; ++i) {
        const auto normal = [&](Vector2 from, Vector2 to) {
            const Vector2 along = (to - from).Normalized();
            return Vector2{along.y, -along.x};
        };
        // Both normals point outwards, which relies on the anticlockwise order. A right angle
        // moves its point inwards by the bevel along both axes. At a sharp tip 1 + Dot nears 0, so
        // the minimum of 0.35 keeps the point from shooting far across the shape.
        const Vector2 before = normal(profile[(i + count - 1) % count], profile[i]);
        const Vector2 after = normal(profile[i], profile[(i + 1) % count]);
        inner.push_back(profile[i] - (before + after) / std::max(1 + Dot(before, after), 0.35f) * edge);
    }

    std::uint32_t rims[2];
    for (int side = 0; side < 2; ++side) {
        const float front = side ? 1 : -1;
        const auto face = std::uint32_t(surface.corners.size());
        for (Vector2 point : inner) surface.Add({point.x, point.y, front * depth / 2}, {0, 0, front});
        for (const auto& [a, b, c] : Triangulate(inner)) surface.AddTriangle(face + a, face + b, face + c);

        rims[side] = std::uint32_t(surface.corners.size());
        for (const auto& [point, normal, source] : rim)
            surface.Add({point.x, point.y, front * (depth / 2 - edge)}, {normal.x, normal.y, 0});
        // Joins the rim to the face. Two rim corners with the same source narrow the quad to a
        // triangle.
        for (std::uint32_t i = 0; i < rim.size(); ++i) {
            const std::uint32_t next = (i + 1) % rim.size();
            surface.AddQuad(face + rim[i].source, face + rim[next].source, rims[side] + next, rims[side] + i);
        }
    }
    for (std::uint32_t i = 0; i < rim.size(); ++i) {
        const std::uint32_t next = (i + 1) % rim.size();
        surface.AddQuad(rims[0] + i, rims[0] + next, rims[1] + next, rims[1] + i);
    }
}

}
