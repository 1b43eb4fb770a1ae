/*
 * Switches the body and its mover between walking and being carried, once at each change.
 */
#include "player/movement/PlayerCarriage.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "engine/physics/Body.hpp"
#include "player/movement/MovementEngine.hpp"

DESCRIBE(PlayerCarriage)
{
    FIELDS(_agent, _body, _mover);
    OPERATIONS(SetSeated);
}

void PlayerCarriage::SetSeated(bool isSeated)
{
    _isSeated = isSeated;
    // Takes effect at once, without waiting for the next physics step.
    Follow();
}

void PlayerCarriage::Follow()
{
    const bool isCarried = _isSeated || _agent->IsEnabled();
    // Without this return, `Stop` would cancel his walking in each step.
    if (std::exchange(_isResting, isCarried) == isCarried) return;
    _mover->Stop();
    _mover->disable = isCarried;
    _body->velocity = {};
    _body->isKinematic = isCarried;
}
