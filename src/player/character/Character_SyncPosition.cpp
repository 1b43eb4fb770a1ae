/*
 * Copies the position of the hips joint each frame between SetSync and StopSync; without that
 * joint SetSync has no visible effect.
 */
#include "player/character/Character_SyncPosition.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/animation/FigureJoints.hpp"

DESCRIBE(Character_SyncPosition)
{
    FIELDS(_target, _offset);
    OPERATIONS(SetSync, StopSync);
}

void Character_SyncPosition::OnWake()
{
    _pelvis = FindFigureJoint(_target->Owner(), "Hips");
    if (!_pelvis) Log::Error("cant find pelvis", this);
}

void Character_SyncPosition::OnFrame()
{
    // The offset is added along the world's axes, however the hips are turned.
    if (_sync && _pelvis) Owner().SetPosition(_pelvis->GetPosition() + _offset);
}

void Character_SyncPosition::StopSync()
{
    _sync = false;
    Owner().SetLocalPosition({});
}
