#pragma once
#include "engine/object/Describe.hpp"

class Animator;

/// An authored way to start an animation and to stop it again.
class IPlayableAnimation : public Object {
public:
    /// `normalizedTime`: where a state starts to play, as a share of its length.
    virtual void Play(Animator& animator, float normalizedTime = 0) = 0;
    virtual void Stop() = 0;
};
