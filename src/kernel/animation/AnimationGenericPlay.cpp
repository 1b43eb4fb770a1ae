/*
 * Hands its authored key, number and clip to `Start`, where the animation type decides which of
 * them counts.
 */
#include "kernel/animation/AnimationGenericPlay.hpp"
#include "engine/animation/AnimationClip.hpp"

DESCRIBE(AnimationGenericPlay) { FIELDS(_key, _int, _clip); }

void AnimationGenericPlay::Play(Animator& animator, float normalizedTime)
{
    Start(animator, normalizedTime, _key, _int, _clip.Get());
}
