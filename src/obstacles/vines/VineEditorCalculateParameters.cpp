#include "obstacles/vines/VineEditorCalculateParameters.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/render/models/FixedRandom.hpp"
#include "engine/render/models/Model.hpp"
#include "navigation/PointOnMeshChecker.hpp"
#include "obstacles/vines/VineDrawMesh.hpp"

auto VineEditorCalculateParameters::CalculateOutputParameters(const InputParameters& input) -> OutputParameters
{
    constexpr float probeHeight = 5; // metres
    constexpr float slack = 1e-3f;   // so that rounding never costs the row on the far edge
    const SceneObject& ground = input.meshCollider.Owner();
    const Bounds& bounds = input.meshFilter.GetBounds();
    const Vector3 size = bounds.Size() * ground.GetScale();
    const Vector3 corner = ground.ToWorld(bounds.center) - size / 2;
    const int columns = int(size.x / input.placeDistance + slack), rows = int(size.z / input.placeDistance + slack);

    FixedRandom random;
    std::vector<VineData> vines;
    for (int column = 0; column <= columns; ++column)
        for (int row = 0; row <= rows; ++row) {
            const std::size_t id = vines.size();
            const Vector3 offset = id < input.cacheDistortion.size() ? input.cacheDistortion[id] : Vector3{};
            const Vector3 place = corner + Vector3{float(column), 0, float(row)} * input.placeDistance + offset;
            if (!PointOnMeshChecker::IsPointOnMesh(place + Vector3::up * probeHeight, input.meshCollider, probeHeight))
                continue;
            vines.push_back({.id = int(id),
                             .idMesh = input.vineDrawMesh.GetRandomIdMesh(random),
                             .position = place,
                             .distortion = offset,
                             .eulerAngles = {0, random.Between(input.randomRotation.x, input.randomRotation.y), 0},
                             .scale = Vector3::one * random.Between(input.randomScale.x, input.randomScale.y)});
        }

    const int count = int(vines.size());
    const int healthPerVine = input.totalHealth / std::max(count, 1);
    for (VineData& vine : vines) vine.health = healthPerVine;
    return {count, input.totalHealth, healthPerVine, std::move(vines)};
}
