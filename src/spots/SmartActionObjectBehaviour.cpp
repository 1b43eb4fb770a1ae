/*
 * Tracks one run of an action and fixes the order of its end. A completed run resets its flags
 * before `Exit`, an interrupted one after it, so `Exit(true)` still sees `IsRunning` and
 * `IsActionLoaded`.
 */
#include "spots/SmartActionObjectBehaviour.hpp"

DESCRIBE(SmartActionObjectBehaviourConfig) { FIELDS(Behaviour); }

void SmartActionObjectBehaviour::EnterInternal(SceneObject& actor, IDiNode& actorContainer)
{
    if (_isRunning) return;
    _isRunning = true;
    _isComplete = false;
    Enter(actor, actorContainer);
}

void SmartActionObjectBehaviour::EndAction()
{
    ResetState();
    _isComplete = true;
    Exit(false);
    OnComplete();
}

void SmartActionObjectBehaviour::InteruptInternal()
{
    if (!_isRunning) return;
    Exit(true);
    ResetState();
    OnInterupt();
}

void SmartActionObjectBehaviour::ResetState()
{
    _isRunning = _isActionLoaded = false;
    _isSaveNeeded = true;
}
