#include "villagers/walking/AgentsQueue.hpp"
#include "engine/behaviour/Task.hpp"

class IsAgentsQueueHasFreeSpace final : public ConditionTask<> {
public:
DESCRIBED(IsAgentsQueueHasFreeSpace);

protected:
bool OnCheck() override { return agentsQueue && agentsQueue->HasFreeSpace(); }

private:
Required<Ref<AgentsQueue>> agentsQueue;
};
DESCRIBE(IsAgentsQueueHasFreeSpace) { FIELDS(agentsQueue); }
