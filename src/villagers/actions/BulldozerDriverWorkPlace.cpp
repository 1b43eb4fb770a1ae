/*
 * Puts an actor on a bulldozer and keeps his animation in step with the machine. Enter seats him
 * at once after loading, or else lets him jump up; Update then compares the machine's state with
 * _isWorking and switches between work and idle only when they differ. Exit undoes this: it sets
 * him on the ground, releases him and fades back to walking.
 */
#include "engine/animation/Animator.hpp"
#include "engine/navigation/Navigation.hpp"
#include "engine/time/Tween.hpp"
#include "kernel/animation/RotateHeadToTarget.hpp"
#include "kernel/services/IDiNode.hpp"
#include "spots/IActorWorkPlace.hpp"
#include "villagers/actions/WorkPlaceBehaviour.hpp"

/// Climbs onto the bulldozer, and there builds, drives, works the crane or idles, as the machine says.
class BulldozerDriverWorkPlace final : public WorkPlaceBehaviour {
public:
    DESCRIBED(BulldozerDriverWorkPlace);

protected:
    void Enter(SceneObject& actor, IDiNode& container) override
    {
        // May be missing, so each use of the head checks for it.
        _head = container.TryGet<RotateHeadToTarget>();
        HoldActor(actor, container);
        if (IsActionLoaded()) {
            actor.SetPosition(_actorParent->GetPosition());
            actor.SetRotation(_actorParent->GetRotation());
            _animator->Play(_animationIdleKey);
        } else {
            FadeToIdle(_animationClimbKey, _animationClimbBuildKey);
            if (_actorParent) ClimbUp();
        }
        for (const auto& [events, state] : GetBars()) Follow(*events, *state);
        _enterEvent(&actor);
    }

    void Update() override
    {
        const bool isBusy = Machine().InProgress() || Machine().IsBuilding();
        // _isWorking makes each switch happen once and not in every frame. TakeFirstIdle stands
        // last so that it is not asked while he climbs; the first idle would otherwise cut the
        // climb short. Work does not wait for the climb.
        if (isBusy && !_isWorking)
            SwitchToWork();
        else if (!isBusy && (_isWorking || (!IsClimbing() && TakeFirstIdle())))
            SwitchToIdle(false);
        if (_isWorking) _animator->SetBool("isDrivingBack", Machine().IsBackward());
        EndIfComplete();
    }

    void Exit(bool) override
    {
        ClimbDown();
        ReleaseActor();
        // Also when he never worked: it fades to walking, turns the head back and raises
        // _onNotWorkEvent.
        SwitchToIdle(true);
        for (const auto& [events, state] : GetBars()) events->StopListen();
        _exitEvent();
    }

private:
    // The cast to a reference throws if the place is of another kind, so this action can only be
    // used at a bulldozer.
    IActorBulldozerWorkPlace& Machine() const { return dynamic_cast<IActorBulldozerWorkPlace&>(*WorkPlace); }

    std::vector<std::pair<AnimationEventBar*, const std::string*>> GetBars()
    {
        return {{&_animationEvents, &_animationKey},
                {&_animationIdleEvents, &_animationIdleKey},
                {&_animationBuildEvents, &_animationBuildKey},
                {&_animationClimbEvents, &_animationClimbKey},
                {&_animationClimbBuildEvents, &_animationClimbBuildKey},
                {&_animationCraneEvents, &_animationCraneKey}};
    }

    void SwitchToWork()
    {
        _isWorking = true;
        // Props and tool of the idle state go first, as building puts on its own equipment below.
        TakeOffProps();
        PutToolAway();
        if (Machine().IsBuilding()) {
            Wear(_equips);
            FadeTo(_animationBuildKey);
        } else if (Machine().IsUsingCrane()) {
            FadeTo(_animationCraneKey);
            if (_head && Machine().HeadTarget())
                _head->SetHeadTurnState(true, Machine().HeadTarget().Get(), _transitionTime);
        } else {
            FadeTo(_animationKey);
        }
        AttachActor();
        _onWorkEvent();
    }

    void SwitchToIdle(bool isExit)
    {
        _isWorking = false;
        TakeOffProps();
        TakeToolBack();
        if (_head) _head->SetHeadTurnState(false, nullptr);
        if (isExit || !_useIdleAnimation)
            FadeTo("Movement");
        else
            FadeToIdle(_animationIdleKey, _animationBuildKey);
        _onNotWorkEvent();
    }

    /// What is not built yet he mends meanwhile.
    void FadeToIdle(const std::string& state, const std::string& buildState)
    {
        if (!Machine().IsBuilded()) Wear(_equips);
        FadeTo(Machine().IsBuilded() ? state : buildState);
    }

    void ClimbUp()
    {
        constexpr float height = 0.6f, seconds = 0.5f;
        _climb = Tween::Jump(*_actorGO, _actorParent->GetPosition(), height, seconds).EndWith(*this).OnComplete([this] {
            _actorGO->SetPosition(_actorParent->GetPosition()); // the bulldozer may have driven on
        });
    }

    bool IsClimbing() const
    {
        // During a transition the state that he fades to counts. Otherwise a climb that has just
        // begun would still be taken for the state before it.
        const Animator::StateInfo shown =
            _animator->IsInTransition() ? _animator->GetNextState() : _animator->GetCurrentState();
        return _climb.IsRunning() || (shown.name == _animationClimbKey && shown.time < 1);
    }

    void ClimbDown()
    {
        // A jump that still runs would go on pulling him to the seat after he has been set down.
        _climb.Kill();
        DetachActor();
        const auto ground = Navigation::NearestPoint(_actorGO->GetPosition());
        // With no ground to be found he is detached, but stays where he is.
        if (!ground) return;
        constexpr float seconds = 0.3f;
        SceneObject& figure = _animator->Owner();
        // Noted before the actor moves, because the figure hangs below him and moves along. If the
        // ground is 2 m lower, the figure is put back 2 m above the actor and then sinks to local
        // zero in 0.3 s.
        const Vector3 seat = figure.GetPosition();
        _actorGO->SetPosition(*ground);
        figure.SetPosition(seat); // he may walk at once, but is seen to jump down
        Tween::LocalPosition(figure, Vector3::zero, seconds);
    }

    std::string _animationBuildKey, _animationClimbKey, _animationClimbBuildKey, _animationCraneKey;
    AnimationEventBar _animationBuildEvents, _animationClimbEvents, _animationClimbBuildEvents, _animationCraneEvents;

    Ref<RotateHeadToTarget> _head;
    Tween _climb;
};
DESCRIBE(BulldozerDriverWorkPlace)
{
    FIELDS(_animationBuildKey, _animationBuildEvents, _animationClimbKey, _animationClimbEvents,
           _animationClimbBuildKey, _animationClimbBuildEvents, _animationCraneKey, _animationCraneEvents);
}
