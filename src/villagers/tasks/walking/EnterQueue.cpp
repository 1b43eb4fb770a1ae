#include "engine/behaviour/Task.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "engine/time/Time.hpp"
#include "engine/time/Tween.hpp"
#include "kernel/objects/AgentExtensions.hpp"
#include "villagers/walking/AgentsQueue.hpp"
#include "villagers/walking/CharacterAgentsQueueSystem.hpp"

/// He joins a queue and moves up until he stands first. Then the task ends, but he keeps his place: `ExitQueue` takes
/// him out. If the task is interrupted before, he leaves the queue by himself.
class EnterQueue final : public ActionTask<NavigationAgent> {
public:
    DESCRIBED(EnterQueue);

protected:
    std::string OnInit() override { return Queue ? "" : "Queue is null"; }

    void OnExecute() override
    {
        if (!Queue || !QueueSystem) return EndAction(false);
        _stayDuration = 0;
        QueueSystem->EnterToQueue(*Queue);
    }

    void OnUpdate() override
    {
        if (!Agent().IsEnabled()) return;
        const SceneObject* const point = Queue ? Queue->GetPointInQueue(Agent()) : nullptr;
        if (!point) return EndAction(false);
        const float reach = Agent().stoppingDistance + DistanceNearValue;
        const bool isThere = Distance(Agent().Owner().GetPosition(), point->GetPosition()) <= reach;
        // Who has just become first still stands at his last point.
        if (isThere && Queue->IsNpcFirstInQueue(Agent()) && AgentExtensions::IsReached(Agent()) &&
            _stayDuration > StayTimeValue) {
            _exitTimer -= Time::Delta();
            if (_exitTimer <= 0) EndAction(true);
            return;
        }
        if (!Agent().SetDestination(point->GetPosition())) return EndAction(false);
        if (!isThere && Agent().IsPathPartial() && !Agent().HasPath())
            return EndAction(false); // he would wait for ever
        _stayDuration = isThere ? _stayDuration + Time::Delta() : 0;
        SetStaying(isThere ? point : nullptr);
    }

    void OnStop(bool isInterrupted) override
    {
        SetStaying(nullptr);
        if (!isInterrupted || !Queue || !QueueSystem) return;
        QueueSystem->ExitFromQueue(*Queue);
        Agent().ResetPath();
    }

private:
    static constexpr float DistanceNearValue = 0.5f; ///< metres beyond his stopping distance
    static constexpr float StayTimeValue = 0.2f, RotationTimeValue = 0.2f, TimeToExitFromQueue = 0.3f;

    /// While he stands at his point in the queue, he faces the way that the point does.
    void SetStaying(const SceneObject* point)
    {
        if (std::exchange(_isStaying, point != nullptr) == (point != nullptr)) return;
        Agent().turnsToMovement = !point;
        _turn.Kill();
        if (point) _turn = Tween::Rotation(Agent().Owner(), point->GetRotation(), RotationTimeValue);
    }

    Required<Ref<CharacterAgentsQueueSystem>> QueueSystem;
    Required<Ref<AgentsQueue>> Queue;

    bool _isStaying = false;
    float _stayDuration = 0;
    float _exitTimer = TimeToExitFromQueue; ///< runs out once: his later turns begin at once
    Tween _turn;
};
DESCRIBE(EnterQueue) { FIELDS(QueueSystem, Queue); }
