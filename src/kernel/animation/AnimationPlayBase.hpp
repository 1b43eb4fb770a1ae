#pragma once
#include "kernel/animation/AnimationEventBar.hpp"
#include "kernel/animation/IPlayableAnimation.hpp"

class AnimationClip;

/// Starts an animation in one of five ways, and raises authored events while it plays. Derived classes choose the
/// animation.
class AnimationPlayBase : public IPlayableAnimation {
public:
    DESCRIBED(AnimationPlayBase);
    enum class AnimationType : int { AnimatorBool, AnimatorInteger, AnimatorTrigger, AnimatorStatePlay, Playables };

    /// Stops the clip, or sets the animator's parameter back to false or 0. An animation that was started by a trigger
    /// or as a state plays on, but raises no more events.
    void Stop() override;
    Event<>& OnEndLoop() { return _animationEvents.OnEndLoop; }

protected:
    /// `key`: name of the parameter or state.
    void Start(Animator& animator, float normalizedTime, const std::string& key, int value, AnimationClip* clip);

    AnimationType _animationType = AnimationType::AnimatorBool;

private:
    AnimationEventBar _animationEvents;
    float _crossFadeNormalizedDuration = 0.1f; ///< seconds, despite the name
    /// Tag of the state that the animator enters once the parameter is set. Events are raised while that state plays.
    std::string _listenTag;
    int _layerID = 0;

    Ref<Animator> _animator;
    std::string _playedKey;
    Ref<AnimationClip> _playedClip;
};
ENUM_NAMES(AnimationPlayBase::AnimationType, AnimatorBool, AnimatorInteger, AnimatorTrigger, AnimatorStatePlay,
           Playables)
