#pragma once
#include "engine/object/Asset.hpp"
#include "kernel/animation/IPlayableAnimation.hpp"

/// A way to play an animation that several characters share.
class AnimationGenericPlayConfig final : public Asset {
public:
    DESCRIBED(AnimationGenericPlayConfig);
    /// Starts a copy of its own. The caller holds it and stops it.
    [[nodiscard]] std::shared_ptr<IPlayableAnimation> Play(Animator& animator) const;

private:
    std::shared_ptr<IPlayableAnimation> _animation;
};
