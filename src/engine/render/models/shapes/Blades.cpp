#include "engine/render/models/FixedRandom.hpp"
#include "engine/render/models/ModelShape.hpp"

namespace {

/// Tuft of grass: three-sided blades that spread from a common foot.
class Blades final : public ModelShape {
public:
    DESCRIBED(Blades);
    int count = 11;
    float radius = 0.2f;  ///< of the foot, metres
    float height = 0.36f; ///< of the longest blade, metres
    float width = 0.07f;  ///< of a blade's foot, metres

    void AddTo(Surface& surface, Detail detail) const override;
    float DistanceTo(Vector3) const override { return INFINITY; } // too fine to darken anything
};
DESCRIBE(Blades) { FIELDS(count, radius, height, width); }

void Blades::AddTo(Surface& surface, Detail) const
{
    surface.isTwoSided = true;
    FixedRandom random;
    for (int i = 0; i < count; ++i) {
        const float angle = float(i) * 2.4f + random.Between(0, 1), reach = radius * random.Between(0.1f, 1);
        const Vector3 outwards{std::cos(angle), 0, std::sin(angle)};
        const Vector3 foot = outwards * reach,
                      tip = outwards * reach * 1.9f + Vector3::up * height * random.Between(0.45f, 1);
        const Vector3 side = Vector3{-outwards.z, 0, outwards.x} * (width / 2);
        const Vector3 normal = Vector3{outwards.x * reach, 1.6f * tip.y, outwards.z * reach}.Normalized();
        const std::uint32_t first = surface.Add(foot - side, normal);
        surface.Add(foot + side, normal);
        surface.Add(tip, normal);
        surface.AddTriangle(first, first + 1, first + 2);
        surface.corners.back().tone = random.Between(0.6f, 1);
    }
}

}
