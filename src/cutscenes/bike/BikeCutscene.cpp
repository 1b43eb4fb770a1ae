/*
 * Runs the part that all bike rides share. `Begin` starts the ride through the derived class's
 * `SetEnable`, raises `onPlay` and enters the popup queue; `OnStop` ends the ride and leaves the
 * queue. In between, `SetRiding` keeps `_isPlaying` set, and the player is put on the seat after
 * each frame.
 */
#include "cutscenes/bike/BikeCutscene.hpp"
#include "cutscenes/bike/BikeCutsceneAnimations.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/render/particles/ParticleSystem.hpp"
#include "kernel/services/IDiNode.hpp"
#include "player/movement/PlayerCarriage.hpp"

DESCRIBE(BikeCutscene)
{
    FIELDS(_bikeAnimations, _pivotAnimator, _cameraTarget, _playerParentPoint, _fxTrail);
    OPERATIONS(SetEnable);
}

void BikeCutscene::Begin(const std::string& tag)
{
    SetEnable(true);
    onPlay();
    PopupQueueElement::Add(_waitQueueTag.emplace(tag, &Owner()));
}

void BikeCutscene::OnStop()
{
    SetEnable(false);
    // There is no tag if the ride was started by `SetEnable` alone.
    if (_waitQueueTag) PopupQueueElement::Remove(*_waitQueueTag);
}

void BikeCutscene::OnAfterFrame()
{
    if (!_isPlaying) return;
    // His pose is copied from the seat anew each frame. When the ride ends the copying stops, and
    // he remains where the seat last was.
    GetPlayer().SetPosition(_playerParentPoint->GetPosition());
    GetPlayer().SetRotation(_playerParentPoint->GetRotation());
}

void BikeCutscene::SetRiding(bool isRiding)
{
    _isPlaying = isRiding;
    GetPlayerDiNode().Get<PlayerCarriage>()->SetSeated(isRiding);
    SetSmartObjectColliderPlayer(!isRiding);
    SetResourceInteract(!isRiding);
    SetPlayerIdleAnimation(!isRiding);
    SetVisiblePlayerViews(!isRiding);

    SetInput(!isRiding);
    SetGameUI(!isRiding);
    SetExpeditionUI(!isRiding);
    SetFrameUI(isRiding, /*enableAnimation*/ true);
    if (isRiding) {
        _fxTrail->Play();
        SetCameraTarget(*_cameraTarget, /*instant*/ true, /*disableSetTarget*/ true);
    } else {
        _fxTrail->Stop();
        SetCameraTargetToPlayer();
    }
}

void BikeCutscene::Animate(std::string_view bikeState, std::string_view playerState, float fade) const
{
    // From its beginning, although it may still stand at the end of the last ride.
    _pivotAnimator->Play(bikeState, Animator::anyLayer, 0);
    // Applies the first pose without letting time pass; otherwise the pivot would keep its old
    // pose until the animator's next update.
    _pivotAnimator->Update(0); // the camera jumps to where the ride begins
    _bikeAnimations->PlayBikeAnimation(bikeState, fade);
    PlayPlayerAnimation(playerState, fade);
}
