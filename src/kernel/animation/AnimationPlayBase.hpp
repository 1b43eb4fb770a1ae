#pragma once
#include "kernel/animation/AnimationEventBar.hpp"
#include "kernel/animation/IPlayableAnimation.hpp"

class AnimationClip;

/// The five ways to start an animation, and the bar that watches it. The kinds say which animation it is.
class AnimationPlayBase : public IPlayableAnimation {
public:
    DESCRIBED(AnimationPlayBase);
    enum class AnimationType : int { AnimatorBool, AnimatorInteger, AnimatorTrigger, AnimatorStatePlay, Playables };

    /// Takes back the bool, the integer or the clip; triggers and states are left as they are.
    void Stop() override;
    Event<>& OnEndLoop() { return _animationEvents.OnEndLoop; }

protected:
    /// `key`: of the parameter or state.
    void Start(Animator& animator, float normalizedTime, const std::string& key, int value, AnimationClip* clip);

    AnimationType _animationType = AnimationType::AnimatorBool;

private:
    AnimationEventBar _animationEvents;
    float _crossFadeNormalizedDuration = 0.1f; ///< seconds
    std::string _listenTag;                    ///< of the state that a parameter leads to
    int _layerID = 0;

    Ref<Animator> _animator;
    std::string _playedKey;
    Ref<AnimationClip> _playedClip;
};
ENUM_NAMES(AnimationPlayBase::AnimationType, AnimatorBool, AnimatorInteger, AnimatorTrigger, AnimatorStatePlay,
           Playables)
