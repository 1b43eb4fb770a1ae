/*
 * Answers questions about an animator from its states, clips and graph; resetting the triggers is
 * the one change made here. Most questions about states go through one helper that takes the test
 * as a lambda, while the attack question picks its single state itself. State time counts loops in
 * whole numbers, so its fraction is the place within the running loop.
 */
#include "kernel/objects/AnimatorExtensions.hpp"
#include "engine/animation/AnimationClip.hpp"
#include "engine/animation/Animator.hpp"

/// Asks about the state that plays, then about the one to which it fades.
template <class Question> static bool IsTrueOfState(const Animator* animator, int layer, const Question& question)
{
    // A null animator ends the check before a state is read, and the next state is asked only if
    // the current one fails the test.
    return animator && (question(animator->GetCurrentState(layer)) || question(animator->GetNextState(layer)));
}

bool AnimatorExtensions::IsAnimationPlaying(const Animator* animator, std::string_view stateName, int layer)
{
    return IsTrueOfState(animator, layer, [&](const auto& state) { return state.name == stateName; });
}

bool AnimatorExtensions::IsAnimationPlayingTag(const Animator* animator, std::string_view tag, int layer)
{
    return IsTrueOfState(animator, layer, [&](const auto& state) { return state.tag == tag; });
}

bool AnimatorExtensions::IsAnimationPlayedUntil(const Animator* animator, std::string_view stateName, float share,
                                                int layer)
{
    return IsTrueOfState(animator, layer, [&](const auto& state) {
        // Time 2.75 leaves 0.75, which is past a share of 0.5. A finished loop leaves 0 again, so
        // a share of 1 is never passed.
        return state.name == stateName && std::fmod(state.time, 1.f) > share;
    });
}

bool AnimatorExtensions::IsPlayAttackAnimation(const Animator* animator, std::string_view stateName, int layer)
{
    if (!animator) return false;
    const bool isFading = animator->IsInTransition(layer);
    return (isFading ? animator->GetNextState(layer) : animator->GetCurrentState(layer)).name == stateName;
}

float AnimatorExtensions::GetAnimationLength(const Animator* animator, std::string_view clipName)
{
    const Ref graph = animator ? animator->GetGraph() : nullptr;
    const AnimationClip* clip = graph ? graph->FindClip(clipName) : nullptr;
    return clip ? clip->length : 0;
}

std::string_view AnimatorExtensions::GetAnimationName(const Animator* animator, int layer)
{
    const AnimationClip* clip = animator ? animator->GetCurrentClip(layer) : nullptr;
    // The view points at the clip's own name without copying it, so it must not be kept longer
    // than the clip.
    return clip ? std::string_view(clip->name) : std::string_view();
}

float AnimatorExtensions::GetAnimationPercent(const Animator* animator, int layer)
{
    return animator ? std::fmod(animator->GetCurrentState(layer).time, 1.f) : 0;
}

int AnimatorExtensions::GetAnimationFrame(const Animator* animator, int layer)
{
    const AnimationClip* clip = animator ? animator->GetCurrentClip(layer) : nullptr;
    // The cast drops a part frame. A clip shorter than one frame gives 0, which must not become
    // the divisor below.
    const int frames = clip ? int(AnimationClip::frameRate * clip->length) : 0;
    // With 30 frames, time 1.5 gives 45, and 45 % 30 is frame 15 of the second loop.
    return frames > 0 ? int(animator->GetCurrentState(layer).time * float(frames)) % frames : 0;
}

bool AnimatorExtensions::HasParameter(const Animator* animator, std::string_view name, AnimatorParameter::Kind kind)
{
    const Ref graph = animator ? animator->GetGraph() : nullptr;
    // Without a graph the index is -1, so the check below ends before `graph` is used.
    const int index = graph ? graph->FindParameter(name) : -1;
    return index >= 0 && graph->parameters[index].kind == kind;
}

void AnimatorExtensions::ResetAllTriggers(Animator& animator)
{
    if (!animator.GetGraph()) return;
    for (const AnimatorParameter& parameter : animator.GetGraph()->parameters)
        if (parameter.kind == AnimatorParameter::Kind::Trigger) animator.ResetTrigger(parameter.name);
}
