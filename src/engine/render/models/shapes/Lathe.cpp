/*
 * Turns a profile of radius and height about the y axis into a mesh, and measures distances in
 * those same two dimensions. AddTo chooses the number of sides, lets Soften round the profile's
 * edges, then sweeps the resulting corners around, either as separate flat quads or as shared
 * rings. Tube adds no meshing of its own: after reading, it turns its two end points into such a
 * profile plus a position and rotation.
 */
#include "engine/render/models/ModelShape.hpp"
#include "engine/render/models/Profile.hpp"

namespace {

/// A profile turned about the y axis: barrels, pots, cones.
class Lathe : public ModelShape {
public:
    DESCRIBED(Lathe);
    std::vector<Vector2> profile; ///< radius and height, from the lower end on the outside to the upper end
    int sides = 0;                ///< 0 = as many as fit the radius
    float bevel = -1;             ///< metres; negative = what fits the size
    bool isFaceted = false;       ///< flat sides: nuts and gems

    void AddTo(Surface& surface, Detail detail) const override;
    float DistanceTo(Vector3 point) const override
    {
        // Only the distance from the axis and the height matter, so {3, 1, 4} is measured as {5,
        // 1}. Bevel and flat sides are left out.
        return ::DistanceTo(profile, {std::hypot(point.x, point.z), point.y});
    }

private:
    float GetBevel() const;
};
DESCRIBE(Lathe) { FIELDS(profile, sides, bevel, isFaceted); }

/// Round beam from one point to another.
class Tube final : public Lathe {
public:
    DESCRIBED(Tube);
    Vector3 from, to;
    float radius = 0.1f;
    float endRadius = -1; ///< negative = the same

    // Must run once the fields are known, as the profile is derived here and does not follow later
    // changes. It starts and ends on the axis, which closes both ends: radius 0.1 and length 2
    // give {0, 0}, {0.1, 0}, {0.1, 2}, {0, 2}.
    void OnAfterRead()
    {
        const float length = Distance(from, to);
        profile = {{0, 0}, {radius, 0}, {endRadius < 0 ? radius : endRadius, length}, {0, length}};
        position = from;
        rotation = Quaternion::FromTo(Vector3::up, to - from).ToEuler();
    }
};
DESCRIBE(Tube) { FIELDS(from, to, radius, endRadius); }

void Lathe::AddTo(Surface& surface, Detail detail) const
{
    float widest = 0;
    for (Vector2 point : profile) widest = std::max(widest, point.x);
    // A radius of 0.25 gives int(5 + 5.5) = 10 sides, and 6 when coarse. A shape with 4 sides
    // keeps them: the lower limit of 5 cannot add sides.
    int around = sides > 0 ? sides : int(5 + 11 * std::sqrt(widest));
    if (detail == Detail::Coarse) around = std::min(around, std::max(5, around * 2 / 3));

    const std::vector<ProfileCorner> corners = Soften(profile, detail == Detail::Full ? GetBevel() : 0, false);
    const auto add = [&](const ProfileCorner& corner, float side, float normalSide) {
        const auto turned = [&](Vector2 point, float at) {
            // The half step turns flat sides towards the axes: with 4 sides the corners stand at
            // 45 degrees, 135 degrees and so on.
            const float angle = 2 * std::numbers::pi_v<float> * (at + 0.5f) / float(around);
            return Vector3{point.x * std::cos(angle), point.y, point.x * std::sin(angle)};
        };
        return surface.Add(turned(corner.position, side), turned(corner.normal, normalSide));
    };
    if (isFaceted) {
        // Neighbours share no corners here, because both ends of a side take the normal of its
        // middle.
        for (std::size_t i = 0; i + 1 < corners.size(); ++i)
            for (int side = 0; side < around; ++side) {
                const float left = float(side), middle = left + 0.5f, right = left + 1;
                const std::uint32_t first = add(corners[i], left, middle);
                add(corners[i], right, middle);
                add(corners[i + 1], right, middle);
                add(corners[i + 1], left, middle);
                surface.AddQuad(first, first + 1, first + 2, first + 3);
            }
        return;
    }
    // Taken before adding, since the surface may already hold other shapes. A ring repeats its
    // first place at the end, so that the quads need no wrapping round: 10 sides make rings of 11
    // corners.
    const auto first = std::uint32_t(surface.corners.size()), ring = std::uint32_t(around + 1);
    for (const ProfileCorner& corner : corners)
        for (int side = 0; side <= around; ++side) add(corner, float(side), float(side));
    for (std::uint32_t i = 0; i + 1 < corners.size(); ++i)
        for (std::uint32_t side = 0; side + 1 < ring; ++side) {
            const std::uint32_t lower = first + i * ring + side, upper = lower + ring;
            surface.AddQuad(lower, lower + 1, upper + 1, upper);
        }
}

float Lathe::GetBevel() const
{
    // 0 is a valid wish and keeps the edges sharp.
    if (bevel >= 0) return bevel;
    float widest = 0, lowest = INFINITY, highest = -INFINITY;
    for (Vector2 point : profile) {
        widest = std::max(widest, point.x);
        lowest = std::min(lowest, point.y);
        highest = std::max(highest, point.y);
    }
    return FittingBevel(std::min(2 * widest, highest - lowest));
}

}
