#pragma once
#include "engine/animation/JointPose.hpp"
#include "engine/object/SceneObject.hpp"

class AnimationClip;

/// The joints of one animated object. Each frame clips are mixed into layers, layers laid over each other, and the
/// result is shown.
class AnimatedJoints {
public:
    /// Finds joints below the object by name or path, and returns the number of each name: they count on from earlier
    /// calls. Where a new joint stands now is its place at rest.
    std::vector<std::size_t> Bind(const SceneObject& root, const std::vector<std::string>& names);

    /// `places`: what `Bind` has returned for the joints of the clip. The shares of a layer make up at most 1.
    void AddToLayer(const AnimationClip& clip, const std::vector<std::size_t>& places, double time, float share);
    void LayOver(float weight);
    void Show();

private:
    struct Joint {
        Ref<SceneObject> object;
        JointPose rest;
        JointPose pose;
        JointPose layer = JointPose::Zero();
        float layerShare = 0; ///< how much of `pose` the layer covers
    };
    std::vector<Joint> _joints;
    std::vector<std::size_t> _jointsOfNames; ///< a joint may have several, such as "Chest" and "Hips/Chest"
};
