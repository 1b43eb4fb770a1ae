#pragma once
#include "engine/animation/AnimatedJoints.hpp"
#include "engine/object/Component.hpp"
#include <map>

class AnimatorGraph;
class StateBehaviour;
class Visual;
struct AnimationMoment;
struct AnimatorState;

/// Brings a figure or machine to life: plays the states of a graph and poses the joints below its object. Out of the
/// camera's view, the joints stand still, but the states go on, because game logic depends on them.
class Animator final : public Component {
public:
    DESCRIBED(Animator);

    /// Starts the graph from its first states, with all parameters at their start values.
    void SetGraph(AnimatorGraph* graph);
    Ref<AnimatorGraph> GetGraph() const { return _graph; }

    // Parameters. A parameter that the graph lacks reads as 0, and is logged once.
    void SetBool(std::string_view parameter, bool value) { SetFloat(parameter, value); }
    void SetInt(std::string_view parameter, int value) { SetFloat(parameter, float(value)); }
    void SetFloat(std::string_view parameter, float value);
    /// Call this in each frame: the parameter then reaches the value in about `smoothTime` seconds.
    void SetFloat(std::string_view parameter, float value, float smoothTime);
    /// Stays set until a transition uses it up.
    void SetTrigger(std::string_view parameter) { SetFloat(parameter, 1); }
    void ResetTrigger(std::string_view parameter) { SetFloat(parameter, 0); }
    bool GetBool(std::string_view parameter) const { return GetFloat(parameter) != 0; }
    int GetInt(std::string_view parameter) const { return int(GetFloat(parameter)); }
    float GetFloat(std::string_view parameter) const;

    // States. Without a layer, the first layer that has the state plays it. A state that is already playing does not
    // start over, unless `start` is given.
    static constexpr int anyLayer = -1;
    /// Changes to the state without a fade. `start`: a share of its length.
    void Play(std::string_view state, int layer = anyLayer, std::optional<float> start = {});
    /// Fades to the state. `start`: seconds into the state; with -2, the state first stands still in its first pose for
    /// two seconds.
    void CrossFade(std::string_view state, float seconds, int layer = anyLayer, std::optional<float> start = {});
    /// Fades to the state. `share`: how long the fade takes, as a share of the present state's length.
    void CrossFadeByShare(std::string_view state, float share, int layer = anyLayer);
    void SetLayerWeight(int layer, float weight);

    struct StateInfo {
        std::string_view name, tag; ///< empty when the animator has no such layer
        float length = 0;           ///< seconds
        float time = 0;             ///< as a share of the length; grows past 1 in loops and after the end
    };
    StateInfo GetCurrentState(int layer = 0) const;
    /// The state to which the layer is fading; empty while it does not fade.
    StateInfo GetNextState(int layer = 0) const;
    bool IsInTransition(int layer = 0) const;
    /// The clip that the current state plays. If the state mixes two clips, the one that counts more. None when the
    /// state has no clip.
    const AnimationClip* GetCurrentClip(int layer = 0) const;

    // Plays a single clip, also one that the graph lacks. The clip covers all layers, whose states go on unseen.
    void PlayClip(AnimationClip& clip);
    void StopClip() { _clip = nullptr; }
    Ref<const AnimationClip> GetPlayedClip() const { return _clip; }
    float GetClipTime() const { return float(_clipTime); } ///< seconds; grows past the clip's length
    /// Shows the pose that the clip has at this time. Also works while the animator is switched off.
    void ShowPose(AnimationClip& clip, float seconds);

    /// Raised when the joints have been posed anew. Now other code may turn a joint, such as the head.
    Event<> onPosed;
    /// Calls an operation on all components of this object that have it, as an `AnimationMoment` does.
    void Call(std::string_view name, const Argument& argument = {});

    /// Moves the animation on by so many extra seconds. With 0 seconds, only shows the states and parameters that were
    /// set since the last frame.
    void Update(float seconds);

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    struct Parameter {
        float value;
        float velocity = 0; ///< change per second; only used by the `SetFloat` with a `smoothTime`
    };
    /// A state that is fading in, or has faded in.
    struct Playing {
        const AnimatorState* state;
        double time = 0; ///< share of its length
        float share = 1; ///< how far it has faded in
        float fade = 0;  ///< seconds
        int visit = 0;   ///< the `number` of its `Visit`; 0 = it has none yet
    };
    struct Layer {
        float weight;
        /// First the current state, then each state entered since. A later one fades in over the earlier ones.
        std::vector<Playing> playing;
    };
    /// One stay in a state that has behaviours, from entering to leaving it.
    struct Visit {
        int number;
        const AnimatorState* state;
        StateInfo info;
    };
    /// What a state plays now: one clip, or a mix of two neighbouring ones.
    struct Mix {
        std::size_t clip = 0;
        float nextShare = 0;
        float length = 1; ///< seconds
    };

    // Scenes and behaviour trees can only pass a std::string.
    void SetTriggerByText(const std::string& parameter) { SetTrigger(parameter); }
    void ResetTriggerByText(const std::string& parameter) { ResetTrigger(parameter); }

    void Prepare() const;
    Parameter* FindParameter(std::string_view name) const;
    const Layer* GetLayer(int layer) const;
    Mix GetMix(const AnimatorState& state) const;
    const AnimationClip* GetMainClip(const AnimatorState& state) const;
    StateInfo GetInfo(const Playing& playing) const;

    Playing* Enter(std::string_view state, int layer, float fade, bool anew);
    static Playing& Enter(Layer& layer, const AnimatorState& state, float fade);
    void OnAnimations();
    void Advance(Layer& layer, float seconds);
    void TakeTransition(std::size_t layer);
    void CollectMoments(const AnimationClip* clip, double from, double to);
    void TellBehaviours();
    void Tell(const Visit& visit, void (StateBehaviour::*notice)(Animator&, const StateInfo&));
    void Bind();
    void LayClipOver(AnimationClip& clip, double seconds);
    bool IsSeen() const;
    void OnSeen(bool isSeen);
    void Pose();

    Ref<AnimatorGraph> _graph;

    mutable std::vector<Parameter> _parameters; ///< in the graph's order; filled at first use, and so is `_layers`
    mutable std::vector<Layer> _layers;
    std::vector<const AnimationMoment*> _reached; ///< moments that the clips have passed in this frame
    Ref<AnimationClip> _clip;
    double _clipTime = 0;
    std::vector<Visit> _visits;
    int _visitCount = 0;
    /// This animator's own copies of the behaviours in its graph.
    std::map<const AnimatorState*, std::vector<std::shared_ptr<StateBehaviour>>> _behaviours;
    bool _isBound = false;
    AnimatedJoints _joints;
    /// For each clip that `PlayClip` or `ShowPose` has shown, the numbers of its joints in `_joints`.
    std::map<const AnimationClip*, std::vector<std::size_t>> _jointsOfClips;
    std::vector<Ref<Visual>> _visuals; ///< the joints are only posed while one of these is in view
};
