/*
 * Opens and closes the board by scaling it between 0 and the scale noted in `SetUp`, which
 * therefore has to run first. `Show` and `Hide` ask `MayOpen` and `MayClose`, so a call at the
 * wrong moment changes little or nothing. After a level-up `Bounce` closes the board, lets the
 * level change unseen and opens it again. All panels share `LastLevel`, through which a level-up
 * at one of them keeps others nearby closed for a while.
 */
#include "upgrades/panel/UpgradePanelOpening.hpp"
#include "camera/CameraHandler.hpp"
#include "engine/Engine.hpp"
#include "engine/render/Camera.hpp"
#include "engine/time/Time.hpp"
#include "kernel/space/CameraExtensions.hpp"
#include "player/PlayerRoot.hpp"
#include "player/camera/PlayerCameraPoint.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include "upgrades/panel/UpgradePanelFace.hpp"
#include "upgrades/panel/UpgradePanelSale.hpp"

static constexpr float panelOpenTime = 0.25f, panelCloseTime = 0.15f;

/// When any panel has last completed a level, and where the player was.
struct LastLevel {
    // Before the first level-up no time is early enough to count as fresh in `LeavesTheMoment`.
    double moment = -INFINITY;
    Vector3 place;
    static LastLevel& Get() { return Engine::Get().Shared<LastLevel>(); }
};

void UpgradePanel::Opening::SetUp()
{
    _openScale = _panel.Board().GetLocalScale();
    _home = _panel.Board().GetParent();
}

void UpgradePanel::Opening::RememberPlace()
{
    constexpr float height = 3;
    _place = _panel.Owner().GetPosition();
    _place.y = height;
}

// ---- Opening

void UpgradePanel::Opening::Show(bool instant)
{
    if (_panel._isLocked) return ShowLockMessage();
    // `instant` skips only these checks; the board still grows over `panelOpenTime`.
    if (!instant && !MayOpen()) return;

    _isShow = true;
    if (_panel._useDynamicPos && !_isHeldOpen && _isReadyToFollow) HangAtCamera();
    _panel.Board().SetActive(true);
    // A running bounce scales the board itself, and a second tween would work against it.
    if (!_bounce.IsRunning()) {
        _scaling.Kill();
        _scaling = Tween::Scale(_panel.Board(), _openScale, panelOpenTime).From(0).Ease(OutBack);
    }
    onShow();
}

bool UpgradePanel::Opening::MayOpen() const
{
    const SceneObject& board = _panel.Board();
    // An active board at scale 0 counts as closed; `Bounce` leaves it like that before it opens it
    // again.
    const bool isOpen = board.IsActive() && board.GetLocalScale() != Vector3();
    const bool isMoving = _scaling.IsRunning() || _bounce.IsRunning();
    return !_panel.IsDisable && !_waitsForNextVisit && !LeavesTheMoment() && !isOpen && !isMoving &&
           !_panel.IsPopupShown() && !(_panel._useDynamicPos && PlayerCameraPoint::IsCameraAway());
}

bool UpgradePanel::Opening::LeavesTheMoment() const
{
    const LastLevel& level = LastLevel::Get();
    const bool isFresh = Time::Now() < level.moment + _panel._settings.delayShowAfterAnyUpgrade;
    // With a level-up at 100 s and a delay of 2 s, the board stays closed until 102 s. If the
    // player was out of reach at 101 s, the absence is later than the level-up and the board may
    // open at once.
    return isFresh && _lastAbsence < level.moment && _panel.InBounds(level.place);
}

void UpgradePanel::Opening::ShowDelay(float delay)
{
    // `_isShow` starts as true, so this does nothing until the board has been closed once.
    if (_isShow || !_panel.Owner().IsActiveInHierarchy()) return;
    // Set before `Show`, which would otherwise hang the board at the camera; it also makes
    // `MayClose` refuse until `release` runs.
    _isHeldOpen = true;
    if (_panel._useDynamicPos) _panel.Board().SetPosition(_place); // others stand where their template has them
    Show(true);
    const auto release = [this] {
        _isHeldOpen = false;
        _scaling.Complete(); // what still opens would refuse to close
        Hide();
    };
    Tween::Call(_panel, delay, release).Unscaled();
}

void UpgradePanel::Opening::ShowLockMessage()
{
    if (_lockMessage.IsShown()) return;
    const std::string text = Localized(_panel._lockLocalizationKey, _panel._lockMessage);
    const Vector3 place = _panel.Owner().GetPosition() + Vector3::up * 2;
    if (_lockMessage.Show({text}, place, _panel._lockMessageDuration)) _panel.onLockMessgageShow();
}

// ---- Closing

void UpgradePanel::Opening::Hide()
{
    constexpr float returnTime = 0.1f;
    // Comes before the checks, so that an absence is noted even when the board is closed already.
    // Otherwise `_waitsForNextVisit` would keep it closed for good.
    NoteAbsence();
    if (!MayClose()) return;
    // The bar stays open here when the player leaves. A board at the camera only glides back to
    // its place; one that is there already is left alone.
    if (_panel._settings.instantCollapse && _panel.IsCollapsed()) {
        if (!_panel._useDynamicPos || _isReadyToFollow) return;
        ReturnFromCamera();
        Tween::Position(_panel.Board(), _place, returnTime);
        return;
    }
    if (_panel._useDynamicPos) ReturnFromCamera();
    ScaleAway();
}

