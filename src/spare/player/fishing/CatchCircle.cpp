/*
 * The arrow is kept turning by an endless tween, while the arcs are left to ZoneParent. CheckArrow
 * only tests the arrow and removes the arc that is hit; the caller shows the outcome with
 * SuccessTap or FailTap, which tween colours and sizes.
 */
#include "spare/player/fishing/CatchCircle.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/math/Random.hpp"
#include "spare/player/fishing/ZoneParent.hpp"

DESCRIBE(CatchCircle)
{
    FIELDS(_arrow, _zones, _arrowSprite, _sliderSprite, _successColor, _failColor, _rotationSpeed, _fishImage,
           _maxZones, _zoneRangeMin, _zoneRangeMax);
    OPERATIONS(SpawnZones, RemoveZones, CheckArrow, SetFishImage, SuccessTap, FailTap);
}

static constexpr float pulseTime = 0.2f; ///< seconds, each way

void CatchCircle::OnEnabled()
{
    _arrow->SetLocalRotation({});
    // One turn lasts 360 / _rotationSpeed seconds, so 90 degrees a second gives 4 s. At zero there
    // is no such time, and the arrow stands still.
    if (_rotationSpeed > 0) Tween::Turn(*_arrow, {0, 0, -360}, 360 / _rotationSpeed).Ease(Linear).Repeat();
}

void CatchCircle::OnDisabled()
{
    // This must come before the kill, which would stop a pulse halfway and leave the arrow too
    // large.
    _arrowPulse.Complete(); // the arrow may be its own image
    if (_arrow) Tween::KillAllOf(*_arrow);
}

void CatchCircle::SpawnZones()
{
    // The places are filled up again first, since each arc uses some up. _maxZones is a number of
    // tries: once no place is left, the rest add nothing. Arcs from an earlier call stay unless
    // RemoveZones is called.
    _zones->CreatePosiblePositions();
    for (int i = 0; i < _maxZones; ++i) _zones->SpawnZones(Random::Range(_zoneRangeMin, _zoneRangeMax));
}

void CatchCircle::RemoveZones() { _zones->RemoveAllZones(); }
bool CatchCircle::CheckArrow() { return _zones->CheckArrowInZones(_arrow->Right()); }
void CatchCircle::SetFishImage(const Ref<Sprite>& sprite) { _fishImage->SetSprite(sprite); }

/// Completes the last one first, or a quick second tap would make the size stay that it finds.
void CatchCircle::Pulse(Tween& pulse, SceneObject& object, float size)
{
    pulse.Complete();
    pulse = Tween::Scale(object, size, pulseTime).BackAndForth(2);
}

void CatchCircle::SuccessTap()
{
    // An unfinished flash jumps to its end, so that the new one does not take a half-mixed colour
    // as the one to come back to.
    Tween::CompleteAllOf(*_arrowSprite);
    Tween::Color(*_arrowSprite, _successColor, pulseTime).BackAndForth(2);
    Pulse(_arrowPulse, _arrowSprite->Owner(), 1.3f);
}

void CatchCircle::FailTap(float time)
{
    Tween::KillAllOf(*_arrowSprite);
    Pulse(_dialPulse, Owner(), 1.15f);
    for (Image* image : {&*_arrowSprite, &*_sliderSprite}) Tween::Color(*image, {}, time).From(_failColor).Ease(Linear);
}
