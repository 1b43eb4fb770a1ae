#include "engine/render/models/BakedShade.hpp"
#include "engine/render/models/Shape.hpp"

void BakedShade::AddShape(const PlacedShape& placed, const Bounds& bounds)
{
    if (!placed.shape->castsShade) return;
    const Matrix4& pose = placed.place.pose;
    _occluders.push_back(
        {placed.shape, pose.Inverse(), pose.TransformDirection(Vector3::up).Length(), bounds, placed.place.joint});
}

float BakedShade::At(Vector3 position, Vector3 normal, int joint) const
{
    // Where to look, as shares of two tangents and the normal.
    static constexpr Vector3 fan[] = {{0, 0, 1},
                                      {0.75f, 0, 0.66f},
                                      {-0.75f, 0, 0.66f},
                                      {0, 0.75f, 0.66f},
                                      {0, -0.75f, 0.66f},
                                      {0.62f, 0.62f, 0.48f},
                                      {-0.62f, 0.62f, 0.48f},
                                      {0.62f, -0.62f, 0.48f},
                                      {-0.62f, -0.62f, 0.48f}};
    static constexpr float lengths[] = {0.07f, 0.18f, 0.4f, 0.8f}; // metres
    static constexpr float lift = 0.012f;                          // metres, so that a face doesn't darken itself

    const float longest = lengths[3] * _reach;
    const Vector3 start = position + normal * lift;
    std::vector<const Occluder*> near;
    for (const Occluder& occluder : _occluders)
        if (occluder.joint == joint && Distance(occluder.bounds.ClosestPoint(start), start) < longest * 1.55f)
            near.push_back(&occluder);

    const Vector3 side = Cross(normal, std::abs(normal.y) > 0.9f ? Vector3::right : Vector3::up).Normalized();
    const Vector3 other = Cross(normal, side);
    float blocked = 0, weight = 0;
    for (Vector3 share : fan) {
        const Vector3 direction = side * share.x + other * share.y + normal * share.z;
        float most = 0;
        for (float length : lengths) {
            length *= _reach;
            const float clear = length * 0.55f; // a shape farther away than this blocks nothing
            const Vector3 point = start + direction * length;
            float distance = _standsOnGround ? std::min(point.y, clear) : clear;
            for (const Occluder* occluder : near)
                if (Distance(occluder->bounds.ClosestPoint(point), point) < distance)
                    distance = std::min(distance, occluder->shape->DistanceTo(occluder->toShape.TransformPoint(point)) *
                                                      occluder->scale);
            most = std::max(most, (1 - Clamp01(distance / clear)) * (1 - 0.45f * length / longest));
        }
        blocked += most * share.z;
        weight += share.z;
    }
    return 1 - Clamp01(blocked / weight);
}
