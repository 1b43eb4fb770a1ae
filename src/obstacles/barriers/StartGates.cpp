/*
 * Swings two leaves open with tweens or sets them shut at once, and on request switches the
 * blocking collider along with them.
 */
#include "obstacles/barriers/StartGates.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/time/Tween.hpp"

DESCRIBE(StartGates)
{
    FIELDS(_rightGate, _leftGate, _collider, _closeOnAwake, _updateEnableColliderOnAction, _openValue, _openSpeed,
           _openEase, openSound);
    OPERATIONS(OpenGates, InstaCloseGate, SetEnableCollider);
}

void StartGates::OnWake()
{
    if (_closeOnAwake) InstaCloseGate();
}

void StartGates::OpenGates()
{
    // The leaves mirror each other: with 90 the right one turns to 90 degrees, the left one to
    // -90.
    Swing(*_rightGate, _openValue);
    Swing(*_leftGate, -_openValue);
    if (openSound) openSound->Play();
    if (_updateEnableColliderOnAction) SetEnableCollider(false);
}

void StartGates::Swing(SceneObject& leaf, float degrees) const
{
    Tween::KillAllOf(leaf);
    Tween::LocalRotation(leaf, Quaternion::Euler({0, degrees, 0}), _openSpeed).Ease(_openEase);
}

void StartGates::InstaCloseGate()
{
    for (const Ref<SceneObject>& leaf : {_rightGate, _leftGate}) {
        // A swing still under way would open the leaf again.
        Tween::KillAllOf(*leaf);
        leaf->SetLocalRotation({});
    }
    if (_updateEnableColliderOnAction) SetEnableCollider(true);
}
