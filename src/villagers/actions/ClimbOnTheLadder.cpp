/*
 * Moves the player along a ladder with tweens while physics and his input are held off. Climb
 * takes him over the rungs from one end to the other, StepOff from there to the ground, and only
 * then does the action end. Exit gives back what Enter took, also after an interruption.
 */
#include "engine/animation/Animator.hpp"
#include "engine/physics/Body.hpp"
#include "engine/time/Tween.hpp"
#include "kernel/services/IDiNode.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"
#include "spots/SmartActionObjectBehaviour.hpp"

/// Carries the player up or down a ladder.
class ClimbOnTheLadder final : public SmartActionObjectBehaviour {
public:
    DESCRIBED(ClimbOnTheLadder);
    enum class LadderDir : int { Up, Down };
    /// One end of the ladder.
    struct LadderPoints {
        Ref<SceneObject> enterPoint; ///< on the ground
        Ref<SceneObject> endAnimationPoint;
        Ref<SceneObject> leavePoint; ///< on the rungs
        DESCRIBED(LadderPoints);
    };

protected:
    void Enter(SceneObject& actor, IDiNode& container) override
    {
        _actor = &actor;
        _animator = container.Get<Animator>();
        _body = actor.GetComponent<Body>();
        // Physics would otherwise work against the tween. The old value is kept, as the body may
        // have been kinematic before.
        _wasKinematic = std::exchange(_body->isKinematic, true);
        _onStartAction();
        User::GetInput().Hold(*this);
        Climb();
    }

    void Exit(bool interupt) override
    {
        if (interupt) {
            // He must not be left hanging when the climb breaks off. On a ladder 6 m high, he is
            // put at the foot from 2 m and at the top from 4 m; at equal distances the foot wins.
            const Vector3 top = _upPoints.enterPoint->GetPosition(), foot = _downPoints.enterPoint->GetPosition();
            const Vector3 hanging = _actor->GetPosition();
            _actor->SetPosition(Distance(hanging, top) < Distance(hanging, foot) ? top : foot);
            _animator->CrossFade("Movement", fade);
        }
        _body->isKinematic = _wasKinematic;
        User::GetInput().LetGo(*this);
        _onEndAction();
    }

private:
    static constexpr float fade = 0.25f;
    bool IsUp() const { return _ladderDir == LadderDir::Up; }
    const LadderPoints& Goal() const { return IsUp() ? _upPoints : _downPoints; }

    void Climb()
    {
        // Speeds and not durations, as Move calls BySpeed: a path of 6 m takes 3 s up, after the
        // delay, and 2 s down.
        constexpr float speedUp = 2, speedDown = 3, untilHeHasAGrip = 0.65f;
        const LadderPoints& start = IsUp() ? _downPoints : _upPoints;
        // Noted before the move, so that the first update does not take the starting rung for a
        // new one.
        _rung = FindRung();
        Move("ladder_start", {start.leavePoint->GetPosition(), Goal().leavePoint->GetPosition()},
             IsUp() ? speedUp : speedDown)
            .Ease(Linear)
            .Delay(IsUp() ? untilHeHasAGrip : 0)
            .OnUpdate([this] { KnockAtRungs(); })
            .OnComplete([this] { StepOff(); });
    }

    void KnockAtRungs()
    {
        // One call for each change of number, so a frame that passes two rungs still gives one.
        if (const int rung = FindRung(); std::exchange(_rung, rung) != rung) _animator->Call("PlayUpToTowerAnimClip");
    }

    /// The number of the one on which he stands, from the ground.
    int FindRung() const
    {
        constexpr float distance = 0.35f; // metres from rung to rung
        // At 1 m above the lowest point, 1 / 0.35 = 2.86 gives rung 2. Rounding down also keeps
        // heights just below that point apart from rung 0, as -1.
        return int(std::floor((_actor->GetPosition().y - _downPoints.leavePoint->GetPosition().y) / distance));
    }

    void StepOff()
    {
        constexpr float speed = 1.5f;
        Move("ladder_end", {Goal().enterPoint->GetPosition()}, speed).Ease(OutSine).OnComplete([this] { EndAction(); });
    }

    Tween Move(const std::string& state, std::vector<Vector3> points, float speed)
    {
        // The direction completes the name, so the animator needs states such as "ladder_start_up"
        // and "ladder_end_down".
        _animator->CrossFade(state + (IsUp() ? "_up" : "_down"), fade);
        return Tween::Path(*_actor, std::move(points), speed, Tween::Way::Straight).BySpeed().EndWith(*this);
    }

    LadderDir _ladderDir = LadderDir::Up;
    LadderPoints _upPoints, _downPoints;
    SceneEvent<> _onStartAction, _onEndAction;

    Ref<SceneObject> _actor;
    Ref<Animator> _animator;
    Ref<Body> _body;
    bool _wasKinematic = false;
    int _rung = 0;
};
ENUM_NAMES(ClimbOnTheLadder::LadderDir, Up, Down)
DESCRIBE(ClimbOnTheLadder) { FIELDS(_ladderDir, _upPoints, _downPoints, _onStartAction, _onEndAction); }
DESCRIBE(ClimbOnTheLadder::LadderPoints) { FIELDS(enterPoint, endAnimationPoint, leavePoint); }
