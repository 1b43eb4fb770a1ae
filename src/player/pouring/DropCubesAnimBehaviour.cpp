/*
 * Turns single signals into one unbroken animation. Each signal only refills a timer; Update
 * starts the animation when it finds time on it, and stops it once the time has run out. Signals
 * are heard only between Enter and Exit.
 */
#include "player/pouring/DropCubesAnimBehaviour.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/time/Time.hpp"
#include "kernel/services/EventBus.hpp"
#include "kernel/services/IDiNode.hpp"

DESCRIBE(DropCubesAnimBehaviour) {}

void DropCubesAnimBehaviour::Awake(Ref<IDiNode> injector)
{
    _animator = injector->Get<Animator>();
    _bus = injector->Get<EventBus>();
}

void DropCubesAnimBehaviour::Enter()
{
    _state = State::Idle;
    _bus->SignalSubscribe(signal, this, &DropCubesAnimBehaviour::OnDropCube);
}

void DropCubesAnimBehaviour::Exit()
{
    if (isDropping()) SetDropping(false);
    _bus->SignalUnsubscribe(signal, this, &DropCubesAnimBehaviour::OnDropCube);
}

void DropCubesAnimBehaviour::OnDropCube()
{
    constexpr float longestPause = 0.3f; // seconds
    // Set, not added: signals 0.2 seconds apart keep the animation going, and it ends about 0.3
    // seconds after the last.
    _dropTimer = longestPause;
}

void DropCubesAnimBehaviour::Update()
{
    if (!isDropping()) {
        if (_dropTimer > 0) SetDropping(true);
        return;
    }
    _dropTimer -= Time::Delta();
    if (_dropTimer < 0) SetDropping(false);
}

void DropCubesAnimBehaviour::SetDropping(bool value)
{
    constexpr int armsLayer = 1;
    constexpr float fade = 0.25f; // seconds
    _state = value ? State::Drop : State::Idle;
    _animator->CrossFade(value ? "drop-cubes" : "none", fade, armsLayer);
}
