/*
 * Carries parameter values from one animator graph to another, matched by name.
 */
#include "spare/kernel/objects/AnimatorSavedParameters.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/animation/AnimatorGraph.hpp"

AnimatorSavedParameters::AnimatorSavedParameters(const Animator& animator)
{
    for (const AnimatorParameter& parameter : animator.GetGraph()->parameters)
        if (parameter.kind != AnimatorParameter::Kind::Trigger)
            _values[parameter.name] = animator.GetFloat(parameter.name);
}

void AnimatorSavedParameters::Apply(Animator& animator) const
{
    // Goes through the parameters of the current graph, so remembered names that it lacks are
    // ignored.
    for (const AnimatorParameter& parameter : animator.GetGraph()->parameters)
        if (const auto saved = _values.find(parameter.name); saved != _values.end())
            animator.SetFloat(parameter.name, saved->second);
}
