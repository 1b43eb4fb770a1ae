/*
 * Gathers the animatables below its object and sends each operation to them through `CallAll`.
 */
#include "obstacles/switches/animatables/AnimatablesHandler.hpp"

DESCRIBE(AnimatablesHandler) { OPERATIONS(CollectAnimatables, Animate, ForceComplete, ResetState); }

void AnimatablesHandler::CollectAnimatables()
{
    const auto found = Owner().GetComponentsInChildren<IAnimatable>(SceneObject::Search::All);
    _animatables.assign(found.begin(), found.end());
}

void AnimatablesHandler::Animate()
{
    OnAnimated();
    CallAll(&IAnimatable::Animate);
}

void AnimatablesHandler::CallAll(void (IAnimatable::*operation)())
{
    // Serves a call that comes before `OnWake`. If there are none to find, each call searches
    // again.
    if (_animatables.empty()) CollectAnimatables();
    // A copy: one of them may wake this object, which collects anew.
    for (const Ref<IAnimatable>& animatable : std::vector(_animatables))
        if (animatable) (*animatable.*operation)();
}
