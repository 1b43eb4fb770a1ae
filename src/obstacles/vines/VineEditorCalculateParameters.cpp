/*
 * Walks a grid over the ground's box, keeps the points that lie on the ground, and gives each a
 * model, a turn and a size from a fixed random sequence. Vines get consecutive ids in walking
 * order, and the id also picks the vine's offset. The total health is then split evenly among
 * them.
 */
#include "obstacles/vines/VineEditorCalculateParameters.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/render/models/FixedRandom.hpp"
#include "engine/render/models/Model.hpp"
#include "navigation/PointOnMeshChecker.hpp"
#include "obstacles/vines/VineDrawMesh.hpp"

auto VineEditorCalculateParameters::CalculateOutputParameters(const InputParameters& input) -> OutputParameters
{
    constexpr float probeHeight = 5; // metres
    // A quotient of 9.9999 would otherwise be cut to 9 instead of 10.
    constexpr float slack = 1e-3f;   // so that rounding never costs the row on the far edge
    const SceneObject& ground = input.meshCollider.Owner();
    const Bounds& bounds = input.meshFilter.GetBounds();
    const Vector3 size = bounds.Size() * ground.GetScale();
    // The lowest corner of the box. The ground's scale is taken into account, but not its
    // rotation.
    const Vector3 corner = ground.ToWorld(bounds.center) - size / 2;
    // These count gaps, not points, hence the `<=` in the loops: 4 metres at a distance of 1 give
    // 4 gaps and 5 columns.
    const int columns = int(size.x / input.placeDistance + slack), rows = int(size.z / input.placeDistance + slack);

    const auto isOnGround = [&](Vector3 place) {
        return PointOnMeshChecker::IsPointOnMesh(place + Vector3::up * probeHeight, input.meshCollider, probeHeight);
    };

    FixedRandom random;
    std::vector<VineData> vines;
    for (int column = 0; column <= columns; ++column)
        for (int row = 0; row <= rows; ++row) {
            const Vector3 point = corner + Vector3{float(column), 0, float(row)} * input.placeDistance;
            if (!isOnGround(point)) continue;
            const std::size_t id = vines.size();
            Vector3 offset = id < input.cacheDistortion.size() ? input.cacheDistortion[id] : Vector3{};
            if (!isOnGround(point + offset)) offset = {}; // nor may one that strays be missing
            // The initialisers run in this order, so model, turn and size each take their place in
            // the random sequence. Reordering the draws would change the look of the vines.
            vines.push_back({.id = int(id),
                             .idMesh = input.vineDrawMesh.GetRandomIdMesh(random),
                             .position = point + offset,
                             .distortion = offset,
                             .eulerAngles = {0, random.Between(input.randomRotation.x, input.randomRotation.y), 0},
                             .scale = Vector3::one * random.Between(input.randomScale.x, input.randomScale.y)});
        }

    const int count = int(vines.size());
    // A total of 100 on 30 vines gives 3 each, and a total of 10 gives 1 instead of 0. The inner
    // limit avoids dividing by zero when no point lies on the ground.
    const int healthPerVine = std::max(input.totalHealth / std::max(count, 1), 1); // one without any would be burnt
    for (VineData& vine : vines) vine.health = healthPerVine;
    return {count, input.totalHealth, healthPerVine, std::move(vines)};
}
