#include "engine/render/ground/Relief.hpp"
#include "engine/math/Quaternion.hpp"
#include "engine/render/ground/Grid.hpp"
#include "engine/render/ground/Ground.hpp"

/// Where the rows or the columns of vertices lie: evenly spread, and at the top and the foot of each trench's banks.
static std::vector<float> FindReliefLines(const Ground& ground, float Vector2::* axis)
{
    constexpr int hazeCells = 32; // the haze is computed at their corners
    constexpr float bank = 0.05f; // metres wide
    std::vector<float> lines;
    for (int i = 0; i <= hazeCells; ++i) lines.push_back(ground.GetSize().*axis * (float(i) / hazeCells - 0.5f));
    for (const Ground::Trench& trench : ground.GetTrenches())
        lines.insert(lines.end(),
                     {trench.from.*axis, trench.from.*axis + bank, trench.to.*axis - bank, trench.to.*axis});
    std::ranges::sort(lines);
    return lines;
}

static Mesh MakeReliefFloor(const Ground& ground)
{
    constexpr Color sunk{0.84f, 0.76f, 0.76f};
    const std::vector<float> x = FindReliefLines(ground, &Vector2::x), z = FindReliefLines(ground, &Vector2::y);
    Mesh floor = MakeGrid(int(x.size()) - 1, int(z.size()) - 1);
    for (std::size_t i = 0; i < floor.vertices.size(); ++i) {
        const Vector2 place{x[i % x.size()], z[i / x.size()]};
        const float depth = ground.GetDepth(place);
        floor.vertices[i].position = {place.x, -depth, place.y};
        if (depth > 0) floor.vertices[i].color = sunk;
    }
    return floor;
}

/// Both shares run from -1 to 1; the crest is where `across` is 0.
static Vector3 PlaceOnDune(const Ground::Dune& dune, float along, float across)
{
    constexpr float bend = 0.45f, sway = 0.14f; // of the crest, as shares of half the width
    constexpr float sunk = 0.02f;               // metres: its foot dives into the ground
    const float body = 1 - along * along, slope = 1 - std::abs(across);
    const float crest = bend * along * along + sway * std::sin(along * 4 + dune.center.x);
    const Vector3 point =
        dune.size * Vector3{along / 2, body * body * slope * slope * (2 - slope), (across + crest) / 2};
    return Quaternion::Euler({0, dune.turn, 0}) * point + Vector3{dune.center.x, -sunk, dune.center.y};
}

static void AddDune(Mesh& relief, const Ground::Dune& dune)
{
    constexpr float reach = 0.02f;
    constexpr Color lee{0.94f, 0.88f, 0.87f};
    const Mesh grid = MakeGrid(10, 4);
    for (const float side : {-1.0f, 0.0f}) { // each with vertices of its own, so that the crest is sharp
        for (const std::uint32_t index : grid.indices) relief.indices.push_back(relief.vertices.size() + index);
        for (const Vertex& corner : grid.vertices) {
            const float along = 2 * corner.position.x - 1, across = side + corner.position.z;
            const float near = std::max(across - reach, side), far = std::min(across + reach, side + 1);
            const Vector3 normal =
                Cross(PlaceOnDune(dune, along, far) - PlaceOnDune(dune, along, near),
                      PlaceOnDune(dune, along + reach, across) - PlaceOnDune(dune, along - reach, across))
                    .Normalized();
            const float steepness = side < 0 ? 0 : Clamp01(14 * (1 - normal.y));
            relief.vertices.push_back({PlaceOnDune(dune, along, across), normal, Lerp(Color{}, lee, steepness)});
        }
    }
}

Mesh MakeRelief(const Ground& ground)
{
    Mesh relief = MakeReliefFloor(ground);
    for (const Ground::Dune& dune : ground.GetDunes()) AddDune(relief, dune);
    for (const Vertex& vertex : relief.vertices) relief.bounds.Encapsulate(vertex.position);
    return relief;
}
