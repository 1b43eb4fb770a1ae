#pragma once
#include "engine/object/Component.hpp"
#include "kernel/animation/AnimationGenericRandomPlay.hpp"

class GameplayAttributes;
class MovementEngine;
class PriorityTools;

/// A character who stands about with nothing in his hands looks round, stretches or taps his foot now and then.
class PlayIdleAnimations final : public Component {
public:
    DESCRIBED(PlayIdleAnimations);
    /// Starts these animations, unless they are running already.
    void PlayRandomIdle();
    void StopRandomIdle();
    const std::vector<int>& GetIntKeys() const { return _animation.ints(); }

protected:
    void OnWake() override;
    void OnEnabled() override { PlayRandomIdle(); }
    void OnDisabled() override { StopRandomIdle(); }

private:
    Routine Idle();
    bool IsBusy() const;

    AnimationGenericRandomPlay _animation; ///< needs a `_listenTag`, or the first animation never gives way to the next
    bool _useDelay = false;                ///< false: one idle animation follows the other without a pause
    Vector2 _delay{8, 12};                 ///< shortest and longest pause, in seconds
    Ref<Animator> _animator;

    Ref<PriorityTools> _priorityTools;
    Ref<GameplayAttributes> _gameplayAttributes;
    Ref<MovementEngine> _mover;
    std::optional<RoutineId> _loop;
    bool _hasPlayedOut = false;
};
