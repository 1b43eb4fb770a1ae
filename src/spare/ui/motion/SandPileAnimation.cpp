/*
 * Works in two steps: `Init` shows the full pile with the view at its offset, then `Play` lowers
 * both over `_duration` and hides the sand at the end.
 */
#include "spare/ui/motion/SandPileAnimation.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/render/particles/ParticleSystem.hpp"
#include "ui/motion/TweeningExtensions.hpp"

DESCRIBE(SandPileAnimation)
{
    FIELDS(_duration, _viewOffset, _playFX, _view, _sand, _pile, _pileFX, OnStart, OnPlay, OnComplete);
    OPERATIONS(Init, Play);
}

void SandPileAnimation::OnWake()
{
    _sand->SetActive(false);
    _view->SetLocalPosition({});
}

void SandPileAnimation::Init()
{
    // This must come first: the pending call from `Play` hides the sand, and running tweens would
    // overwrite the weight and position set below.
    Tween::CompleteAllOf(*this); // it may still sink
    Tween::CompleteAllOf(*_view);
    Tween::CompleteAllOf(*_pile);
    _pile->SetBlendShapeWeight(0, 0);
    _tapticBehaviour.emplace(TapticType::Default, HapticType::MediumImpact, true, false);
    _view->SetLocalPosition({0, _viewOffset, 0});
    _sand->SetActive(true);
    OnStart();
}

void SandPileAnimation::Play()
{
    if (_pile->Owner().IsActiveInHierarchy()) TweeningExtensions::DOBlendShapes(*_pile, 0, 100, _duration);
    // The factor keeps x and z and brings y to 0, the ground.
    if (_viewOffset >= 0) Tween::LocalPosition(*_view, _view->GetLocalPosition() * Vector3{1, 0, 1}, _duration);
    if (_playFX && _pileFX) _pileFX->Play();
    OnPlay();
    // Tied to this component so that `Init` can end it. Unscaled, so a paused game does not hold
    // it up.
    Tween::Call(*this, _duration, [this] {
        _sand->SetActive(false);
        OnComplete();
    }).Unscaled();
    // Empty until `Init` has run; `Play` alone gives no pulse.
    if (_tapticBehaviour) _tapticBehaviour->RunTaptic();
}
