#pragma once
#include "engine/animation/JointPose.hpp"
#include "engine/object/Asset.hpp"

/// How one joint stands at each key time of a clip, relative to its place at rest. A list with one value holds for the
/// whole clip; an empty one changes nothing.
struct AnimationTrack {
    std::string joint;             ///< its name, or its path below the animated object: "Hips/Chest"
    std::vector<Vector3> rotation; ///< degrees; from key to key it turns the shorter way round
    std::vector<Vector3> position; ///< metres
    std::vector<Vector3> scale;
    DESCRIBED(AnimationTrack);
};

/// Calls an operation on those components of the animated object that have it.
struct AnimationMoment {
    float time = 0; ///< seconds, less than the clip's length
    std::string call;
    Argument arg;
    DESCRIBED(AnimationMoment);
};

/// A movement of a figure or machine: a table of key poses, smoothly joined, and what happens at which moment.
class AnimationClip final : public Asset {
public:
    static constexpr float frameRate = 30; ///< for those who count a clip's time in frames
    DESCRIBED(AnimationClip);

    float length = 1; ///< seconds
    bool isLooping = false;
    std::vector<float> times{0}; ///< of the key poses: seconds, rising from 0
    std::vector<AnimationTrack> tracks;
    Ref<AnimationClip> stance; ///< its first pose holds the joints that this clip does not name
    std::vector<AnimationMoment> moments;

    /// Checks the tables and makes them ready. Graphs do it for their clips.
    void Prepare();
    /// Names or paths of the joints that it poses.
    const std::vector<std::string>& GetJoints() const { return _joints; }

    /// A moment between two key poses, as their shares.
    struct Place {
        std::size_t key;
        float share, slopeShare, nextShare, nextSlopeShare;
    };
    /// The time is a share of the length; it goes round, or stays at the ends.
    Place Find(double time) const;
    /// The joint's number counts in `GetJoints`.
    JointPose GetPose(std::size_t joint, const Place& place) const;

private:
    struct Key {
        JointPose pose;
        JointPose slope = JointPose::Zero(); ///< change a second
    };
    void OnAfterRead() const { Check(); }
    void Check() const;
    void Smooth(Key* keys) const;

    std::vector<std::string> _joints;
    std::vector<float> _times; ///< with one at the end, where a looping clip is back at its first pose
    std::vector<Key> _keys;    ///< those of the first joint, then those of the next
};
