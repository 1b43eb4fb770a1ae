#include "camera/CameraHandler.hpp"
#include "engine/object/Copier.hpp"
#include "engine/object/SceneEvent.hpp"
#include "engine/render/Visual.hpp"
#include "expeditions/levels/spawns/MainGoalSpawn.hpp"
#include "kernel/objects/TweenUtilities.hpp"
#include "kernel/world/KeyReferenceObject.hpp"
#include "quests/actions/GameAction.hpp"
#include "quests/conditions/IConditionHasTarget.hpp"
#include "quests/hints/CameraCutaway.hpp"
#include "quests/hints/CameraFlightSounds.hpp"
#include "quests/steps/ConditionValidator.hpp"

/// The camera flies to look at one point and comes back; meanwhile the player stands still.
class CameraLookAtTween final : public GameAction {
public:
    DESCRIBED(CameraLookAtTween);
    void OnStartAction(SceneObject& owner) override;
    void FireAction() override;

private:
    void ChooseTarget();
    bool IsCheckMet() const;
    bool CanWait() const;
    void Start();
    void MoveAfter(float delay);
    void Move();
    void Blink() const;

    // What the camera looks at. Where several switches are on, the last one that finds something wins.
    Ref<SceneObject> _target;
    bool _useKey = false; ///< looks at the object of `_keyTarget`, not at `_target`
    KeyReferenceObject<SceneObject> _keyTarget;
    bool _autoTarget = false;     ///< looks at the target of the step's first condition that has one
    bool _searchMainGoal = false; ///< looks at the main goal of the expedition

    Vector3 _offset;           ///< metres from the target to the point that it looks at
    float _distance = 85;      ///< metres between the camera and that point
    bool _useRotation = false; ///< turns the camera to `_euler`; false: it looks as in play
    Vector3 _euler;
    float _startDelay = 0;   ///< unscaled seconds until the camera leaves
    float _lookDelay = 1;    ///< seconds for which the camera stays there
    bool _blinkMesh = false; ///< lets `_renderers` flash as the camera leaves
    std::vector<Ref<Visual>> _renderers;
    bool _useDummyRoomImpact = false; ///< puts a "Hint Marker" where it looks
    /// Hide the quest panel; hide the HUD; show black bars.
    bool _hideQuestUI = false, _hideUI = false, _showFrames = false;
    /// Lets the player walk as soon as the camera is back; false: not before the next camera action ends.
    bool _enableInputOnComplete = true;

    /// `Complete`: looks when the step is passed; the player cannot leave the scene before he has seen it. `Start`:
    /// when the step begins, but not again after a restart; a player who leaves first misses it.
    GameActionExecuteAt _executeAt = GameActionExecuteAt::Complete;
    /// Skips the look if `_conditionCheck` is met when its moment comes, such as when he has built the place already.
    bool _useConditionCheck = false;
    std::shared_ptr<Condition> _conditionCheck;
    SceneEvent<> onOver; ///< when the camera is back, or as soon as it is clear that it stays with the player

    Ref<SceneObject> _owner;
    bool _isLooking = false; ///< while true, a second tap on the hint button does nothing
};
DESCRIBE(CameraLookAtTween)
{
    FIELDS(_autoTarget, _searchMainGoal, _useKey, _keyTarget, _target, _blinkMesh, _renderers, _offset, _useRotation,
           _euler, _distance, _lookDelay, _startDelay);
    FIELDS(_hideQuestUI, _hideUI, _useDummyRoomImpact, _showFrames, _enableInputOnComplete, _executeAt,
           _useConditionCheck, _conditionCheck, onOver);
}

void CameraLookAtTween::OnStartAction(SceneObject& owner)
{
    if (IsInstantDone()) return;
    _owner = &owner;
    ChooseTarget();
    if (_executeAt == GameActionExecuteAt::Start) IsFirstRun() ? Start() : onOver();
}

void CameraLookAtTween::FireAction()
{
    if (IsInstantDone()) return onOver();
    if (_executeAt != GameActionExecuteAt::Complete) return;
    if (!conditionValidator && _owner) ChooseTarget(); // a hint is asked for again and again
    Start();
}

