#pragma once
#include "engine/math/Quaternion.hpp"

/// How a joint stands, relative to its place at rest.
struct JointPose {
    Quaternion rotation;
    Vector3 position, scale = Vector3::one;

    /// To mix several poses, start with this one. `Add` each pose with its weight; all weights add up to 1. Then
    /// normalize the rotation.
    static constexpr JointPose Zero() { return {{0, 0, 0, 0}, {}, {}}; }
    constexpr void Add(const JointPose& other, float weight) { Add(other, weight, weight); }
    /// Like `Add`, but the rotation goes the shorter way round from this pose to `other`.
    constexpr void Mix(const JointPose& other, float weight)
    {
        Add(other, weight, Dot(rotation, other.rotation) < 0 ? -weight : weight);
    }

private:
    constexpr void Add(const JointPose& other, float weight, float rotationWeight)
    {
        rotation.x += other.rotation.x * rotationWeight;
        rotation.y += other.rotation.y * rotationWeight;
        rotation.z += other.rotation.z * rotationWeight;
        rotation.w += other.rotation.w * rotationWeight;
        position += other.position * weight;
        scale += other.scale * weight;
    }
};
