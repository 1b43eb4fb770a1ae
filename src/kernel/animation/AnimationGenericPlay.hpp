#pragma once
#include "kernel/animation/AnimationPlayBase.hpp"

/// Plays one animation. Meant as a member of the object that needs it.
class AnimationGenericPlay final : public AnimationPlayBase {
public:
    DESCRIBED(AnimationGenericPlay);
    void Play(Animator& animator, float normalizedTime = 0) override;

private:
    std::string _key; ///< name of the animator's parameter or state
    int _int = 0;
    Ref<AnimationClip> _clip;
};
