/*
 * Ties one agent to the queues he has entered; enter and leave through this component, since
 * AgentsQueue does not update this list.
 */
#pragma once
#include "engine/object/Component.hpp"

class AgentsQueue;
class NavigationAgent;

/// Remembers in which queues a villager stands.
class CharacterAgentsQueueSystem final : public Component {
public:
    DESCRIBED(CharacterAgentsQueueSystem);

    void EnterToQueue(AgentsQueue& queue);
    void ExitFromQueue(AgentsQueue& queue);
    void ExitFromAllQueue();

private:
    Ref<NavigationAgent> _agent;

    std::vector<Ref<AgentsQueue>> _agentsQueues;
};
