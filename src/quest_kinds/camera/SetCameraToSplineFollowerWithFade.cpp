#include "camera/CameraHandler.hpp"
#include "camera/RoomImpact.hpp"
#include "engine/Engine.hpp"
#include "engine/animation/SplineFollower.hpp"
#include "engine/object/Routines.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/assets/AssetDictionary.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "kernel/world/KeyReferenceObject.hpp"
#include "player/camera/ShadowDistanceSetting.hpp"
#include "quest_kinds/camera/CameraRun.hpp"
#include "quests/actions/GameAction.hpp"
#include "ui/UIManager.hpp"
#include "ui/screens/UITransition.hpp"

/// During which parts of a shot the roofs below the camera are open.
struct DummyRoomSectorRange {
    std::vector<Vector2> _ranges; ///< from and to, as shares of the shot
    DESCRIBED(DummyRoomSectorRange);
};
DESCRIBE(DummyRoomSectorRange) { FIELDS(_ranges); }

/// The camera flies a shot for each key of a spline follower, with cuts through black between them. It ends with its
/// step, and gives back exactly what it has taken by then.
class SetCameraToSplineFollowerWithFade final : public GameAction {
public:
    DESCRIBED(SetCameraToSplineFollowerWithFade);
    void OnStartAction(SceneObject& owner) override;
    void FireAction() override;
    void OnDisableAction(SceneObject&) override { Stop(); }
    void OnDestroyAction(SceneObject&) override { Stop(); }

    void ExecuteCamera() { Play(0); }
    /// Stops the flight or, if it stands, lets it go on.
    void PauseFollowing();

private:
    void Play(float delay);
    Routine Follow(float delay);
    void TakeScreen();
    Routine FadeToBlack();
    Routine Cut();
    Routine Wait(float seconds) const;
    Routine Watch();
    void OpenRoofs() const;
    float GetShareOfSector() const;
    void Stop();

    Ref<SplineFollower> _splineFollower;
    bool _useKey = false; ///< takes the follower from `_splineFollowerKey`, not from `_splineFollower`
    KeyReferenceObject<SplineFollower> _splineFollowerKey;
    /// One entry for each shot; that of the first shot is ignored.
    std::vector<DummyRoomSectorRange> _sectorDummyRanges;
    /// Seconds until the camera leaves, and for which it stands at the start and at the end of the flight.
    float _startDelay = 0, _startMoveDelay = 0, _delayAfterEndMove = 0;
    float _fadeDuration = 0.3f, _blackScreenDuration = 0.4f; ///< seconds for a fade, and for the black after it
    /// Fades and waits also while the game is paused; the flight itself then stands still.
    bool _ignoreTimeScale = true;
    /// A shot fades out when the follower's percent reaches this share of the shot's `end`.
    float _startFadePercent = 0.9f;
    /// The next shot sets off after this share of `_blackScreenDuration`.
    float _startMoveOnBlackScreenPercent = 0.9f;
    bool _addFadeToStart = false; ///< fades to black before the first shot, too
    SceneEvent<> onFirstShot;     ///< as that begins: with `_addFadeToStart`, behind the black
    float _shadowsDistance = 100; ///< metres
    /// Sets the shadows to `_defaultShadowsDistance` at the end; false: to what they were.
    bool _setDefaultShadowsDistance = false;
    float _defaultShadowsDistance = 45;
    bool _disableInputOnStart = true; ///< holds the player while the camera is away
    /// Hide the quest panel, already during `_startDelay` with `_hideQuestUiOnStartDelay`; show black bars; hide the
    /// HUD.
    bool _hideQuestUI = true, _hideQuestUiOnStartDelay = true, _showFrames = true, _hideUI = true;
    bool _playOnInstantDone = false; ///< plays also if the step is skipped, or passes in the frame in which it begins
    /// `Complete`: runs when the step is passed. `Start` and `Awake`: when it begins, but not again after a restart.
    GameActionExecuteAt _executeAt = GameActionExecuteAt::Start;

