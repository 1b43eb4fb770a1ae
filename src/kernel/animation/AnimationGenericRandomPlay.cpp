/*
 * Picks a key, a number and a clip at random, each from its own list, and passes them to `Start`,
 * which uses what the animation type needs.
 */
#include "kernel/animation/AnimationGenericRandomPlay.hpp"
#include "engine/animation/AnimationClip.hpp"
#include "engine/math/Random.hpp"

DESCRIBE(AnimationGenericRandomPlay) { FIELDS(_selectRandomOnce, _key, _intKey, _int, _clip); }

void AnimationGenericRandomPlay::Play(Animator& animator, float normalizedTime)
{
    const auto choose = [](const auto& list, auto& chosen) {
        // An empty list leaves the earlier value: at first an empty key, 0 or no clip.
        if (!list.empty()) chosen = list[std::size_t(Random::Range(0, int(list.size())))];
    };
    // The first call chooses in any case; later ones choose again unless `_selectRandomOnce` is
    // set.
    if (!std::exchange(_playedOnce, true) || !_selectRandomOnce) {
        choose(_key, _currentKey);
        choose(_int, _currentIndex);
        choose(_clip, _currentClip);
    }
    // Here the parameter is fixed and only its value is random, so this replaces the key chosen
    // above.
    if (_animationType == AnimationType::AnimatorInteger) _currentKey = _intKey;
    Start(animator, normalizedTime, _currentKey, _currentIndex, _currentClip.Get());
}

bool AnimationGenericRandomPlay::ShowKey() const
{
    return _animationType != AnimationType::AnimatorInteger && _animationType != AnimationType::Playables;
}
