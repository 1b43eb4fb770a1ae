#include "engine/behaviour/Task.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "engine/time/Tween.hpp"
#include "villagers/walking/AgentsQueue.hpp"
#include "villagers/walking/CharacterAgentsQueueSystem.hpp"

/// Leaves a line. The task ends at once, also with an `ExitDelay`.
class ExitQueue final : public ActionTask<NavigationAgent> {
public:
    DESCRIBED(ExitQueue);

protected:
    std::string OnInit() override { return Queue ? "" : "Queue is null"; }

    void OnExecute() override
    {
        if (!Queue || !QueueSystem) return EndAction(false);
        if (!Queue->Contains(Agent())) return EndAction(true);
        if (FailureIfNotFirstInQueue && !Queue->IsNpcFirstInQueue(Agent())) return EndAction(false);
        const auto leave = [system = Ref(QueueSystem.Get()), queue = Ref(Queue.Get())] {
            if (queue) system->ExitFromQueue(*queue);
        };
        if (ExitDelay > 0)
            Tween::Call(*QueueSystem, ExitDelay, leave).Unscaled();
        else
            leave();
        EndAction(true);
    }

private:
    float ExitDelay = 0;                   ///< unscaled seconds until he leaves
    bool FailureIfNotFirstInQueue = false; ///< fails, and stays in the line, if he is not the first
    Required<Ref<CharacterAgentsQueueSystem>> QueueSystem;
    Required<Ref<AgentsQueue>> Queue;
};
DESCRIBE(ExitQueue) { FIELDS(ExitDelay, FailureIfNotFirstInQueue, QueueSystem, Queue); }
