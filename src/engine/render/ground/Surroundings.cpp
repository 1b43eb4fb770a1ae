/*
 * Builds the meshes around a ground from formulas and noise. For the ledge, `WalkSide` yields
 * points along the border, and each pair of neighbouring points is joined by quads down the
 * profile in `ledgeEdges`. For the desert, `DuneHeight` gives the height at any place, and
 * `MakeDunes` lays a grid over it for each of the fields around the ground. Vertices depend only
 * on their place and edge, so neighbouring quads and parts meet without sharing vertices.
 */
#include "engine/render/ground/Surroundings.hpp"
#include "engine/math/Noise.hpp"
#include "engine/render/ground/Grid.hpp"

// Begins at a real vertex, so that no other point, such as the origin, widens the bounds of a part
// that lies far away. The mesh must not be empty.
static void SetBounds(Mesh& mesh)
{
    mesh.bounds = {mesh.vertices.front().position, {}};
    for (const Vertex& vertex : mesh.vertices) mesh.bounds.Encapsulate(vertex.position);
}

// ---- The ledge

namespace {

/// An edge in the ledge's profile, and the rock from there to the next one.
struct LedgeEdge {
    float out;  ///< metres from the border of the ground
    // May exceed 1: at a height of 10 m, the last edge's 1.2 lies 12 m down, below a desert floor
    // at a depth of 10 m.
    float down; ///< share of the ledge's height
    Color rock;
    float shade = 0.96f;
};
// From the top down. Each neighbouring pair spans one band, so the last entry lends its place and
// shade, but its rock isn't drawn. Where `out` shrinks, as from 0.62 to 0.58, the rock is
// undercut.
const LedgeEdge ledgeEdges[] = {{-0.9f, 0, Color::Hex(0xF2CDA2)},          {0.35f, 0, Color::Hex(0xEFC797)},
                                {0.62f, 0.03f, Color::Hex(0xDDA472)},      {0.58f, 0.17f, Color::Hex(0xEABB88)},
                                {1.15f, 0.2f, Color::Hex(0xE2AC78), 0.5f}, {1.3f, 0.23f, Color::Hex(0xCB8A5E)},
                                {1.22f, 0.39f, Color::Hex(0xE8B684)},      {1.5f, 0.41f, Color::Hex(0xD99C6B), 0.5f},
                                {1.55f, 0.49f, Color::Hex(0xE5B07C)},      {2.3f, 0.54f, Color::Hex(0xD29464), 0.5f},
                                {2.45f, 0.57f, Color::Hex(0xBE7C58)},      {2.5f, 0.79f, Color::Hex(0xDDA678)},
                                {3.6f, 0.9f, Color::Hex(0xE6BB8C), 0.5f},  {4.6f, 1.2f, Color::Hex(0xE6BB8C)}};

struct BorderPoint {
    Vector2 place, outwards;
};

}

/// One side, from its start round the corner at its end; the four follow each other against the clock.
static std::vector<BorderPoint> WalkSide(Vector2 from, Vector2 to)
{
    constexpr float step = 0.9f; // metres
    constexpr int cornerSteps = 4;
    // Points away from the ground only if the sides are walked in the order of `corners` in
    // `MakeLedge`: the first runs towards +x and faces -z.
    const Vector2 along = (to - from).Normalized(), outwards{along.y, -along.x};
    std::vector<BorderPoint> points;
    // Rounded down, so steps are slightly longer than 0.9 m: a side of 10 m gets 11 steps of 0.91
    // m. A side must be at least one step long, as `count` is a divisor.
    const int count = int(Distance(from, to) / step);
    for (int i = 0; i <= count; ++i) points.push_back({Lerp(from, to, float(i) / float(count)), outwards});
    // Stays at the corner and turns the direction by 22.5 degrees at a time. At 90 degrees it
    // equals the next side's `outwards`, so the last point here matches the first one there and
    // the ledge closes.
    for (int i = 1; i <= cornerSteps; ++i) {
        const float angle = float(i) * 90 / cornerSteps * degreesToRadians;
        points.push_back({to, outwards * std::cos(angle) + along * std::sin(angle)});
    }
    return points;
}

static Vector3 PlaceLedgeVertex(const BorderPoint& point, int edge, float height)
{
    constexpr float roughness = 0.2f, waves = 0.55f, rise = 0.02f; // metres; the rim covers the ground's border
    const LedgeEdge& profile = ledgeEdges[edge];
    // The direction is part of the seed because all points of a corner share one place and would
    // otherwise get the same noise.
    const Vector2 seed = point.place + point.outwards;
    const int layer = edge / 3; // its edges swing together
    const float wave = waves * (Noise(seed * 0.5f + Vector2{float(layer) * 7, 0}) - 0.25f);
    const float random = roughness * Noise(seed * 31.7f + Vector2{0, float(edge) * 5.3f});
    // The swing grows with each edge, from 1 time at the rim to 3.34 times at edge 13, so the foot
    // is the most ragged.
    const Vector2 place = point.place + point.outwards * (profile.out + (wave + random) * (1 + 0.18f * float(edge)));
    // Edges with `down` at 0 stay level at 2 cm, whatever the noise, so the rim remains flat.
    return {place.x, profile.down > 0 ? -profile.down * height - random / 2 : rise, place.y};
}

