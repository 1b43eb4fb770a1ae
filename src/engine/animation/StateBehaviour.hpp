#pragma once
#include "engine/animation/Animator.hpp"

/// Code that runs while an animator is in a state, from the start of its fade-in to the end of its fade-out. Each
/// animator has its own copy.
class StateBehaviour : public Object {
public:
    virtual void OnStateEnter(Animator&, const Animator::StateInfo&) {}
    virtual void OnStateUpdate(Animator&, const Animator::StateInfo&) {} ///< called every frame until `OnStateExit`
    virtual void OnStateExit(Animator&, const Animator::StateInfo&) {}
};
