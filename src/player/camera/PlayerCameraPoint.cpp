/*
 * Keeps the point in place on the player and hands it, or the monowheel's point, to the main
 * camera's follower. ApplyCamera and both forms of SetTarget get the object from GetPoint.
 */
#include "player/camera/PlayerCameraPoint.hpp"
#include "camera/CameraHandler.hpp"
#include "engine/Engine.hpp"
#include "engine/render/ClearView.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "player/PlayerRoot.hpp"

DESCRIBE(PlayerCameraPoint) { FIELDS(_monowheelOffset); }

void PlayerCameraPoint::OnWake()
{
    _cameraHandler = &CameraHandler::GetInstance();
    _attrs = Owner().GetComponentInParent<GameplayAttributes>();
    _startPosition = Owner().GetLocalPosition();
}

void PlayerCameraPoint::OnFirstFrame() { ApplyCamera(TransformFollower::InitialUpdateType::UpdateInstantly, 0); }

void PlayerCameraPoint::OnFrame()
{
    // After a death the point sits at the character's own position; the remembered local place is
    // restored as soon as the tag is gone.
    if (_attrs->HasTag(GameplayTag::Died))
        Owner().SetPosition(_attrs->Owner().GetPosition());
    else
        Owner().SetLocalPosition(_startPosition);
    Engine::Get().Shared<ClearView>().subject = IsCameraAway() ? nullptr : &_attrs->Owner();
}

bool PlayerCameraPoint::IsCameraAway()
{
    const Ref camera = CameraHandler::Instance();
    const Ref player = PlayerRoot::Find();
    // With no camera or player nothing counts as away, so whoever waits for the camera is not held
    // up.
    if (!camera || !player) return false;
    const TransformFollower& follower = *camera->mainCameraFollower;
    // A tween counts as away even when it already leads back to the player.
    return follower.isTweened() || !follower.target || !follower.target->IsChildOf(*player);
}

void PlayerCameraPoint::ApplyCamera(TransformFollower::InitialUpdateType updateType, float time)
{
    _cameraHandler->mainCameraFollower->SetEnabled(true);
    SetTarget(updateType, time);
}

void PlayerCameraPoint::SetTarget(TransformFollower::InitialUpdateType updateType, float time)
{
    _cameraHandler->mainCameraFollower->SetTarget(GetPoint(), updateType, time);
}

void PlayerCameraPoint::SetTarget() { _cameraHandler->mainCameraFollower->SetTarget(GetPoint()); }

SceneObject* PlayerCameraPoint::GetPoint() const
{
    // The tag is read at the call, so after a change this class passes on the other point only
    // when SetTarget or ApplyCamera runs again.
    return _monowheelOffset && _attrs->HasTag(GameplayTag::Monowheel) ? _monowheelOffset.Get() : &Owner();
}
