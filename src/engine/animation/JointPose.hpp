#pragma once
#include "engine/math/Quaternion.hpp"

/// How a joint stands, relative to its place at rest.
struct JointPose {
    Quaternion rotation;
    Vector3 position, scale = Vector3::one;

    /// Start of a weighted sum: `Add` poses with weights that add up to 1, then normalize the rotation.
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
