/*
 * Takes parts of the screen and the controls for a camera look, and returns them when the look
 * ends. The constructor takes what `Parts` asks for and the destructor gives it back, so a look
 * lasts as long as somebody holds the pointer from `Take`. Looks may overlap: they find each other
 * through the list of live cutaways, and frames, windows, HUD and camera are given back only by
 * their last holder. While a cutaway has the camera, its target is locked, and `Follow` is the way
 * to move it.
 */
#include "quests/hints/CameraCutaway.hpp"
#include "camera/CameraHandler.hpp"
#include "engine/object/Guard.hpp"
#include "engine/object/Live.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerRoot.hpp"
#include "player/camera/PlayerCameraPoint.hpp"
#include "player/camera/ShadowDistanceSetting.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "quests/panel/UIQuestInfo.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"
#include "ui/UIManager.hpp"
#include "ui/loading/AsyncLoadScene.hpp"
#include "ui/screens/CutsceneFrameTransition.hpp"
#include "ui/screens/UIGame.hpp"
#include "ui/screens/UIWindows.hpp"

std::shared_ptr<const CameraCutaway> CameraCutaway::Take(const Parts& parts)
{
    return std::make_shared<const CameraCutaway>(parts);
}

CameraCutaway::CameraCutaway(const Parts& parts) : _shadowDistance(parts.shadowDistance), _wayOut(parts.wayOut)
{
    if (parts.player) _input = &User::GetInput();
    if (parts.questPanel) _questPanel = UIManager::GetModule<UIQuestInfo>();
    if (parts.frames) _frames = DiNodeExternal::Get<CutsceneFrameTransition>();
    if (parts.hud) _hud = UIManager::GetModule<UIGame>();
    if (parts.windows || parts.frames) _windows = UIManager::GetModule<UIWindows>();

    if (_input) _input->Hold(*this);
    if (_questPanel) _questPanel->HideOnCameraTween(true);
    if (_frames && !_frames->IsShowed()) _frames->ShowFrames(/*enableAnimation*/ !parts.areFramesSudden);
    // This object is not in the live list yet, and only the first holder hides the windows; the
    // HUD below follows the same rule.
    if (_windows && !IsTakenByOthers(&CameraCutaway::_windows)) _windows->Hide();
    if (_hud && !IsTakenByOthers(&CameraCutaway::_hud)) {
        OnHudHidden(true);
        _hud->Hide();
    }
    if (parts.step)
        _tag.emplace("set target from action: " + parts.step->name, parts.step.Get());
    else if (parts.hud || parts.wayOut)
        _tag.emplace("film");
    if (_tag) PopupQueueElement::Add(*_tag);
    if (_shadowDistance > 0) TakeShadows();
    // Joins the list before the shadows are set, since `ShowShadows` reads the distances from that
    // list.
    AllLive<CameraCutaway>().emplace_back(this);
    if (_shadows) ShowShadows(_usualShadowDistance);
    if (parts.camera) TakeCamera(); // last: this ends a hint, which gives back what nobody else has taken
}

CameraCutaway::~CameraCutaway()
{
    // Leaves the list first, so that `ShowShadows` no longer counts this object's distance.
    std::erase(AllLive<CameraCutaway>(), this);
    Guard(*this, [this] { GiveBack(); });
}

void CameraCutaway::GiveBack()
{
    if (_input) _input->LetGo(*this);
    if (_questPanel) _questPanel->HideOnCameraTween(false);
    if (_frames && !IsTakenByOthers(&CameraCutaway::_frames)) _frames->HideFrames();
    if (_windows && !IsTakenByOthers(&CameraCutaway::_windows)) _windows->Show();
    if (_hud && !IsTakenByOthers(&CameraCutaway::_hud)) {
        OnHudHidden(false);
        _hud->Show();
    }
    if (_tag) PopupQueueElement::Remove(*_tag);
    if (_shadows) ShowShadows(_usualShadowDistance);
    if (_camera && !IsTakenByOthers(&CameraCutaway::_camera)) {
        // The lock has to be lifted before the camera can be turned back to the player's point.
        _camera->SetDisableSetTarget(false);
        if (const Ref point = PlayerRoot::FindPart<PlayerCameraPoint>()) point->SetTarget();
    }
    if (_camera && _input) CameraHandler::GetInstance().leftByLook.reset();
}

