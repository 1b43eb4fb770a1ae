/*
 * Plays a new deep copy of the authored animation on each call, so that characters sharing the
 * asset do not share its playing state.
 */
#include "spare/kernel/animation/AnimationGenericPlayConfig.hpp"
#include "kernel/collections/DeepCopyExtensions.hpp"

DESCRIBE(AnimationGenericPlayConfig) { FIELDS(_animation); }

std::shared_ptr<IPlayableAnimation> AnimationGenericPlayConfig::Play(Animator& animator) const
{
    const auto copy = DeepCopyExtensions::DeepCopy(_animation);
    // If there is no copy, nothing plays and the caller gets null.
    if (copy) copy->Play(animator);
    return copy;
}
