#include "engine/render/models/Shape.hpp"
#include <array>

namespace {

/// Box with soft edges: the bevel's corners keep the normals of the faces beside them, so that it looks rounded.
class Box : public Shape {
public:
    DESCRIBED(Box);
    Vector3 size = Vector3::one;
    Vector2 taper{1, 1}; ///< width and depth of the upper end, as shares of the lower
    float bevel = -1;    ///< metres; negative = what fits the size

    void AddTo(Surface& surface, Detail detail) const override;
    float DistanceTo(Vector3 point) const override;

private:
    float GetBevel() const;
    void TaperCorner(Surface::Corner& corner) const;
};
DESCRIBE(Box) { FIELDS(size, taper, bevel); }

/// Box from one point to another.
class Beam final : public Box {
public:
    DESCRIBED(Beam);
    Vector3 from, to;
    float width = 0.1f, height = 0.1f; ///< metres

    void OnAfterRead()
    {
        position = (from + to) / 2;
        rotation = Quaternion::Look(to - from).ToEuler();
        size = {width, height, Distance(from, to)};
    }
};
DESCRIBE(Beam) { FIELDS(from, to, width, height); }

void Box::AddTo(Surface& surface, Detail detail) const
{
    const float edge = detail == Detail::Full ? GetBevel() : 0;
    const std::array<float, 3> half{size.x / 2, size.y / 2, size.z / 2};
    std::array<int, 3> steps{1, 1, 1};
    if (detail == Detail::Full)
        for (int axis = 0; axis < 3; ++axis)
            steps[axis] = std::clamp(int(std::ceil(2 * half[axis] / longestFace - 0.2f)), 1, 8);

    // A grid of corners on each face. A spot of the box's surface is named by its steps along x, y and z.
    using Spot = std::array<int, 3>;
    std::array<std::array<std::uint32_t, 2>, 3> faces;
    const auto corner = [&](int axis, int side, Spot spot) {
        const int u = (axis + 1) % 3, v = (axis + 2) % 3;
        return faces[axis][side] + std::uint32_t(spot[u] * (steps[v] + 1) + spot[v]);
    };
    for (int axis = 0; axis < 3; ++axis)
        for (int side = 0; side < 2; ++side) {
            faces[axis][side] = std::uint32_t(surface.corners.size());
            const int u = (axis + 1) % 3, v = (axis + 2) % 3;
            for (int i = 0; i <= steps[u]; ++i)
                for (int j = 0; j <= steps[v]; ++j) {
                    std::array<float, 3> at, normal{};
                    normal[axis] = side ? 1 : -1;
                    at[axis] = normal[axis] * half[axis];
                    at[u] = Lerp(edge - half[u], half[u] - edge, float(i) / steps[u]);
                    at[v] = Lerp(edge - half[v], half[v] - edge, float(j) / steps[v]);
                    surface.Add({at[0], at[1], at[2]}, {normal[0], normal[1], normal[2]});
                }
            Spot spot{};
            for (spot[u] = 0; spot[u] < steps[u]; ++spot[u])
                for (spot[v] = 0; spot[v] < steps[v]; ++spot[v]) {
                    Spot nextU = spot, nextV = spot, opposite = spot;
                    ++nextU[u], ++nextV[v], ++opposite[u], ++opposite[v];
                    surface.AddQuad(corner(axis, side, spot), corner(axis, side, nextU), corner(axis, side, opposite),
                                    corner(axis, side, nextV));
                }
        }

    if (edge > 0) {
        for (int axis = 0; axis < 3; ++axis) // the four edges along each axis
            for (int sides = 0; sides < 4; ++sides) {
                const int u = (axis + 1) % 3, v = (axis + 2) % 3, sideU = sides & 1, sideV = sides >> 1;
                Spot spot, next;
                spot[u] = next[u] = sideU * steps[u];
                spot[v] = next[v] = sideV * steps[v];
                for (int i = 0; i < steps[axis]; ++i) {
                    spot[axis] = i;
                    next[axis] = i + 1;
                    surface.AddQuad(corner(u, sideU, spot), corner(u, sideU, next), corner(v, sideV, next),
                                    corner(v, sideV, spot));
                }
            }
        for (int sides = 0; sides < 8; ++sides) {
            const int x = sides & 1, y = sides >> 1 & 1, z = sides >> 2;
            const Spot spot{x * steps[0], y * steps[1], z * steps[2]};
            surface.AddTriangle(corner(0, x, spot), corner(1, y, spot), corner(2, z, spot));
        }
    }
    if (taper != Vector2{1, 1})
        for (Surface::Corner& each : surface.corners) TaperCorner(each);
}

float Box::GetBevel() const
{
    const float thinnest = std::min({size.x, size.y, size.z});
    return bevel < 0 ? FittingBevel(thinnest) : std::min(bevel, 0.49f * thinnest);
}

void Box::TaperCorner(Surface::Corner& corner) const
{
    const float height = corner.position.y / size.y + 0.5f;
    const Vector2 width{Lerp(1, taper.x, height), Lerp(1, taper.y, height)};
    const Vector2 slope = (taper - Vector2{1, 1}) / size.y;
    const Vector3 at = corner.position, normal = corner.normal;
    corner.normal = {normal.x / width.x,
                     normal.y - at.x * slope.x / width.x * normal.x - at.z * slope.y / width.y * normal.z,
                     normal.z / width.y};
    corner.position = {at.x * width.x, at.y, at.z * width.y};
}

float Box::DistanceTo(Vector3 point) const
{
    const float height = Clamp01(point.y / size.y + 0.5f);
    const Vector3 half = size / 2 * Vector3{Lerp(1, taper.x, height), 1, Lerp(1, taper.y, height)};
    const Vector3 beyond{std::abs(point.x) - half.x, std::abs(point.y) - half.y, std::abs(point.z) - half.z};
    return Max(beyond, Vector3::zero).Length() + std::min(std::max({beyond.x, beyond.y, beyond.z}), 0.0f);
}

}
