#pragma once
#include "engine/animation/JointPose.hpp"
#include "engine/object/Asset.hpp"

/// How one joint stands at each key time of a clip, relative to its place at rest. Each list has one value for each key
/// time, or a single value for the whole clip. An empty list changes nothing.
struct AnimationTrack {
    std::string joint;             ///< its name, or its path below the animated object: "Hips/Chest"
    std::vector<Vector3> rotation; ///< degrees; from key to key, the joint turns the shorter way round
    std::vector<Vector3> position; ///< metres
    std::vector<Vector3> scale;
    DESCRIBED(AnimationTrack);
};

/// A moment at which a clip calls an operation, on all components of the animated object that have it.
struct AnimationMoment {
    float time = 0; ///< seconds, less than the clip's length
    std::string call;
    Argument arg;
    DESCRIBED(AnimationMoment);
};

/// A movement of a figure or machine: key poses with smooth changes between them, and calls at certain moments.
class AnimationClip final : public Asset {
public:
    static constexpr float frameRate = 30; ///< for code that counts a clip's time in frames
    DESCRIBED(AnimationClip);

    float length = 1; ///< seconds
    bool isLooping = false;
    std::vector<float> times{0}; ///< when each key pose is reached: seconds, rising from 0
    std::vector<AnimationTrack> tracks;
    Ref<AnimationClip> stance; ///< a clip whose first pose holds for all joints that this clip does not name
    std::vector<AnimationMoment> moments;

    /// Checks the members above, and prepares the clip for playing. A graph calls this for all its clips.
    void Prepare();
    /// Names or paths of the joints that it poses.
    const std::vector<std::string>& GetJoints() const { return _joints; }

    /// A moment between two keys: the index of the earlier key, and how much the pose and the slope (change per second)
    /// of each key count.
    struct Place {
        std::size_t key;
        float share, slopeShare, nextShare, nextSlopeShare;
    };
    /// `time`: a share of the length. Past the end, a looping clip starts over, and any other stays in its last pose.
    Place Find(double time) const;
    /// `joint`: index in `GetJoints`.
    JointPose GetPose(std::size_t joint, const Place& place) const;

private:
    struct Key {
        JointPose pose;
        JointPose slope = JointPose::Zero(); ///< change per second
    };
    void OnAfterRead() const { Check(); }
    void Check() const;
    void Smooth(Key* keys) const;

    std::vector<std::string> _joints;
    /// The moments in `times`, and the clip's end. There a looping clip is back in its first pose.
    std::vector<float> _times;
    std::vector<Key> _keys; ///< all keys of the first joint, then all of the next
};
