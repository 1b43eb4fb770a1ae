#pragma once
#include "engine/object/Asset.hpp"
#include "kernel/animation/IPlayableAnimation.hpp"

/// Settings for playing an animation, shared by several characters.
class AnimationGenericPlayConfig final : public Asset {
public:
    DESCRIBED(AnimationGenericPlayConfig);
    /// Starts the animation for one character. The caller has to keep the result, and to stop it.
    [[nodiscard]] std::shared_ptr<IPlayableAnimation> Play(Animator& animator) const;

private:
    std::shared_ptr<IPlayableAnimation> _animation;
};