void CameraLookAtTween::ChooseTarget()
{
    if (_useKey) _target = _keyTarget.Reference();
    // Inside another action it belongs to no step, but may stand on one.
    if (auto* step = conditionValidator ? conditionValidator.Get() : _owner->GetComponent<ConditionValidator>();
        step && _autoTarget) {
        for (const Condition* condition : step->conditionArray().GetConditions()) {
            const auto* const about = dynamic_cast<const IConditionHasTarget*>(condition);
            if (!about || !about->target() || condition->IsDone()) continue;
            _target = about->target();
            break;
        }
    }
    if (!_searchMainGoal) return;
    if (const auto goals = MainGoalSpawn::FindActive(); !goals.empty()) _target = &goals.front()->Owner();
}

bool CameraLookAtTween::IsCheckMet() const
{
    if (!_useConditionCheck || !_conditionCheck || !_owner) return false;
    const auto check = Copier().CopyOwned(*_conditionCheck); // as a condition can begin only once
    check->InitCondition(*_owner);
    const bool isMet = check->IsMetNow();
    check->OnDisable();
    return isMet;
}

/// A look at a new step gives way to whatever the player does, unless it has to end what another film has begun.
bool CameraLookAtTween::CanWait() const
{
    return _executeAt == GameActionExecuteAt::Start && !CameraHandler::GetInstance().leftByLook;
}

void CameraLookAtTween::Start()
{
    if (!_target && _useKey) _target = _keyTarget.Reference(); // he may have built it since the step began
    if (!_target) return onOver();
    _startDelay > 0 ? MoveAfter(_startDelay) : Move();
}

/// The wait belongs to the camera and holds the panel, which comes back even if this action ends before it.
void CameraLookAtTween::MoveAfter(float delay)
{
    const auto move = [self = Ref(this),
                       taken = CameraCutaway::Take({.questPanel = _hideQuestUI, .wayOut = !CanWait()})] {
        if (self) self->Move();
    };
    Tween::Call(CameraHandler::GetInstance(), delay, move).Unscaled();
}

void CameraLookAtTween::Move()
{
    constexpr float pause = 0.1f; // seconds
    const bool mustWait = CanWait() ? !CameraCutaway::IsCameraFree() : CameraCutaway::IsCutsceneOn();
    if (mustWait) return MoveAfter(pause);
    if (!_target || IsCheckMet()) return onOver();
    if (std::exchange(_isLooking, true)) return;
    const auto onBack = [self = Ref(this), letsGo = _enableInputOnComplete] {
        if (self) self->_isLooking = false;
        CameraFlightSounds::Return();
        if (!letsGo) CameraCutaway::LeaveToNext(CameraCutaway::Take({.player = true}));
        if (self) self->onOver();
    };
    // This comes first: a look that it cuts short brings the music back.
    CameraHandler::GetInstance().mainCameraFollower->LookAtTween(
        {.targetPoint = _target->GetPosition() + _offset,
         .targetAngles = _useRotation ? std::optional(_euler) : std::nullopt,
         .distance = _distance,
         .lookDelay = _lookDelay,
         .isForced = true,
         .useDummyRoomImpact = _useDummyRoomImpact,
         .taken = CameraCutaway::Take({.player = true,
                                       .camera = true,
                                       .windows = true,
                                       .hud = _hideUI,
                                       .questPanel = _hideQuestUI,
                                       .frames = _showFrames,
                                       .wayOut = true}),
         .onComplete = onBack});
    CameraFlightSounds::Leave();
    if (_blinkMesh) Blink();
}

void CameraLookAtTween::Blink() const
{
    constexpr float strength = 0.3f, time = 0.5f;
    constexpr int loops = 2;
    for (const Ref<Visual>& renderer : _renderers)
        if (renderer) TweenUtilities::FlashMaterial(*renderer, strength, time, loops, Color{1, 1, 1, 1});
}
