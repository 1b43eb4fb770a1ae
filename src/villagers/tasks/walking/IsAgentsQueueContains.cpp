#include "engine/navigation/NavigationAgent.hpp"
#include "villagers/walking/AgentsQueue.hpp"
#include "engine/behaviour/Task.hpp"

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
