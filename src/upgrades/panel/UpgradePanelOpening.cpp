#include "camera/CameraHandler.hpp"
#include "engine/physics/BoxCollider.hpp"
#include "engine/render/Camera.hpp"
#include "kernel/space/CameraExtensions.hpp"
#include "player/camera/PlayerCameraPoint.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "upgrades/popup/UP_Popup.hpp"
#include "upgrades/slots/UP_ResourcesPanel.hpp"
#include <cmath>

static constexpr float panelOpenTime = 0.25f, panelCloseTime = 0.15f;

SceneObject& UpgradePanel::Face() const { return _requiredResourcePanel->Owner(); }

// ---- Opening

void UpgradePanel::Show(bool instant)
{
    if (_isLocked) return ShowLockMessage(_lockMessageDuration);
    if (!instant && !MayOpen()) return;

    _isShow = true;
    if (_useDynamicPos && !_isDisableHide && _isReadyToFollow) HangAtCamera();
    Face().SetActive(true);
    if (!_bounceSequence.IsRunning()) {
        _showTween.Kill();
        _showTween = Tween::Scale(Face(), _startLocalScale, panelOpenTime).From(0).Ease(OutBack);
    }
    onShow();
    onShowFromPanel(*this);
    UpdateContent();
}

bool UpgradePanel::MayOpen() const
{
    const bool isOpen = Face().IsActive() && Face().GetLocalScale() != Vector3();
    const bool isPopupShown = _settings.showPopup && _upgradePanelPopup && _upgradePanelPopup->IsActive();
    const bool isMoving = _showTween.IsRunning() || _bounceSequence.IsRunning();
    return !IsDisable && !isOpen && !isMoving && !isPopupShown &&
           !(_useDynamicPos && PlayerCameraPoint::IsCameraAway());
}

void UpgradePanel::ShowDelay(float delay)
{
    if (_isShow || !Owner().IsActiveInHierarchy()) return;
    _isDisableHide = true;
    if (_useDynamicPos) Face().SetPosition(_defaultPos); // others stand where their template has them
    Show(true);
    const auto release = [this] {
        _isDisableHide = false;
        Hide();
    };
    Tween::Call(*this, delay, release).Unscaled();
}

// ---- Closing

void UpgradePanel::Hide()
{
    constexpr float returnTime = 0.1f;
    if (!MayClose()) return;
    if (_settings.instantCollapse && IsCollapsed()) {
        if (!_useDynamicPos || _isReadyToFollow) return;
        ReturnFromCamera();
        Tween::Position(Face(), _defaultPos, returnTime);
        return;
    }
    if (_useDynamicPos) ReturnFromCamera();
    ScaleAway();
}

void UpgradePanel::HideCollapsedState()
{
    if (IsCollapsed() && MayClose()) ScaleAway();
}

bool UpgradePanel::MayClose() const
{
    return !_settings.manaullyRun && !_isDisableHide && Face().IsActive() && !_showTween.IsRunning();
}

void UpgradePanel::ScaleAway()
{
    _bounceSequence.Kill();
    _showTween = Tween::Scale(Face(), 0, panelCloseTime).Ease(Linear).EndWith(*this).OnComplete([this] {
        _isShow = false;
        Face().SetActive(false);
        onHide();
        onHideFromPanel(*this);
    });
    onHideStart();
}

void UpgradePanel::InstantHide()
{
    if (_showTween.IsRunning()) return;
    _isShow = false;
    Face().SetLocalScale({});
    Face().SetActive(false);
}

/// After a level-up it shrinks, changes unseen, and opens again. One that was bought before the game was closed leaves
/// that to the player, who may be elsewhere.
void UpgradePanel::BounceAnimationOutBack(std::function<void()> callback)
{
    const bool isChangingState = _expandedTween.IsRunning() || _collapsedTween.IsRunning();
    if (isChangingState && !_settings.manaullyRun && !_settings.instantDelayShow) {
        Tween::Call(*this, panelCloseTime, std::move(callback));
        return;
    }
    const bool hasOwnDelay = _currentLevel == 0 && _settings.delayShowAfterUpgradeFirstLevel != -1;
    const float delay = hasOwnDelay ? _settings.delayShowAfterUpgradeFirstLevel : _settings.delayShowAfterUpgrade;
    _showTween.Kill();
    _bounceSequence.Kill();
    _bounceSequence = Sequence(*this);
    _bounceSequence.Append(Tween::Scale(Face(), 0, panelCloseTime).Ease(Linear))
        .Then(std::move(callback))
        .At(delay + panelOpenTime, [this] {
            _bounceSequence = {};
            _isResumed ? InstantHide() : Show();
        });
}

// ---- Before the camera

void UpgradePanel::HangAtCamera()
{
    const Camera& camera = *CameraHandler::GetInstance().mainCamera;
    Vector3 centre = CameraExtensions::GetCameraCenterFloorPoint(camera, 0);
    centre.y = _defaultPos.y;
    Face().SetParent(&camera.Owner(), SceneObject::Keep::LocalPose); // the world pose is lost at the scale 0
    Face().SetPosition(centre);
    Face().SetLocalRotation({});
    _isReadyToFollow = false;
}

void UpgradePanel::ReturnFromCamera()
{
    Face().SetParent(_faceHome.Get());
    _isReadyToFollow = true;
}

// ---- Where the player opens it

bool UpgradePanel::IsEnableCollider() const
{
    const auto* const box = GetComponent<BoxCollider>();
    return box && box->IsEnabled();
}

bool UpgradePanel::InBounds(Vector3 point) const
{
    const auto* const box = GetComponent<BoxCollider>();
    if (!box) return false;
    const Vector3 offset = Owner().ToLocal(point) - box->GetCenter(), reach = box->GetSize() * 0.5f;
    return std::abs(offset.x) < reach.x && std::abs(offset.y) < reach.y && std::abs(offset.z) < reach.z;
}

void UpgradePanel::SetLockActivate(bool state)
{
    _lockActivate = state;
    if (state && _isInit) Hide();
}

void UpgradePanel::SetLockState(bool lockState)
{
    _isLocked = lockState;
    if (!lockState) onLockMessgageDisable();
}

void UpgradePanel::ShowLockMessage(float duration)
{
    if (_lockPopup.IsShown()) return;
    const std::string text = Localized(_lockLocalizationKey, _lockMessage);
    if (_lockPopup.Show({text}, Owner().GetPosition() + Vector3::up * 2, duration)) onLockMessgageShow();
}
