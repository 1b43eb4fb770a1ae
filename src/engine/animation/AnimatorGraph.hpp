#pragma once
#include "engine/object/Asset.hpp"
#include <set>

class AnimationClip;
class StateBehaviour;

/// A value through which the game steers an animator.
struct AnimatorParameter {
    enum class Kind { Float, Int, Bool, Trigger };
    std::string name;
    Kind kind = Kind::Float;
    float value = 0; ///< the value at the start; for a bool, 1 is true
    DESCRIBED(AnimatorParameter);
};
ENUM_NAMES(AnimatorParameter::Kind, Float, Int, Bool, Trigger)

/// Compares a parameter with a value. A bool or trigger counts as 1 when it is set, and as 0 when it is not. So the
/// default, `Above` 0, asks whether it is set.
struct AnimatorCondition {
    enum class Test { Above, Below, Equals, Differs };
    std::string parameter;
    Test test = Test::Above;
    float value = 0;
    DESCRIBED(AnimatorCondition);

    int parameterIndex = -1; ///< set by `AnimatorGraph::Prepare`
};
ENUM_NAMES(AnimatorCondition::Test, Above, Below, Equals, Differs)

/// Leads to another state of the same layer as soon as all conditions hold, and resets their triggers.
struct AnimatorTransition {
    std::string to;
    std::vector<AnimatorCondition> conditions;
    float after = 0;    ///< waits until this share of the state's length has played; 1 = until its end
    float fade = 0.15f; ///< seconds
    DESCRIBED(AnimatorTransition);

    int toIndex = -1; ///< set by `AnimatorGraph::Prepare`
};

/// Something that a figure does. It plays one clip, or mixes several by a parameter: standing, walking and running by
/// the speed, for example.
struct AnimatorState {
    std::string name, tag;
    std::vector<Ref<AnimationClip>> clips; ///< none = the earlier layers pose the joints
    std::string mixedBy;                   ///< name of the parameter by which several clips are mixed
    std::vector<float> mixedAt;            ///< the parameter's value at which each clip plays alone, lowest first
    std::vector<AnimatorTransition> transitions;
    std::vector<std::shared_ptr<StateBehaviour>> behaviours;
    DESCRIBED(AnimatorState);

    // Set by `AnimatorGraph::Prepare`
    int mixedByIndex = -1;
    /// For each clip, the indices of its joints in `AnimatorGraph::GetJoints`.
    std::vector<std::vector<std::size_t>> jointsOfClips;
};

/// Plays one of its states at a time. Its pose covers that of the earlier layers, but only on joints that the state's
/// clips name.
struct AnimatorLayer {
    std::string name;
    float weight = 1;
    std::vector<AnimatorState> states; ///< the layer starts in the first one
    std::vector<AnimatorTransition> fromAnyState;
    DESCRIBED(AnimatorLayer);

    int FindState(std::string_view stateName) const; ///< -1 when there is none
};

/// The states that an animator can play, and the transitions between them.
class AnimatorGraph final : public Asset {
public:
    DESCRIBED(AnimatorGraph);
    std::vector<AnimatorParameter> parameters;
    std::vector<AnimatorLayer> layers;
    /// What it moves wanders about: it is posed out of view, too, as nobody could tell where it would come into view.
    bool wanders = false;

    /// Looks up the states and parameters that are given by name, and prepares the clips. Throws when a name is
    /// unknown. The engine calls this for all graphs that it reads.
    void Prepare();
    int FindParameter(std::string_view parameterName) const; ///< -1 when there is none
    /// A clip of any state; none when there is no clip of that name.
    const AnimationClip* FindClip(std::string_view clipName) const;
    /// Names or paths of all joints that its clips pose.
    const std::vector<std::string>& GetJoints() const { return _joints; }
    /// Logs, once for each name, that the graph lacks a state or parameter that `asker` wanted.
    void ReportMissing(std::string_view missing, const Object& asker);

protected:
    void OnEnabled() override { Prepare(); }

private:
    void OnAfterRead() { LinkNames(); }
    void LinkNames();
    void LinkNames(std::vector<AnimatorTransition>& transitions, const AnimatorLayer& layer) const;
    void LinkClips(AnimatorState& state);
    int NeedParameter(const std::string& parameterName) const;

    std::vector<std::string> _joints;
    std::set<std::string, std::less<>> _reported;
};
