#include "engine/behaviour/Task.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "engine/time/Time.hpp"
#include "kernel/objects/AgentExtensions.hpp"
#include "kernel/space/Flat.hpp"
#include "villagers/walking/ChainFollowTarget.hpp"

/// Walks behind a leader, in one line with all who follow him. Never succeeds: it goes on until it is stopped.
class FollowTargetInChain final : public ActionTask<NavigationAgent> {
public:
    DESCRIBED(FollowTargetInChain);

protected:
    void OnExecute() override
    {
        _followTarget = target ? target->GetComponentInChildren<ChainFollowTarget>() : nullptr;
        if (!_followTarget) return EndAction(false);
        _followTarget->AddToChain(Agent().Owner(), followSpace);
        Agent().speed = speed.Get();
    }

    void OnUpdate() override
    {
        if (!_followTarget) return EndAction(false);
        SceneObject& follower = Agent().Owner();
        const auto [point, direction] = _followTarget->GetPositionInChain(follower).value_or(
            ChainFollowTarget::Place{target->GetPosition(), -target->Forward()});
        Agent().SetDestination(point);
        const bool isStaying = AgentExtensions::IsReached(Agent());
        Agent().turnsToMovement = !isStaying;
        if (!isStaying) return;
        const float mostDegrees = rotateMaxAngleDelta * Time::Delta() / Time::Step();
        follower.SetRotation(RotateTowards(follower.GetRotation(), Quaternion::Look(Flat(-direction)), mostDegrees));
    }

    void OnStop(bool) override
    {
        Agent().ResetPath();
        Agent().turnsToMovement = true;
        if (_followTarget) _followTarget->RemoveFromChain(Agent().Owner());
    }

private:
    Required<Ref<SceneObject>> target;
    Parameter<float> speed{4};      ///< metres a second
    float followSpace = 1;          ///< metres behind the one ahead of him
    float rotateMaxAngleDelta = 15; ///< how fast he turns where he stands, in degrees a physics step

    Ref<ChainFollowTarget> _followTarget;
};
DESCRIBE(FollowTargetInChain) { FIELDS(target, speed, followSpace, rotateMaxAngleDelta); }
