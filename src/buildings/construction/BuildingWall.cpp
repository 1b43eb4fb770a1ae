/*
 * Lets a piece of wall appear with its animation and decoration, and sink away again. `Play` first
 * resets whatever an earlier `Stop` has left, so a piece that waits can be used again and again.
 * `_place` holds the position from before the sinking until `PutAway` brings the piece back.
 */
#include "buildings/construction/BuildingWall.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/time/Tween.hpp"
#include "kernel/effects/FxServiceSpawn.hpp"
#include "upgrades/UpgradeHelpers.hpp"

DESCRIBE(BuildingWall)
{
    FIELDS(_hitFx, _typeDecoration, _animation, _disablePreview, _fxServiceSpawn, _tape, _hammer, _roadSign,
           _signYellow, _wood, _saw);
}

void BuildingWall::OnWake()
{
    SetActiveIfAny(_disablePreview, false);
    SetActiveIfAny(_animation, false);
    SetDecorationType(_typeDecoration);
}

void BuildingWall::SetDecorationType(TypeDecoration type)
{
    _typeDecoration = type;
    OnChangeDecoration();
    // `OnChangeDecoration` has just switched the chosen one on; it has to stay hidden until
    // `Play`.
    SetActiveIfAny(_targetAnimation, false);
}

void BuildingWall::OnChangeDecoration()
{
    // The order is tied to the numbers of `TypeDecoration`, so a new type needs its entry at the
    // matching place.
    const std::vector<Ref<SceneObject>> byType{nullptr, _tape, _hammer, _roadSign, _signYellow, _wood, _saw};
    _targetAnimation = AtLevel(byType, int(_typeDecoration));
    for (const Ref<SceneObject>& decoration : byType) SetActiveIfAny(decoration, decoration == _targetAnimation);
}

void BuildingWall::Play()
{
    // Ends a sinking before its completion could hide or destroy the piece, and drops a decoration
    // still waiting to appear.
    Tween::KillAllOf(Owner());
    PutAway();
    if (_hitFx && _fxServiceSpawn) _fxServiceSpawn->Spawn();
    _animation->Owner().SetActive(true);
    PlayDecoration();
}

bool BuildingWall::PlayDecoration()
{
    constexpr float riseTime = 0.5f;
    if (!_targetAnimation) return false;
    _targetAnimation->SetActive(false);
    Tween::Call(Owner(), riseTime, [this] { _targetAnimation->SetActive(true); }).Unscaled().EndWith(*this);
    return true;
}

void BuildingWall::Stop(bool waits)
{
    constexpr float depth = 10, sinkTime = 0.5f;
    SceneObject& piece = Owner();
    // An animator that still runs could overwrite the position that the tween sets.
    _animation->SetEnabled(false);
    Tween::KillAllOf(piece);
    _place = piece.GetLocalPosition();
    Tween::LocalPosition(piece, Vector3::up * -depth, sinkTime)
        .Relative()
        .Ease(Linear)
        .EndWith(*this)
        .OnComplete([this, waits] { waits ? PutAway() : Owner().Destroy(); });
}

/// At its place again, and ready to rise.
void BuildingWall::PutAway()
{
    // `exchange` empties `_place`, so a later call does not move the piece again.
    if (_place) Owner().SetLocalPosition(*std::exchange(_place, {}));
    SetActiveIfAny(_animation, false);
    SetActiveIfAny(_targetAnimation, false);
    _animation->SetEnabled(true);
}
