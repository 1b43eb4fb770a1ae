/*
 * Shapes a ball, an egg or a stone from a shared globe. `OnAfterRead` must run first: it limits
 * the radii, by which the other methods divide, and draws the planes that cut a stone. `AddTo` and
 * `DistanceTo` apply these planes in the space of a unit ball and scale afterwards, so the cuts
 * stretch with the radii.
 */
#include "engine/math/Plane.hpp"
#include "engine/render/models/FixedRandom.hpp"
#include "engine/render/models/Globe.hpp"
#include "engine/render/models/ModelShape.hpp"

namespace {

/// Ball or egg; cut by random planes it becomes a stone.
class Ball final : public ModelShape {
public:
    DESCRIBED(Ball);
    Vector3 radii{0.5f, 0.5f, 0.5f};
    float roughness = 0; ///< 0 = round, 0.5 = a stone
    int seed = 0;        ///< of the stone's form

    void OnAfterRead();
    void AddTo(Surface& surface, Detail detail) const override;
    float DistanceTo(Vector3 point) const override;

private:
    std::vector<Plane> _cuts; ///< in the space of a ball of radius 1
};
DESCRIBE(Ball) { FIELDS(radii, roughness, seed); }

void Ball::OnAfterRead()
{
    constexpr float flattest = 0.001f; // metres
    radii = Max(radii, Vector3::one * flattest);
    // Reading again must replace the cuts, not add to them.
    _cuts.clear();
    if (roughness == 0) return;
    FixedRandom random(seed);
    for (int i = 0; i < 11; ++i) {
        // An even height and an even angle spread directions evenly over a sphere. The order of
        // draws decides the form, so a further draw up here would change the stones that exist.
        const float height = random.Between(-1, 1), angle = random.Between(0, 2 * std::numbers::pi_v<float>);
        const float width = std::sqrt(1 - height * height);
        // A roughness of 0.5 puts the planes 0.5 to 0.825 from the centre.
        const float distance = random.Between(1 - roughness, 1 - 0.35f * roughness);
        _cuts.push_back({{width * std::cos(angle), height, width * std::sin(angle)}, -distance});
    }
    // One more cut, almost level, flattens the top.
    const Vector3 nearlyUp{random.Between(-0.15f, 0.15f), 1, random.Between(-0.15f, 0.15f)};
    _cuts.push_back({nearlyUp.Normalized(), -random.Between(0.6f, 0.8f)});
}

void Ball::AddTo(Surface& surface, Detail detail) const
{
    const float largest = std::max({radii.x, radii.y, radii.z});
    const float large = _cuts.empty() ? 2 : 0.45f;
    // Stones become finest above 0.45 m, smooth balls above 2 m: with a largest radius of 0.5 m, a
    // stone gets 3 and a ball 2.
    const int fineness = largest < 0.12f ? 1 : largest > large ? 3 : 2;
    const Globe& globe = Globe::Get(detail == Detail::Full ? fineness : fineness - 1);
    for (Vector3 point : globe.points) {
        // Dividing by the radii, where positions are multiplied, keeps normals upright on a
        // stretched ball.
        const Vector3 normal{point.x / radii.x, point.y / radii.y, point.z / radii.z};
        // Moves a point that lies beyond a plane straight back onto it.
        for (const Plane& cut : _cuts) point -= cut.normal * std::max(0.0f, cut.DistanceTo(point));
        surface.Add(point * radii, _cuts.empty() ? normal : Vector3{});
    }
    for (const auto& [a, b, c] : globe.triangles) {
        // The globe's indices are used unchanged, so the surface must come in empty, as `MakePart`
        // passes it.
        surface.AddTriangle(a, b, c);
        if (_cuts.empty()) continue;
        const Vector3 at = surface.corners[a].position;
        const Vector3 face = Cross(surface.corners[b].position - at, surface.corners[c].position - at);
        // The globe's triangles have no fixed direction, so the normal is turned away from the
        // centre. Its length grows with the area, which gives large faces more weight in the sum.
        const Vector3 normal = Dot(face, at) < 0 ? -face : face;
        for (int corner : {a, b, c}) surface.corners[corner].normal += normal;
    }
}

float Ball::DistanceTo(Vector3 point) const
{
    const Vector3 inBall{point.x / radii.x, point.y / radii.y, point.z / radii.z};
    float distance = inBall.Length() - 1;
    for (const Plane& cut : _cuts) distance = std::max(distance, cut.DistanceTo(inBall));
    // Exact outside a round ball, otherwise cautious: with radii 1, 0.5 and 0.5, the point (2, 0,
    // 0) gives 0.5 though the surface is 1 m away.
    return distance * std::min({radii.x, radii.y, radii.z});
}

}