    Ref<SceneObject> _owner, _dummyRoomImpact;
    std::vector<RoutineId> _routines; ///< those of the present run
    std::size_t _currentSectorIndex = 0;
    // What it has taken
    std::shared_ptr<const CameraCutaway> _taken, _frames;
    bool _hasCamera = false, _isBlack = false;
};
DESCRIBE(SetCameraToSplineFollowerWithFade)
{
    FIELDS(_splineFollower, _useKey, _splineFollowerKey, _sectorDummyRanges, _startDelay, _startMoveDelay,
           _delayAfterEndMove, _ignoreTimeScale, _fadeDuration, _blackScreenDuration, _startFadePercent,
           _startMoveOnBlackScreenPercent, _addFadeToStart, onFirstShot);
    FIELDS(_shadowsDistance, _setDefaultShadowsDistance, _defaultShadowsDistance, _disableInputOnStart, _hideQuestUI,
           _hideQuestUiOnStartDelay, _showFrames, _hideUI, _playOnInstantDone, _executeAt);
}

void SetCameraToSplineFollowerWithFade::OnStartAction(SceneObject& owner)
{
    _owner = &owner;
    if (IsAtStart(_executeAt) && IsFirstRun() && (_playOnInstantDone || !IsInstantDone())) Play(_startDelay);
}

void SetCameraToSplineFollowerWithFade::FireAction()
{
    if (_executeAt == GameActionExecuteAt::Complete && (_playOnInstantDone || !IsInstantDone())) Play(_startDelay);
}

void SetCameraToSplineFollowerWithFade::PauseFollowing()
{
    if (!_routines.empty() && _splineFollower->GetPercent() < 1) _splineFollower->follow = !_splineFollower->follow;
}

// ---- A run

void SetCameraToSplineFollowerWithFade::Play(float delay)
{
    if (_useKey) _splineFollower = _splineFollowerKey.Reference();
    if (!_splineFollower || !_owner) return Log::Error("No target for camera spline follower!", _owner.Get());
    Stop();
    if (_splineFollower->keys.empty()) return Log::Error("No keys for camera spline cutscene", _owner.Get());

    SceneObject& camera = CameraHandler::GetInstance().mainCameraFollower->Owner();
    _dummyRoomImpact = &(*RootDatabase::Get<SceneObjectDictionarySO>())["Dummy_RoomImpact_Big"].Copy(&camera);
    _currentSectorIndex = 0;
    _routines = {StartRoutine(*this, Watch()), StartRoutine(*this, Follow(delay))};
}

Routine SetCameraToSplineFollowerWithFade::Follow(float delay)
{
    _taken =
        CameraCutaway::Take({.questPanel = _hideQuestUI && _hideQuestUiOnStartDelay, .step = _owner, .wayOut = true});
    co_await Wait(delay);
    while (CameraCutaway::IsCutsceneOn()) co_await NextFrame{};
    TakeScreen();
    if (_addFadeToStart) co_await FadeToBlack();
    onFirstShot();
    _frames = CameraCutaway::Take({.frames = _showFrames, .areFramesSudden = _addFadeToStart});

    const Ref<SplineFollower> path = _splineFollower;
    path->Rebuild();
    path->SetPercent(path->keys.front().start);
    _taken->Follow(&path->Owner());
    co_await Wait(_startMoveDelay);

    for (std::size_t i = 0; i < path->keys.size(); ++i) {
        const SplineFollower::Key shot = path->keys[i];
        const bool isLast = i + 1 == path->keys.size();
        _currentSectorIndex = i;
        path->SetPercent(shot.start);
        path->follow = !_isBlack;
        if (_isBlack) co_await Cut();
        const float end = std::min(isLast ? shot.end : shot.end * _startFadePercent, 1.f);
        while (path->IsLive() && path->GetPercent() < end) co_await NextFrame{};
        if (!isLast) co_await FadeToBlack();
    }
    path->follow = false;
    co_await Wait(_delayAfterEndMove);
    Stop();
}

