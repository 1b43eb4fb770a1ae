/*
 * Plays the stage that belongs to the present move level, and at a later start restores what the
 * played stages have left. SetMove marks the stage as running and picks one of four ways to play
 * it; EndStage clears the mark. Along splines, MoveBySpline begins a step, and EndSpline, called
 * from outside when the follower arrives, begins the next or finishes. Pointers to the stage are
 * held across waits, so the list of stages must not change meanwhile.
 */
#include "engine/animation/Animator.hpp"
#include "engine/animation/SplineFollower.hpp"
#include "engine/platform/Log.hpp"
#include "obstacles/machines/bulldozer/Bulldozer.hpp"
#include "obstacles/machines/bulldozer/BulldozerCraneController.hpp"
#include "sounds/UISounds.hpp"
#include "ui/widgets/AnimatedEdges.hpp"

const BulldozerMoveStage* Bulldozer::CurrentStage() const
{
    // Levels count from 1, the list from 0: with 5 stages, level 5 gives index 4, while levels 0
    // and 6 give none.
    const bool isListed = _moveLevel >= 1 && _moveLevel <= int(_bulldozerMoveStages.size());
    return isListed ? &_bulldozerMoveStages[std::size_t(_moveLevel - 1)] : nullptr;
}

void Bulldozer::SetMove()
{
    const Stage* const stage = CurrentStage();
    if (!stage) return;
    if (!_animator) _animator = Owner().GetComponentInChildren<Animator>();
    _animatedEdges->Hide(true);
    _isInStage = true;
    EnableMovePanel();
    stage->onStageStarted();
    UISounds::Instance().PlayBulldozerMove(_moveLevel, Owner().GetPosition());

    switch (stage->moveType) {
    case MoveType::Move:
        StartRoutine(DriveThroughPoints(stage));
        break;
    case MoveType::MoveSpline:
        _stepIndex = 0;
        _isProcess = true;
        DelayCall(stage->startDelay, [this, stage] {
            Teleport(*stage);
            // Without splines there is no arrival that could lead to EndSpline, so the stage is
            // closed here; otherwise `_isProcess` would stay on.
            if (!stage->moveSplines.empty()) return MoveBySpline();
            _isProcess = false;
            EndStage();
        });
        break;
    case MoveType::MoveBoom:
        StartRoutine(WorkCrane(stage));
        break;
    case MoveType::Action:
        // The stage counts as over before its event is raised, even while `startDelay` is still
        // running.
        EndStage();
        RunActionStage(*stage);
    }
}

void Bulldozer::EndStage()
{
    _isInStage = false;
    EnableMovePanel();
}

void Bulldozer::Teleport(const Stage& stage)
{
    if (stage.needTeleport) PlaceAt(Owner(), stage.teleportPoint);
}

void Bulldozer::Animate(const char* state) const
{
    if (_animator) _animator->CrossFade(state, 0.1f);
}

// ---- In straight lines

Routine Bulldozer::DriveThroughPoints(const Stage* stage)
{
    constexpr float firstTurnTime = 0.7f, lastTurnTime = 1;
    if (stage->needTeleport) {
        co_await Seconds{stage->startDelay};
        Teleport(*stage);
    }
    for (const BulldozerMove& step : stage->movePoints) {
        const auto& points = step.movePointsParent->GetChildren();
        // The code below needs a first and a last point. A step without points is skipped whole,
        // with its delay and its object.
        if (points.empty()) continue;
        // Positions and the last rotation are copied before the drive, so points that move along
        // with the bulldozer do not shift its way.
        std::vector<Vector3> way;
        for (const auto& point : points) way.push_back(point->GetPosition());
        const Quaternion lastRotation = points.back()->GetRotation();

        co_await Seconds{step.stepDelay};
        if (step.rotateToDir) {
            Tween::Rotation(Owner(), Quaternion::Look(way.front() - Owner().GetPosition()), firstTurnTime);
            co_await Seconds{firstTurnTime};
        }
        step.Take(Owner());
        // BySpeed makes the third argument a speed, so the duration is not known here and the loop
        // asks in each frame whether the drive is over.
        const Tween drive = Tween::Path(Owner(), way, step.moveSpeed, Tween::Way::Straight).BySpeed().Ease(InOutSine);
        while (drive.IsRunning()) co_await NextFrame{};
        if (step.rotateToLastDir) {
            Tween::Rotation(Owner(), lastRotation, lastTurnTime);
            co_await Seconds{lastTurnTime};
        }
        step.Release();
    }
    EndStage();
}

// ---- Along splines

void Bulldozer::MoveBySpline()
{
    const BulldozerSplineMove& step = CurrentStage()->moveSplines.at(_stepIndex);
    _isBackward = step.isBackward;
    PutOnSpline(step, 0);
    IsMoving(true);
    DelayCall(step.stepDelay, [this, &step] { StartSpline(step); });
}

