#include "engine/animation/SplineFollower.hpp"
#include "kernel/world/KeyReferenceObject.hpp"
#include "quest_kinds/camera/CameraRun.hpp"
#include "quests/actions/GameAction.hpp"

/// The settings of `SetCameraToSplineFollower`, for the run that goes on without its step.
struct CameraSplineRun : CameraRun {
    static Routine Run(std::shared_ptr<const CameraSplineRun> run);
    static Routine Fly(std::shared_ptr<const CameraSplineRun> run, std::shared_ptr<const CameraCutaway> taken);

    Ref<SplineFollower> _splineFollower;
    bool _overrideFollowerSpeed = false; ///< flies at `_moveSpeed`, not at the speed of `_splineFollower`
    float _moveSpeed = 1;                ///< metres a second
    float _startMoveDelay = 0;           ///< unscaled seconds for which the camera waits at the start of the spline
};

/// The camera runs along a spline, stays at its end and comes back; meanwhile the player stands still.
class SetCameraToSplineFollower final : public GameAction, public CameraSplineRun {
public:
    DESCRIBED(SetCameraToSplineFollower);

    void OnStartAction(SceneObject& owner) override
    {
        _step = &owner;
        if (IsAtStart(_executeAt) && IsFirstRun()) Play();
    }
    void FireAction() override
    {
        if (_executeAt == GameActionExecuteAt::Complete) Play();
    }

private:
    void Play()
    {
        if (_useKey) _splineFollower = _splineFollowerKey.Reference();
        if (_splineFollower && _step && !IsInstantDone()) Start(Run(std::make_shared<CameraSplineRun>(*this)));
    }

    bool _useKey = false; ///< takes the follower from `_splineFollowerKey`, not from `_splineFollower`
    KeyReferenceObject<SplineFollower> _splineFollowerKey;
    /// `Complete`: runs when the step is passed. `Start` and `Awake`: when it begins, but not again after a restart.
    GameActionExecuteAt _executeAt = GameActionExecuteAt::Complete;
};
DESCRIBE(SetCameraToSplineFollower)
{
    FIELDS(_splineFollower, _useKey, _splineFollowerKey, _overrideFollowerSpeed, _moveSpeed, _startMoveDelay,
           _startDelay, _lookDelay, _disableInputOnStart, _hideQuestUI, _showFrames, _hideUI, _executeAt);
}

Routine CameraSplineRun::Run(std::shared_ptr<const CameraSplineRun> run)
{
    const std::shared_ptr<const CameraCutaway> taken = co_await Begin(run);
    if (run->_splineFollower) co_await Fly(run, taken);
    taken->FollowPlayer(returnTime);
}

Routine CameraSplineRun::Fly(std::shared_ptr<const CameraSplineRun> run, std::shared_ptr<const CameraCutaway> taken)
{
    const Ref<SplineFollower> path = run->_splineFollower;
    path->Rebuild();
    path->SetPercent(0);
    taken->Follow(&path->Owner());
    co_await UnscaledSeconds{run->_startMoveDelay};
    if (!path) co_return;

    const float usualSpeed = path->followSpeed;
    if (run->_overrideFollowerSpeed) path->followSpeed = run->_moveSpeed;
    path->follow = true;
    while (path && path->IsLive() && path->GetPercent() < 1) co_await NextFrame{};
    if (!path) co_return;
    path->follow = false;
    path->followSpeed = usualSpeed;
    co_await UnscaledSeconds{run->_lookDelay};
}
