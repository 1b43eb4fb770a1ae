#include "engine/render/models/ModelShape.hpp"
#include <array>

namespace {

// Metres. Longer faces are split, so that shade and haze, which are computed per corner, find corners to sit on.
constexpr float longestFace = 0.9f, longestCoarseFace = 7;

/// The corners of a box's surface. Each face has a grid of its own; a spot is named by its steps along x, y and z.
class BoxGrid {
public:
    BoxGrid(Vector3 half, float bevel, float longestStep);
    void AddFaces(Surface& surface);
    void AddBevel(Surface& surface) const; ///< along the edges and over the corners

private:
    using Spot = std::array<int, 3>;
    void AddFace(Surface& surface, int axis, int side);
    std::uint32_t Corner(int axis, int side, const Spot& spot) const;

    std::array<float, 3> _half;
    float _bevel;
    std::array<int, 3> _steps;
    std::array<std::array<std::uint32_t, 2>, 3> _first; ///< corner of each face, by axis and side
};

BoxGrid::BoxGrid(Vector3 half, float bevel, float longestStep) : _half{half.x, half.y, half.z}, _bevel(bevel)
{
    for (int axis = 0; axis < 3; ++axis)
        _steps[axis] = std::clamp(int(std::ceil(2 * _half[axis] / longestStep - 0.2f)), 1, 8);
}

std::uint32_t BoxGrid::Corner(int axis, int side, const Spot& spot) const
{
    const int u = (axis + 1) % 3, v = (axis + 2) % 3;
    return _first[axis][side] + std::uint32_t(spot[u] * (_steps[v] + 1) + spot[v]);
}

void BoxGrid::AddFaces(Surface& surface)
{
    for (int axis = 0; axis < 3; ++axis)
        for (int side = 0; side < 2; ++side) AddFace(surface, axis, side);
}

void BoxGrid::AddFace(Surface& surface, int axis, int side)
{
    _first[axis][side] = std::uint32_t(surface.corners.size());
    const int u = (axis + 1) % 3, v = (axis + 2) % 3;
    for (int i = 0; i <= _steps[u]; ++i)
        for (int j = 0; j <= _steps[v]; ++j) {
            std::array<float, 3> at, normal{};
            normal[axis] = side ? 1 : -1;
            at[axis] = normal[axis] * _half[axis];
            at[u] = Lerp(_bevel - _half[u], _half[u] - _bevel, float(i) / float(_steps[u]));
            at[v] = Lerp(_bevel - _half[v], _half[v] - _bevel, float(j) / float(_steps[v]));
            surface.Add({at[0], at[1], at[2]}, {normal[0], normal[1], normal[2]});
        }

    Spot spot{};
    for (spot[u] = 0; spot[u] < _steps[u]; ++spot[u])
        for (spot[v] = 0; spot[v] < _steps[v]; ++spot[v]) {
            Spot nextU = spot, nextV = spot, opposite = spot;
            ++nextU[u], ++nextV[v], ++opposite[u], ++opposite[v];
            surface.AddQuad(Corner(axis, side, spot), Corner(axis, side, nextU), Corner(axis, side, opposite),
                            Corner(axis, side, nextV));
        }
}

void BoxGrid::AddBevel(Surface& surface) const
{
    for (int axis = 0; axis < 3; ++axis) // the four edges along each axis
        for (int sides = 0; sides < 4; ++sides) {
            const int u = (axis + 1) % 3, v = (axis + 2) % 3, sideU = sides & 1, sideV = sides >> 1;
            Spot spot, next;
            spot[u] = next[u] = sideU * _steps[u];
            spot[v] = next[v] = sideV * _steps[v];
            for (int i = 0; i < _steps[axis]; ++i) {
                spot[axis] = i;
                next[axis] = i + 1;
                surface.AddQuad(Corner(u, sideU, spot), Corner(u, sideU, next), Corner(v, sideV, next),
                                Corner(v, sideV, spot));
            }
        }
    for (int sides = 0; sides < 8; ++sides) {
        const int x = sides & 1, y = sides >> 1 & 1, z = sides >> 2;
        const Spot spot{x * _steps[0], y * _steps[1], z * _steps[2]};
        surface.AddTriangle(Corner(0, x, spot), Corner(1, y, spot), Corner(2, z, spot));
    }
}

/// Box with soft edges: the bevel's corners keep the normals of the faces beside them, so that it looks rounded.
class Box : public ModelShape {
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
    const bool isFull = detail == Detail::Full;
    BoxGrid grid(size / 2, isFull ? GetBevel() : 0, isFull ? longestFace : longestCoarseFace);
    grid.AddFaces(surface);
    if (isFull && GetBevel() > 0) grid.AddBevel(surface);
    if (taper != Vector2{1, 1})
        for (Surface::Corner& corner : surface.corners) TaperCorner(corner);
}

float Box::GetBevel() const
{
    const float thinnest = std::min({size.x, size.y, size.z});
    return bevel < 0 ? FittingBevel(thinnest) : std::min(bevel, 0.49f * thinnest);
}

void Box::TaperCorner(Surface::Corner& corner) const
{
    const float height = corner.position.y / size.y + 0.5f;
    constexpr float sharpest = 0.001f; // or the edge of a roof and the tip of a pyramid would have no normal
    const Vector2 width{std::max(Lerp(1, taper.x, height), sharpest), std::max(Lerp(1, taper.y, height), sharpest)};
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
