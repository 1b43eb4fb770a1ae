#pragma once
#include "engine/animation/JointPose.hpp"
#include "engine/object/SceneObject.hpp"

class AnimationClip;

/// The joints of one animated object. In each frame, clips are mixed into layers, the layers are laid over each other,
/// and the joints take the resulting pose.
class AnimatedJoints {
public:
    /// Finds joints below the object by name or path, and returns a number for each name, to be used in `AddToLayer`.
    /// When a joint is found for the first time, its present pose becomes its pose at rest.
    std::vector<std::size_t> Bind(const SceneObject& root, const std::vector<std::string>& names);

    /// Mixes a clip into the present layer. Call this for each clip of the layer, then `LayOver`, which ends the layer.
    /// `places`: the numbers that `Bind` returned for the clip's joints. `time`: 0 = the clip's start, 1 = its end.
    /// `share`: how much the clip counts in the mix; all shares in a layer add up to at most 1.
    void AddToLayer(const AnimationClip& clip, const std::vector<std::size_t>& places, double time, float share);
    void LayOver(float weight);
    void Show();

private:
    struct Joint {
        Ref<SceneObject> object;
        JointPose rest;
        JointPose pose;
        JointPose layer = JointPose::Zero();
        float layerShare = 0; ///< sum of the shares of all clips that are mixed in `layer`
    };
    std::vector<Joint> _joints;
    /// For each number from `Bind`, the index in `_joints`. Two names may mean one joint.
    std::vector<std::size_t> _jointsOfNames;
};
