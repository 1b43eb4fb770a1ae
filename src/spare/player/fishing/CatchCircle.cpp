#include "spare/player/fishing/CatchCircle.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/math/Random.hpp"
#include "engine/time/Tween.hpp"
#include "spare/player/fishing/ZoneParent.hpp"

DESCRIBE(CatchCircle)
{
    FIELDS(_arrow, _zones, _arrowSprite, _sliderSprite, _successColor, _failColor, _rotationSpeed, _fishImage,
           _maxZones, _zoneRangeMin, _zoneRangeMax);
    OPERATIONS(SpawnZones, RemoveZones, SetFishImage, SuccessTap, FailTap);
}

static constexpr float dialPulse = 0.2f; ///< seconds, each way

void CatchCircle::OnEnabled()
{
    _arrow->SetLocalRotation({});
    if (_rotationSpeed > 0) Tween::Turn(*_arrow, {0, 0, -360}, 360 / _rotationSpeed).Ease(Linear).Repeat();
}

void CatchCircle::OnDisabled()
{
    if (_arrow) Tween::KillAllOf(*_arrow);
}

void CatchCircle::SpawnZones()
{
    _zones->CreatePosiblePositions();
    for (int i = 0; i < _maxZones; ++i) _zones->SpawnZones(Random::Range(_zoneRangeMin, _zoneRangeMax));
}

void CatchCircle::RemoveZones() { _zones->RemoveAllZones(); }
bool CatchCircle::CheckArrow() { return _zones->CheckArrowInZones(_arrow->Right()); }
void CatchCircle::SetFishImage(const Ref<Sprite>& sprite) { _fishImage->SetSprite(sprite); }

void CatchCircle::SuccessTap()
{
    Tween::Color(*_arrowSprite, _successColor, dialPulse).BackAndForth(2);
    Tween::Scale(_arrowSprite->Owner(), 1.3f, dialPulse).BackAndForth(2);
}

void CatchCircle::FailTap(float time)
{
    Tween::KillAllOf(*_arrowSprite);
    Tween::Scale(Owner(), 1.15f, dialPulse).BackAndForth(2);
    for (Image* image : {&*_arrowSprite, &*_sliderSprite}) Tween::Color(*image, {}, time).From(_failColor).Ease(Linear);
}