template <class T> bool CameraCutaway::IsTakenByOthers(const Ref<T> CameraCutaway::* thing) const
{
    return std::ranges::any_of(AllLive<CameraCutaway>(), [&](const Ref<CameraCutaway>& other) {
        // Two unset references would compare as equal, so callers first check that their own is
        // set, or, as in `FollowPlayer`, rely on `Follow` to do nothing without a camera.
        return other && other != this && (*other).*thing == this->*thing;
    });
}

void CameraCutaway::LeaveToNext(std::shared_ptr<const CameraCutaway> rest)
{
    CameraHandler::GetInstance().leftByLook = std::move(rest);
}

// ---- The camera

void CameraCutaway::TakeCamera()
{
    CameraStaticService::StopTutorCamera();
    TransformFollower& follower = *CameraHandler::GetInstance().mainCameraFollower;
    follower.EndVisit();
    // A cutscene keeps its camera: `_camera` stays unset, so `Follow` does nothing and the
    // destructor leaves the lock alone.
    if (IsCutsceneOn()) return;
    _camera = &follower;
    follower.SetDisableSetTarget(true);
}

bool CameraCutaway::IsCutsceneOn()
{
    const auto hasCamera = [](const Ref<CameraCutaway>& cutaway) { return cutaway && cutaway->_camera; };
    // A locked target that no live cutaway accounts for means that something else, a cutscene, has
    // set the lock.
    return CameraHandler::GetInstance().mainCameraFollower->DisableSetTarget() &&
           std::ranges::none_of(AllLive<CameraCutaway>(), hasCamera);
}

bool CameraCutaway::IsCameraFree()
{
    const TransformFollower& follower = *CameraHandler::GetInstance().mainCameraFollower;
    const auto* const loader = DiNodeExternal::TryGet<AsyncLoadScene>();
    const bool isLeaving = loader && loader->IsLeaving();
    return !isLeaving && !follower.DisableSetTarget() && !follower.isTweened() && !CameraStaticService::IsRunning();
}

bool CameraCutaway::IsWayOutTaken()
{
    const auto takesIt = [](const Ref<CameraCutaway>& cutaway) { return cutaway && cutaway->_wayOut; };
    return std::ranges::any_of(AllLive<CameraCutaway>(), takesIt);
}

void CameraCutaway::Follow(SceneObject* target, std::optional<float> flightTime) const
{
    if (!_camera) return;
    // The cutaway's own lock is opened just for this one change of target, then closed again.
    _camera->SetDisableSetTarget(false);
    if (flightTime)
        _camera->SetTarget(target, TransformFollower::InitialUpdateType::UpdateSmoothly, *flightTime);
    else
        _camera->SetTarget(target);
    _camera->SetDisableSetTarget(true);
}

void CameraCutaway::FollowPlayer(std::optional<float> flightTime) const
{
    const Ref point = PlayerRoot::FindPart<PlayerCameraPoint>();
    if (point && !IsTakenByOthers(&CameraCutaway::_camera)) Follow(point->GetPoint(), flightTime);
}

void CameraCutaway::WhenCameraIsFree(const Object& owner, const std::function<void()>& look)
{
    constexpr float pause = 0.1f; // seconds
    CameraStaticService::StopTutorCamera();
    if (IsCameraFree()) return look();
    // Tries again every 0.1 seconds, in unscaled time, until no scene change, lock, tween or tutor
    // flight is left. If the camera is free at once, `look` runs inside the first call.
    Tween::Call(owner, pause, [&owner, look] { WhenCameraIsFree(owner, look); }).Unscaled();
}

// ---- Shadows

void CameraCutaway::TakeShadows()
{
    _shadows = CameraHandler::GetInstance().mainCamera;
    _usualShadowDistance = ShadowDistanceSetting::Get();
    // An earlier cutaway may have changed the setting already. If the usual distance is 50 and the
    // first look has set 80, the second reads 80 above, but takes over 50 from the first here.
    for (const Ref<CameraCutaway>& other : AllLive<CameraCutaway>())
        if (other && other->_shadows == _shadows) _usualShadowDistance = other->_usualShadowDistance;
}

void CameraCutaway::ShowShadows(float usualDistance)
{
    float furthest = 0;
    for (const Ref<CameraCutaway>& taker : AllLive<CameraCutaway>())
        if (taker && taker->_shadows) furthest = std::max(furthest, taker->_shadowDistance);
    // The furthest wish wins: looks with 80 and 120 give 120, and 80 once the second has ended.
    // With no taker left, `furthest` stays 0 and the usual distance returns.
    ShadowDistanceSetting::Set(furthest > 0 ? furthest : usualDistance);
}
