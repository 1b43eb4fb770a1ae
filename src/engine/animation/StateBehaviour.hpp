#pragma once
#include "engine/animation/Animator.hpp"

/// Code that runs while an animator is in a state: from when that state begins to fade in until it has faded out. Each
/// animator works with a copy of its own.
class StateBehaviour : public Object {
public:
    virtual void OnStateEnter(Animator&, const Animator::StateInfo&) {}
    virtual void OnStateUpdate(Animator&, const Animator::StateInfo&) {} ///< in every frame after `OnStateEnter`
    virtual void OnStateExit(Animator&, const Animator::StateInfo&) {}
};
