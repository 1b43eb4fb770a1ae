/*
 * Looks up the agent given in a field, who need not be the one running the task; without a queue
 * the answer is no.
 */
#include "engine/behaviour/Task.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "villagers/walking/AgentsQueue.hpp"

/// Asks whether he stands in a line.
class IsAgentsQueueContains final : public ConditionTask<> {
public:
    DESCRIBED(IsAgentsQueueContains);

protected:
    bool OnCheck() override { return agentsQueue && agentsQueue->Contains(*agent); }

private:
    Required<Ref<AgentsQueue>> agentsQueue;
    Required<Ref<NavigationAgent>> agent;
};
DESCRIBE(IsAgentsQueueContains) { FIELDS(agentsQueue, agent); }
