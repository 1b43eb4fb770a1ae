/*
 * Plays the bike's clips and effects, and turns its wheels by code after each frame.
 */
#include "cutscenes/bike/BikeCutsceneAnimations.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/render/particles/ParticleSystem.hpp"
#include "engine/time/Time.hpp"

DESCRIBE(BikeCutsceneAnimations)
{
    FIELDS(_animator, _enableWheelAnimation, _backWheel, _sideWheel, _frontWheel, _wheelSpeed, _enableFxBike, _fxBike);
    OPERATIONS(SetWheelAnimation, SetFx);
}

void BikeCutsceneAnimations::PlayBikeAnimation(std::string_view key, float time) { _animator->CrossFade(key, time); }

void BikeCutsceneAnimations::SetFx(bool enable)
{
    if (_enableFxBike) enable ? _fxBike->Play() : _fxBike->Stop();
}

void BikeCutsceneAnimations::OnAfterFrame()
{
    if (!_enableWheelAnimation) return;
    // Only the angle stops when the wheels stop; they are still held at it below. At a
    // `_wheelSpeed` of 360, half a second takes the angle from 0 to -180.
    if (_isWheelAnimation) _wheelAngle -= Time::Delta() * _wheelSpeed;
    const Quaternion rotation = Quaternion::Euler({_wheelAngle, 90, -90});
    // Compares with the wheel's present rotation, so one that something else has turned is set
    // back.
    for (const Ref<SceneObject>& wheel : {_backWheel, _sideWheel, _frontWheel})
        if (wheel->GetLocalRotation() != rotation) wheel->SetLocalRotation(rotation);
}
