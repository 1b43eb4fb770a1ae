#include "engine/render/models/FixedRandom.hpp"
#include "engine/render/models/Globe.hpp"
#include "engine/render/models/ModelShape.hpp"

namespace {

/// Ball of leaves: part of a tree's crown, a bush, the green of a flower box. The leaves take the normal of the ball,
/// so that the whole shades like one soft body with a leafy outline.
class Crown final : public ModelShape {
public:
    DESCRIBED(Crown);
    Vector3 radii{0.5f, 0.5f, 0.5f};
    float leafSize = 0.33f; ///< metres
    float density = 250;    ///< leaves for each metre of radius
    float lowest = -0.55f;  ///< no leaves below this height: -1 = the lower end, 1 = the upper

    void AddTo(Surface& surface, Detail detail) const override;
    float DistanceTo(Vector3 point) const override
    {
        const Vector3 core = radii * coreSize;
        const Vector3 inBall{point.x / core.x, point.y / core.y, point.z / core.z};
        return (inBall.Length() - 1) * std::min({core.x, core.y, core.z});
    }

private:
    static constexpr float coreSize = 0.86f; ///< of the dark body under the leaves, as a share of the radii
    void AddCore(Surface& surface, float size) const;
    void AddLeaf(Surface& surface, Vector3 onBall, Vector3 normal, Vector3 tip, float size, float tone) const;
};
DESCRIBE(Crown) { FIELDS(radii, leafSize, density, lowest); }

void Crown::AddTo(Surface& surface, Detail detail) const
{
    const bool isCoarse = detail == Detail::Coarse;
    AddCore(surface, isCoarse ? coreSize * 1.08f : coreSize);

    FixedRandom random;
    const int count = int(density * radii.x);
    for (int i = 0; i < count; ++i) {
        // Evenly spread over the ball: each leaf stands a golden angle further round.
        const float height = 1 - 2 * (float(i) + 0.5f) / float(count), width = std::sqrt(1 - height * height);
        const float angle = float(i) * 2.3999632f + random.Between(-0.3f, 0.3f);
        const Vector3 direction{width * std::cos(angle), height, width * std::sin(angle)};
        const Vector3 place = direction * radii * random.Between(0.88f, 1.08f);
        const Vector3 normal{direction.x / radii.x, (direction.y + 0.25f) / radii.y, direction.z / radii.z};
        const Vector3 tip =
            direction + Vector3{random.Between(-0.6f, 0.6f), random.Between(-0.6f, 0.6f), random.Between(-0.6f, 0.6f)};
        const float size = leafSize * random.Between(0.75f, 1.25f);
        const float tone = Clamp01(0.5f + 0.5f * height + random.Between(-0.25f, 0.25f));
        if (height < lowest || (isCoarse && i % 4 != 0)) continue;
        AddLeaf(surface, place, normal.Normalized(), tip, isCoarse ? size * 1.6f : size, tone);
    }
}

void Crown::AddCore(Surface& surface, float size) const
{
    const Globe& globe = Globe::Get(2);
    for (Vector3 point : globe.points) {
        surface.Add(point * radii * size, {point.x / radii.x, point.y / radii.y, point.z / radii.z});
        Surface::Corner& corner = surface.corners.back();
        corner.tone = 0.22f + 0.22f * point.y;
        corner.brightness = 0.8f;
    }
    for (const auto& [a, b, c] : globe.triangles) surface.AddTriangle(a, b, c);
}

void Crown::AddLeaf(Surface& surface, Vector3 place, Vector3 normal, Vector3 tip, float size, float tone) const
{
    const Vector3 side = Cross(normal, tip).Normalized() * (size * 0.31f);
    const Vector3 along = Cross(side, normal).Normalized() * (size * 0.5f);
    const Vector3 bend = normal * (size * 0.125f);
    const std::uint32_t foot = surface.Add(place - along, normal);
    surface.Add(place + side + bend, normal);
    surface.Add(place + along - bend * 0.4f, normal);
    surface.Add(place - side + bend, normal);
    surface.AddQuad(foot, foot + 1, foot + 2, foot + 3);
    for (std::uint32_t i = 0; i < 4; ++i) {
        Surface::Corner& corner = surface.corners[foot + i];
        corner.tone = tone;
        corner.sway = 1;
        corner.brightness = i == 0 ? 0.9f : 1;
    }
}

}
