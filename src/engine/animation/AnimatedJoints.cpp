/*
 * Mixes the poses of clips and writes the result to scene objects, relative to how these stood
 * when they were bound. `Bind` must come first, as it gives out the numbers that `AddToLayer`
 * looks up. Each layer gathers its clips until `LayOver` blends it into the pose, and `Show`
 * applies that pose and clears it for the next round.
 */
#include "engine/animation/AnimatedJoints.hpp"
#include "engine/animation/AnimationClip.hpp"
#include <algorithm>

static SceneObject* FindJoint(const SceneObject& root, const std::string& name)
{
    if (SceneObject* found = root.FindChild(name)) return found;
    for (const auto& child : root.GetChildren())
        if (SceneObject* found = FindJoint(*child, name)) return found;
    return nullptr;
}

std::vector<std::size_t> AnimatedJoints::Bind(const SceneObject& root, const std::vector<std::string>& names)
{
    std::vector<std::size_t> places;
    for (const std::string& name : names) {
        places.push_back(_jointsOfNames.size());
        SceneObject* object = FindJoint(root, name); // a figure need not have every joint of the clips that it shares
        // All names without an object share one entry whose object is null, so every name still
        // gets a number.
        const auto known = std::ranges::find(_joints, object, [](const Joint& joint) { return joint.object.Get(); });
        _jointsOfNames.push_back(std::size_t(known - _joints.begin()));
        if (known != _joints.end()) continue;
        Joint& joint = _joints.emplace_back();
        joint.object = object;
        if (object) joint.rest = {object->GetLocalRotation(), object->GetLocalPosition(), object->GetLocalScale()};
    }
    return places;
}

void AnimatedJoints::AddToLayer(const AnimationClip& clip, const std::vector<std::size_t>& places, double time,
                                float share)
{
    const AnimationClip::Place place = clip.Find(time);
    for (std::size_t i = 0; i < places.size(); ++i) {
        Joint& joint = _joints[_jointsOfNames[places[i]]];
        joint.layer.Mix(clip.GetPose(i, place), share);
        joint.layerShare += share;
    }
}

void AnimatedJoints::LayOver(float weight)
{
    for (Joint& joint : _joints) {
        if (joint.layerShare == 0) continue;
        JointPose mixed = JointPose::Zero();
        // The earlier pose keeps what the layer leaves free: with shares of 0.75 in all and a
        // weight of 0.5, it counts 1 - 0.375 = 0.625.
        mixed.Add(joint.pose, 1 - joint.layerShare * weight);
        mixed.Mix(joint.layer, weight);
        joint.pose = mixed;
        joint.layer = JointPose::Zero();
        joint.layerShare = 0;
    }
}

void AnimatedJoints::Show()
{
    for (Joint& joint : _joints) {
        if (SceneObject* object = joint.object.Get()) {
            // A weighted sum of quaternions is rarely of length 1, so it is normalized before it
            // turns the joint.
            object->SetLocalRotation(joint.rest.rotation * joint.pose.rotation.Normalized());
            object->SetLocalPosition(joint.rest.position + joint.pose.position);
            object->SetLocalScale(joint.rest.scale * joint.pose.scale);
        }
        joint.pose = {};
    }
}
