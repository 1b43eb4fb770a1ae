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
    float value = 0; ///< at the start; for a bool 1 is true
    DESCRIBED(AnimatorParameter);
};
ENUM_NAMES(AnimatorParameter::Kind, Float, Int, Bool, Trigger)

/// With only its parameter named, it holds while a bool or trigger is set; with the test Equals, while it is not.
struct AnimatorCondition {
    enum class Test { Above, Below, Equals, Differs };
    std::string parameter;
    Test test = Test::Above;
    float value = 0;
    DESCRIBED(AnimatorCondition);

    int parameterIndex = -1; ///< found by `AnimatorGraph::Prepare`
};
ENUM_NAMES(AnimatorCondition::Test, Above, Below, Equals, Differs)

/// A way to another state of the same layer. It is taken as soon as all conditions hold, and uses up their triggers.
struct AnimatorTransition {
    std::string to;
    std::vector<AnimatorCondition> conditions;
    float after = 0;    ///< earliest moment, as a share of the state's length; 1 = once it has played to its end
    float fade = 0.15f; ///< seconds
    DESCRIBED(AnimatorTransition);

    int toIndex = -1; ///< found by `AnimatorGraph::Prepare`
};

/// What a figure does: a clip, or neighbouring clips mixed by a parameter, such as standing, walking and running by
/// speed.
struct AnimatorState {
    std::string name, tag;
    std::vector<Ref<AnimationClip>> clips; ///< none = the layers below show
    std::string mixedBy;                   ///< parameter, needed for several clips
    std::vector<float> mixedAt;            ///< its value at which each clip plays alone, rising
    std::vector<AnimatorTransition> transitions;
    std::vector<std::shared_ptr<StateBehaviour>> behaviours;
    DESCRIBED(AnimatorState);

    // Found by `AnimatorGraph::Prepare`
    int mixedByIndex = -1;
    std::vector<std::vector<std::size_t>> jointsOfClips; ///< places in the graph's list of joints
};

/// Plays one of its states at a time, and poses the joints that the state's clips name, over the layers before it.
struct AnimatorLayer {
    std::string name;
    float weight = 1;
    std::vector<AnimatorState> states; ///< starts in the first
    std::vector<AnimatorTransition> fromAnyState;
    DESCRIBED(AnimatorLayer);

    int FindState(std::string_view stateName) const; ///< -1 when there is none
};

/// What an animator can do and how it gets from one thing to the next.
class AnimatorGraph final : public Asset {
public:
    DESCRIBED(AnimatorGraph);
    std::vector<AnimatorParameter> parameters;
    std::vector<AnimatorLayer> layers;

    /// Links the names and checks them; the engine does it for all graphs that it reads.
    void Prepare();
    int FindParameter(std::string_view parameterName) const; ///< -1 when there is none
    /// A clip of any state; none when there is no clip of that name.
    const AnimationClip* FindClip(std::string_view clipName) const;
    /// Names or paths of all joints that its clips pose.
    const std::vector<std::string>& GetJoints() const { return _joints; }
    /// Warns of a state or parameter that somebody asked for in vain, once for each.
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