void Bulldozer::PutOnSpline(const BulldozerSplineMove& step, float percent) const
{
    _splineFollower->spline = step.spline;
    // BulldozerWheelController reads this yaw too: near 180, it lets the wheels after the first
    // two steer most.
    _splineFollower->rotationOffset = {0, step.isBackward ? 180.f : 0, 0};
    _splineFollower->Rebuild();
    _splineFollower->SetPercent(percent);
}

void Bulldozer::StartSpline(const BulldozerSplineMove& step)
{
    constexpr float paceOfClip = 1.5f; // metres a second
    const auto setSpeed = [this](float speed) {
        _splineFollower->followSpeed = speed;
        // At 3 metres a second the parameter becomes 2, or -2 when driving backward.
        if (_animator) _animator->SetFloat("moveSpeed", (_isBackward ? -speed : speed) / paceOfClip);
    };
    _splineFollower->follow = true;
    Animate("move");
    _acceleration = Tween::Value(*this, _splineFollower->followSpeed, step.moveSpeed, step.accelerationTime, setSpeed)
                        .Ease(step.accelerationCurve);
    step.onSplineStartEvent();
    step.Take(Owner());
}

void Bulldozer::EndSpline()
{
    if (!CurrentStage()) return;
    const std::vector<BulldozerSplineMove>& steps = CurrentStage()->moveSplines;
    const BulldozerSplineMove& step = steps.at(_stepIndex);
    step.onSplineEndEvent();
    step.Release();
    // After a drive shorter than `accelerationTime` the tween is still running, and would set
    // `followSpeed` again once it has been zeroed below.
    _acceleration.Kill();
    _splineFollower->follow = false;
    _splineFollower->followSpeed = 0;
    if (_stepIndex + 1 < steps.size()) {
        ++_stepIndex;
        return MoveBySpline();
    }
    EndStage();
    // If the flag keeps it on, SetProcessState or a later stage has to switch it off.
    if (!step.dontDisableIsProcess) _isProcess = false;
    IsMoving(false);
    Animate("idle");
    _animatedEdges->SetDisable(false);
}

// ---- With the crane

Routine Bulldozer::WorkCrane(const Stage* stage)
{
    constexpr float untilTheDriverIsReady = 0.95f;
    auto* const crane = Owner().GetComponentInChildren<BulldozerCraneController>();
    if (!crane) {
        Log::Error("Не найден компонент управления краном", this);
        EndStage();
        co_return;
    }
    _isProcess = _isUsingCrane = true;
    _headTarget = crane->HeadTarget();
    DelayCall(untilTheDriverIsReady, [this] {
        if (_animator && _isUsingCrane) _animator->Play("crane");
    });
    co_await crane->MoveCrane(&stage->boomMoves);
    Animate("idle");
    stage->onStageEnded();
    EndStage();
    _isProcess = _isUsingCrane = false;
}

void Bulldozer::RunActionStage(const Stage& stage)
{
    DelayCall(stage.startDelay, [&stage] { stage.actionStage.onStageStart(); });
}

// ---- At a later start

void Bulldozer::MoveStagesLoad()
{
    if (!CurrentStage()) return;
    CurrentStage()->onOnlyThisLoadedEvent();
    // The check above also keeps the level within the list. Stages are loaded in the order in
    // which they were played, so where several of them place the same object, the last one wins.
    for (int index = 0; index < _moveLevel; ++index) LoadStage(_bulldozerMoveStages[std::size_t(index)]);
}

void Bulldozer::LoadStage(const Stage& stage)
{
    const auto placeThings = [](const auto& steps) {
        for (const BulldozerStep& step : steps) step.PlaceAsLoaded();
    };
    stage.onStageLoadedEvent();
    switch (stage.moveType) {
    case MoveType::Move:
        PlaceAt(Owner(), stage.startLoadPos);
        return placeThings(stage.movePoints);
    case MoveType::MoveSpline:
        // Percent 1 is the end of the spline. Earlier splines of the stage are passed over, since
        // the last one alone decides where the machine stands.
        if (!stage.moveSplines.empty()) PutOnSpline(stage.moveSplines.back(), 1);
        return placeThings(stage.moveSplines);
    case MoveType::MoveBoom:
        return placeThings(stage.boomMoves);
    case MoveType::Action:
        // This compares addresses, so `stage` has to be the element of the list itself, not a
        // copy.
        if (&stage != CurrentStage() && !stage.actionStage.CanBeLoaded) return;
        PlaceAt(Owner(), stage.startLoadPos);
        RunActionStage(stage);
    }
}
