/*
 * Starts an animation in the way that `_animationType` selects, and lets the event bar watch it.
 * States and clips are watched directly; after a parameter has been set, the state that follows is
 * recognised by its tag. `Start` remembers the animator, key and clip because `Stop` needs them to
 * undo the start.
 */
#include "kernel/animation/AnimationPlayBase.hpp"
#include "engine/animation/AnimationClip.hpp"
#include "engine/animation/Animator.hpp"

DESCRIBE(AnimationPlayBase)
{
    FIELDS(_animationType, _animationEvents, _crossFadeNormalizedDuration, _listenTag, _layerID);
}

void AnimationPlayBase::Start(Animator& animator, float normalizedTime, const std::string& key, int value,
                              AnimationClip* clip)
{
    _animator = &animator;
    _playedKey = key;
    _playedClip = clip;
    switch (_animationType) {
    case AnimationType::AnimatorBool:
        animator.SetBool(key, true);
        break;
    case AnimationType::AnimatorInteger:
        animator.SetInt(key, value);
        break;
    case AnimationType::AnimatorTrigger:
        animator.SetTrigger(key);
        break;
    case AnimationType::AnimatorStatePlay:
        // Only a start time other than 0 jumps straight into the state. With 0, the default, the
        // animator blends into it.
        if (normalizedTime != 0)
            animator.Play(key, Animator::anyLayer, normalizedTime);
        else
            animator.CrossFade(key, _crossFadeNormalizedDuration);
        return _animationEvents.ListenEventsFromAnimatorState(animator, key, _layerID);
    case AnimationType::Playables:
        // This type needs a clip, which is dereferenced here.
        animator.PlayClip(*_playedClip);
        return _animationEvents.ListenEventsFromPlayable(animator);
    }
    // With an empty `_listenTag` no state matches, and no events are raised.
    _animationEvents.ListenEventsFromAnimatorTag(animator, _listenTag, _layerID);
}

void AnimationPlayBase::Stop()
{
    // Before the first `Start` there is nothing to undo.
    if (!_animator) return;
    // The animator may have been given another clip since; that one must play on.
    if (_animationType == AnimationType::Playables && _playedClip == _animator->GetPlayedClip()) _animator->StopClip();
    if (_animationType == AnimationType::AnimatorInteger) _animator->SetInt(_playedKey, 0);
    if (_animationType == AnimationType::AnimatorBool) _animator->SetBool(_playedKey, false);
    _animationEvents.StopListen();
}