bool UpgradePanel::Opening::IsPlayerElsewhere() const
{
    const Ref player = PlayerRoot::Find();
    // Without a player the answer is true, as if he had walked off.
    return !player || !_panel.InBounds(player->GetPosition());
}

/// The panel is also hidden while he stands there: by a film, by a lock, or by a panel that is nearer.
void UpgradePanel::Opening::NoteAbsence()
{
    if (!IsPlayerElsewhere()) return;
    _waitsForNextVisit = false;
    _lastAbsence = Time::Now();
}

void UpgradePanel::Opening::HideCollapsedState()
{
    // Closes the bar even where `Hide` would leave it open because of `instantCollapse`.
    if (_panel.IsCollapsed() && MayClose()) ScaleAway();
}

bool UpgradePanel::Opening::MayClose() const
{
    return !_panel._settings.manaullyRun && !_isHeldOpen && _panel.Board().IsActive() && !_scaling.IsRunning();
}

void UpgradePanel::Opening::ScaleAway()
{
    _bounce.Kill();
    _scaling = Tween::Scale(_panel.Board(), 0, panelCloseTime).Ease(Linear).EndWith(_panel).OnComplete([this] {
        _isShow = false;
        _panel.Board().SetActive(false);
        onHide();
    });
    // Raised at once, while `onHide` and the change of `_isShow` follow only when the board has
    // shrunk.
    onHideStart();
}

void UpgradePanel::Opening::InstantHide()
{
    // Does nothing while the board is being scaled, and raises no events. `InstantHideIfLeft`
    // therefore stops the scaling first and raises both itself.
    if (_scaling.IsRunning()) return;
    _isShow = false;
    _panel.Board().SetLocalScale({});
    _panel.Board().SetActive(false);
}

void UpgradePanel::Opening::InstantHideIfLeft()
{
    if (!_isShow || !IsPlayerElsewhere()) return;
    _scaling.Kill();
    onHideStart();
    InstantHide();
    onHide();
}

void UpgradePanel::Opening::Bounce(std::function<void()> change)
{
    const UP_Settings& settings = _panel._settings;
    if (const Ref player = PlayerRoot::Find()) LastLevel::Get() = {Time::Now(), player->GetPosition()};
    // While the faces are still changing, the board stays open and only the change itself is put
    // off.
    if (_panel._face->IsChangingState() && !settings.manaullyRun && !settings.instantDelayShow) {
        Tween::Call(_panel, panelCloseTime, std::move(change));
        return;
    }
    // Read before `change` runs, so 0 means that the first level is being completed. A delay of -1
    // stands for none of its own.
    const bool hasOwnDelay = _panel._currentLevel == 0 && settings.delayShowAfterUpgradeFirstLevel != -1;
    const float delay = hasOwnDelay ? settings.delayShowAfterUpgradeFirstLevel : settings.delayShowAfterUpgrade;
    const auto open = [this] {
        // Cleared first, because `MayOpen` refuses while a bounce is running.
        _bounce = {};
        // He may have walked off, or have bought it before the game was closed.
        if (_panel._sale->IsFromRecord() || IsPlayerElsewhere()) return InstantHide();
        const bool canOnlyRefuse = !_panel.IsMaxLevel() && _panel.IsBlocked();
        if (!canOnlyRefuse && !LeavesTheMoment()) return Show(false);
        Hide();
        _waitsForNextVisit = canOnlyRefuse; // that would spoil the moment
    };
    _scaling.Kill();
    _bounce.Kill();
    _bounce = Sequence(_panel);
    // With a delay of 1 s, the board is gone after 0.15 s, `change` runs then, and `open` follows
    // at 1.25 s. The added `panelOpenTime` keeps `open` behind the shrinking even if the delay is
    // 0.
    _bounce.Append(Tween::Scale(_panel.Board(), 0, panelCloseTime).Ease(Linear))
        .Then(std::move(change))
        .At(delay + panelOpenTime, open);
}

// ---- Before the camera

void UpgradePanel::Opening::HideFromBusyCamera()
{
    if (!_isShow || !_panel._useDynamicPos) return;
    const bool isLevelComing = _panel.IsProcessUpdate() && !_isReadyToFollow;
    if (isLevelComing || PlayerCameraPoint::IsCameraAway()) Hide();
}

void UpgradePanel::Opening::HangAtCamera()
{
    const Camera& camera = *CameraHandler::GetInstance().mainCamera;
    Vector3 centre = CameraExtensions::GetCameraCenterFloorPoint(camera, 0);
    centre.y = _place.y;
    _panel.Board().SetParent(&camera.Owner(), SceneObject::Keep::LocalPose); // the world pose is lost at the scale 0
    _panel.Board().SetPosition(centre);
    _panel.Board().SetLocalRotation({});
    // False from now on means that the board hangs at the camera; `Hide` and `HideFromBusyCamera`
    // rely on that.
    _isReadyToFollow = false;
}

void UpgradePanel::Opening::End()
{
    // A board at the camera is no longer below its old parent, so it would not go together with
    // it.
    if (const Ref board = _panel._requiredResourcePanel; board && _home && board->Owner().GetParent() != _home)
        board->Owner().DestroyNow();
}

void UpgradePanel::Opening::ReturnFromCamera()
{
    _panel.Board().SetParent(_home.Get());
    _isReadyToFollow = true;
}
