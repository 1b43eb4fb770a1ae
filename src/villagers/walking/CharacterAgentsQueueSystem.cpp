/*
 * Changes the villager's own list and the queue together, so that one call can later take him out
 * of every queue he entered here.
 */
#include "villagers/walking/CharacterAgentsQueueSystem.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "villagers/walking/AgentsQueue.hpp"
#include <algorithm>

DESCRIBE(CharacterAgentsQueueSystem) { FIELDS(_agent); }

void CharacterAgentsQueueSystem::EnterToQueue(AgentsQueue& queue)
{
    if (std::count(_agentsQueues.begin(), _agentsQueues.end(), &queue) == 0) _agentsQueues.emplace_back(&queue);
    queue.EnterQueue(*_agent);
}

void CharacterAgentsQueueSystem::ExitFromQueue(AgentsQueue& queue)
{
    std::erase(_agentsQueues, &queue);
    queue.ExitQueue(*_agent);
}

void CharacterAgentsQueueSystem::ExitFromAllQueue()
{
    // The list is emptied before the loop starts, and queues that no longer exist are skipped.
    for (const Ref<AgentsQueue>& queue : std::exchange(_agentsQueues, {}))
        if (queue) queue->ExitQueue(*_agent);
}
