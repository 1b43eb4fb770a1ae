/*
 * Runs one endless routine while enabled: it pauses if asked to, plays an animation until that
 * ends or the character gets busy, then starts over.
 */
#include "player/character/PlayIdleAnimations.hpp"
#include "engine/animation/Animator.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "kernel/space/VectorUtilities.hpp"
#include "player/movement/MovementEngine.hpp"
#include "player/tools/PriorityTools.hpp"

DESCRIBE(PlayIdleAnimations)
{
    FIELDS(_animation, _useDelay, _delay, _animator);
    OPERATIONS(PlayRandomIdle, StopRandomIdle);
}

void PlayIdleAnimations::OnWake()
{
    _priorityTools = Owner().GetComponentInParent<PriorityTools>();
    _gameplayAttributes = Owner().GetComponentInParent<GameplayAttributes>();
    _mover = Owner().GetComponentInParent<MovementEngine>();
    _animation.OnEndLoop().Add(this, [this] { _hasPlayedOut = true; });
}

void PlayIdleAnimations::PlayRandomIdle()
{
    // The kept id prevents a second routine beside the first; StopRandomIdle clears it so that a
    // new start is possible.
    if (!_loop && Owner().IsActiveInHierarchy()) _loop = StartRoutine(Idle());
}

void PlayIdleAnimations::StopRandomIdle()
{
    if (_loop) StopRoutine(*std::exchange(_loop, std::nullopt));
    _animation.Stop();
}

Routine PlayIdleAnimations::Idle()
{
    for (;;) {
        if (_useDelay) co_await Seconds{VectorUtilities::GetRandomInsideRange(_delay)};
        if (!IsBusy()) {
            _animation.Play(*_animator);
            // An end reported before this point must not cut short the animation just begun.
            _hasPlayedOut = false;
            do co_await NextFrame{};
            while (!_hasPlayedOut && !IsBusy());
            if (_useDelay) _animation.Stop();
        } else if (!_useDelay) {
            _animation.Stop(); // where no pause parts them, one is still under way
        }
        // Without this wait a busy character with no delay would keep the loop spinning inside a
        // single frame.
        co_await NextFrame{};
    }
}

bool PlayIdleAnimations::IsBusy() const
{
    // A component that was not found counts as not busy.
    return (_gameplayAttributes && _gameplayAttributes->HasTag(GameplayTag::CharacterInAction)) ||
           (_priorityTools && _priorityTools->HasActivate()) || (_mover && _mover->MoveDirection != Vector3::zero);
}
