#include "engine/behaviour/Task.hpp"
#include "villagers/walking/AgentsQueue.hpp"

/// Asks whether a line has room for one more.
class IsAgentsQueueHasFreeSpace final : public ConditionTask<> {
public:
    DESCRIBED(IsAgentsQueueHasFreeSpace);

protected:
    bool OnCheck() override { return agentsQueue && agentsQueue->HasFreeSpace(); }

private:
    Required<Ref<AgentsQueue>> agentsQueue;
};
DESCRIBE(IsAgentsQueueHasFreeSpace) { FIELDS(agentsQueue); }