std::vector<Mesh> MakeLedge(Vector2 groundSize, float height)
{
    const Vector2 half = groundSize / 2;
    // The first corner is repeated to give the fourth side its end.
    const Vector2 corners[] = {-half, {half.x, -half.y}, half, {-half.x, half.y}, -half};
    std::vector<Mesh> sides(4);
    for (int side = 0; side < 4; ++side) {
        Mesh& mesh = sides[side];
        const std::vector<BorderPoint> points = WalkSide(corners[side], corners[side + 1]);
        for (std::size_t i = 0; i + 1 < points.size(); ++i)
            for (int edge = 0; edge + 1 < int(std::size(ledgeEdges)); ++edge) {
                const Vector3 places[] = {
                    PlaceLedgeVertex(points[i], edge, height), PlaceLedgeVertex(points[i + 1], edge, height),
                    PlaceLedgeVertex(points[i + 1], edge + 1, height), PlaceLedgeVertex(points[i], edge + 1, height)};
                // The cross product of the diagonals gives one normal for the whole quad, even if
                // its corners don't lie in a plane. As quads share no vertices, the rock looks
                // faceted.
                const Vector3 normal = edge == 0 // flat, and folded over itself in the corners
                                           ? Vector3::up
                                           : Cross(places[2] - places[0], places[3] - places[1]).Normalized();
                const float variation = edge < 2 ? 0 : 0.06f; // the rim is one with the ground
                const float brightness =
                    1 + variation * (Noise(points[i].place * 17.3f + Vector2{float(edge), 0}) - 0.5f);
                const Color& rock = ledgeEdges[edge].rock;
                const std::uint32_t first = std::uint32_t(mesh.vertices.size());
                for (int corner = 0; corner < 4; ++corner)
                    mesh.vertices.push_back({.position = places[corner],
                                             .normal = normal,
                                             .color = rock * Color{brightness, brightness, brightness},
                                             .shade = ledgeEdges[edge + corner / 2].shade});
                for (const int corner : {0, 1, 2, 0, 2, 3}) mesh.indices.push_back(first + corner);
            }
        SetBounds(mesh);
    }
    return sides;
}

// ---- The desert

static float SmoothStep(float from, float to, float value)
{
    const float share = InverseLerp(from, to, value);
    return share * share * (3 - 2 * share);
}

/// Two kinds of wavy ridges, small ones near the ledge and large ones behind.
static float DuneHeight(Vector2 place, Vector2 groundSize, float depth)
{
    // A zigzag between 0 and 1 with sharp crests at whole phases: 0 gives 1, 0.5 gives 0, 0.75
    // gives 0.5.
    const auto ridge = [](float phase) { return std::abs(Repeat(phase, 1) * 2 - 1); };
    const float bend = Noise({place.x * 0.03f + 5, place.y * 0.02f}) * 9;
    const float small = ridge(place.y * 0.071f - place.x * 0.017f + bend * 0.13f);
    const float large = SmoothStep(0, 1, ridge(place.y * 0.03f + place.x * 0.007f + bend * 0.09f));
    const Vector2 outside{std::max(std::abs(place.x) - groundSize.x / 2, 0.0f),
                          std::max(std::abs(place.y) - groundSize.y / 2, 0.0f)};
    // Distance to the ground's rectangle. It fades the ridges in: 6 m out, the small ones reach
    // half their 1.6 m; 27 m out, the large ones reach half their 5.2 m.
    const float range = outside.Length();
    return -depth + 1.6f * small * small * SmoothStep(0, 12, range) +
           (5.2f * large + 2 * Noise(place * 0.05f)) * SmoothStep(4, 50, range);
}

static Mesh MakeDunes(Vector2 from, Vector2 to, Vector2 groundSize, float depth)
{
    constexpr float cell = 4.5f, reach = 0.5f; // metres
    const Vector2 size = to - from;
    const auto heightAt = [&](float x, float z) { return DuneHeight({x, z}, groundSize, depth); };
    // Parts that share a border have the same length there and so the same number of cells, which
    // makes their border vertices coincide. A part narrower than a cell still gets one.
    Mesh mesh = MakeGrid(std::max(int(size.x / cell), 1), std::max(int(size.y / cell), 1));
    for (Vertex& vertex : mesh.vertices) {
        const float x = from.x + vertex.position.x * size.x, z = from.y + vertex.position.z * size.y;
        const float height = heightAt(x, z);
        vertex.position = {x, height, z};
        // Taken from the height formula and not from the triangles, so the light shows no seam
        // between parts. A slope of 1 to the right gives (-1, 1, 0) before normalizing.
        vertex.normal = Vector3{heightAt(x - reach, z) - heightAt(x + reach, z), 2 * reach,
                                heightAt(x, z - reach) - heightAt(x, z + reach)}
                            .Normalized();
        // `height + depth` is the rise above the desert floor: 4 m is halfway between the dark and
        // the light colour.
        vertex.color = Lerp(Color{0.9f, 0.82f, 0.79f}, Color{1, 0.985f, 0.97f}, (height + depth) / 8);
    }
    SetBounds(mesh);
    return mesh;
}

std::vector<Mesh> MakeDesert(Vector2 groundSize, float depth)
{
    constexpr float width = 120; // metres
    const Vector2 inner = groundSize / 2, outer = inner + Vector2{width, width};
    const float x[] = {-outer.x, -inner.x, inner.x, outer.x}, z[] = {-outer.y, -inner.y, inner.y, outer.y};
    std::vector<Mesh> parts;
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 3; ++column)
            if (row != 1 || column != 1)
                parts.push_back(MakeDunes({x[column], z[row]}, {x[column + 1], z[row + 1]}, groundSize, depth));
    return parts;
}
