/*
 * Estimates how closed in a spot is by looking from it in nine directions and measuring, at four
 * lengths along each, how near the closest shape is. `AddShape` must have gathered all shapes
 * before `At` is asked. `At` first picks the occluders within reach through `FindNear`, sorted by
 * distance, so that `LookAlong` can stop early.
 */
#include "engine/render/models/BakedShade.hpp"
#include "engine/render/models/ModelShape.hpp"

namespace {

/// Where to look, as shares of two tangents and the normal.
constexpr Vector3 lookouts[] = {{0, 0, 1},
                                {0.75f, 0, 0.66f},
                                {-0.75f, 0, 0.66f},
                                {0, 0.75f, 0.66f},
                                {0, -0.75f, 0.66f},
                                {0.62f, 0.62f, 0.48f},
                                {-0.62f, 0.62f, 0.48f},
                                {0.62f, -0.62f, 0.48f},
                                {-0.62f, -0.62f, 0.48f}};
// Must rise, and end with `longest`: `LookAlong` relies on the strength falling from one to the
// next, here from 0.96 to 0.55.
constexpr float lengths[] = {0.07f, 0.18f, 0.4f, 0.8f}; // metres
constexpr float longest = 0.8f;
constexpr float clearShare = 0.55f; // of the length looked: a shape farther away from the end of it blocks nothing
constexpr float farWeakness = 0.45f;
constexpr float lift = 0.012f; // metres, so that a face doesn't darken itself

}

void BakedShade::AddShape(const PlacedShape& placed, const Bounds& bounds)
{
    if (!placed.shape->castsShade) return;
    const Matrix4& pose = placed.place.pose;
    // Measured along one axis, so it holds for all directions only if the pose scales evenly.
    const float scale = pose.TransformDirection(Vector3::up).Length();
    _occluders.push_back({placed.shape, pose.Inverse(), scale, bounds, placed.place.joint});
}

float BakedShade::At(Vector3 position, Vector3 normal, int joint) const
{
    const Vector3 start = position + normal * lift;
    // The farthest end of a look plus its clear distance: with a reach of 1, 0.8 + 0.44 = 1.24 m.
    // Shapes beyond that can't block anything.
    const Nearby near = FindNear(start, joint, longest * _reach * (1 + clearShare));
    // Another axis is taken for steep normals, as the cross product with a parallel one would be
    // zero.
    const Vector3 side = Cross(normal, std::abs(normal.y) > 0.9f ? Vector3::right : Vector3::up).Normalized();
    const Vector3 other = Cross(normal, side);
    float blocked = 0, weight = 0;
    for (Vector3 lookout : lookouts) {
        blocked += LookAlong(side * lookout.x + other * lookout.y + normal * lookout.z, start, near) * lookout.z;
        weight += lookout.z;
    }
    return 1 - Clamp01(blocked / weight);
}

BakedShade::Nearby BakedShade::FindNear(Vector3 point, int joint, float reach) const
{
    Nearby near;
    near.reserve(_occluders.size());
    for (const Occluder& occluder : _occluders) {
        if (occluder.joint != joint) continue;
        const float squared = occluder.SquaredDistanceTo(point);
        if (squared < reach * reach) near.emplace_back(std::sqrt(squared), &occluder);
    }
    std::ranges::sort(near, {}, &Nearby::value_type::first);
    return near;
}

float BakedShade::LookAlong(Vector3 direction, Vector3 start, const Nearby& near) const
{
    float blocked = 0;
    for (float length : lengths) {
        const float strength = 1 - farWeakness * length / longest;
        // Longer looks are weaker still, so none could raise the result.
        if (blocked >= strength) break;
        length *= _reach;
        const Vector3 point = start + direction * length;
        const float clear = length * clearShare;
        // The ground counts as an occluder at y = 0. Below it the distance is negative, which
        // blocks fully.
        float distance = _standsOnGround ? std::min(point.y, clear) : clear;
        for (const auto& [fromStart, occluder] : near) {
            // The difference is the least distance the bounds can have from the point: bounds 1 m
            // from the start are at least 0.6 m from a point 0.4 m along.
            if (fromStart - length >= distance) break; // too far away, like all that follow
            // The cheap test against the bounds comes first. At 0 or below, nothing could block
            // more, and squaring a negative distance would mislead.
            if (distance > 0 && occluder->SquaredDistanceTo(point) < distance * distance)
                distance = std::min(distance, occluder->DistanceTo(point));
        }
        // The strongest block counts, not the sum: at 0.4 m, a shape at half the clear distance
        // gives 0.5 * 0.775 = 0.39.
        blocked = std::max(blocked, (1 - Clamp01(distance / clear)) * strength);
    }
    return blocked;
}

float BakedShade::Occluder::DistanceTo(Vector3 point) const
{
    // Measured in the shape's own space and scaled back: at scale 2, 0.5 there is 1 m in the
    // model.
    return shape->DistanceTo(toShape.TransformPoint(point)) * scale;
}