void SetCameraToSplineFollowerWithFade::TakeScreen()
{
    _hasCamera = true;
    _taken = CameraCutaway::Take({.player = _disableInputOnStart,
                                  .camera = true,
                                  .windows = true,
                                  .hud = _hideUI,
                                  .questPanel = _hideQuestUI,
                                  .shadowDistance = _shadowsDistance,
                                  .step = _owner,
                                  .wayOut = true});
}

Routine SetCameraToSplineFollowerWithFade::FadeToBlack()
{
    _isBlack = true;
    UITransition& fade = *UIManager::GetModule<UITransition>();
    fade.KillFadeTween();
    fade.FadeIn(_fadeDuration, 0, _ignoreTimeScale);
    co_await Wait(_fadeDuration);
}

/// The shot is already moving when the picture comes back.
Routine SetCameraToSplineFollowerWithFade::Cut()
{
    CameraHandler::GetInstance().mainCameraFollower->ForceUpdate(TransformFollower::AnimateType::PositionAndRotation);
    co_await Wait(_blackScreenDuration * _startMoveOnBlackScreenPercent);
    _splineFollower->follow = true;
    co_await Wait(_blackScreenDuration * (1 - _startMoveOnBlackScreenPercent));
    _isBlack = false;
    UIManager::GetModule<UITransition>()->FadeOut(_fadeDuration, 0, _ignoreTimeScale);
}

Routine SetCameraToSplineFollowerWithFade::Wait(float seconds) const
{
    if (seconds <= 0) co_return;
    if (_ignoreTimeScale)
        co_await UnscaledSeconds{seconds};
    else
        co_await Seconds{seconds};
}

/// In each frame before the camera moves on: a run that has lost its path ends at once.
Routine SetCameraToSplineFollowerWithFade::Watch()
{
    while (_splineFollower) {
        OpenRoofs();
        co_await NextFrame{};
    }
    Stop();
}

// ---- Open roofs

void SetCameraToSplineFollowerWithFade::OpenRoofs() const
{
    const auto holds = [share = GetShareOfSector()](Vector2 range) { return range.x <= share && share <= range.y; };
    _dummyRoomImpact->SetActive(_currentSectorIndex > 0 && _currentSectorIndex < _sectorDummyRanges.size() &&
                                std::ranges::any_of(_sectorDummyRanges[_currentSectorIndex]._ranges, holds));
}

float SetCameraToSplineFollowerWithFade::GetShareOfSector() const
{
    auto [start, end] = _splineFollower->keys.at(_currentSectorIndex);
    const float percent = _splineFollower->GetPercent();
    if (start > end) { // it runs over the end of the spline
        if (percent <= start && percent >= end) return 0;
        percent > start ? ++end : --start;
    }
    return start == end ? 0 : Clamp01((percent - start) / (end - start));
}

// ---- The end

void SetCameraToSplineFollowerWithFade::Stop()
{
    if (_routines.empty()) return;
    for (RoutineId routine : std::exchange(_routines, {})) Engine::Get().routines.Stop(routine);
    RoomImpact::Remove(std::exchange(_dummyRoomImpact, nullptr).Get());
    if (_splineFollower) _splineFollower->follow = false;
    if (const Ref fade = UIManager::GetModule<UITransition>(); std::exchange(_isBlack, false) && fade) {
        fade->KillFadeTween();
        fade->FadeOut(_fadeDuration, 0, _ignoreTimeScale);
    }
    const bool hadCamera = std::exchange(_hasCamera, false);
    if (hadCamera) _taken->FollowPlayer(CameraRun::returnTime);
    _frames.reset();
    _taken.reset();
    if (hadCamera && _setDefaultShadowsDistance) ShadowDistanceSetting::Set(_defaultShadowsDistance);
}
