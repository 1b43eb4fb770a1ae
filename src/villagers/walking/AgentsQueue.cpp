/*
 * Keeps agents in the order in which they joined and turns each one's place into a point to stand
 * at. Readers go through Line, which first drops the missing and inactive, so those behind move up
 * without an exit call.
 */
#include "villagers/walking/AgentsQueue.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "kernel/collections/CollectionsExtensions.hpp"

DESCRIBE(AgentsQueue) { FIELDS(_QueuePoints); }

/// Leaves out those who are gone, so that nobody waits behind them.
const std::vector<Ref<NavigationAgent>>& AgentsQueue::Line() const
{
    std::erase_if(_queue, [](const auto& npc) { return !npc || !npc->Owner().IsActiveInHierarchy(); });
    return _queue;
}

void AgentsQueue::EnterQueue(NavigationAgent& npc)
{
    // Entering again changes nothing, so an agent keeps his place.
    if (!Contains(npc)) _queue.emplace_back(&npc);
}

bool AgentsQueue::Contains(const NavigationAgent& npc) const
{
    return CollectionsExtensions::IndexOf(Line(), &npc) >= 0;
}

bool AgentsQueue::IsNpcFirstInQueue(const NavigationAgent& npc) const
{
    // Line has to run first: it removes stale agents from the head, and its empty test guards
    // front.
    return Line().empty() || _queue.front() == &npc;
}

SceneObject* AgentsQueue::GetPointInQueue(const NavigationAgent& npc) const
{
    return GetPoint(CollectionsExtensions::IndexOf(Line(), &npc));
}

SceneObject* AgentsQueue::GetPoint(int place) const
{
    // With 3 points, place 5 gives the last point, and the negative index of an agent not in the
    // queue gives the first. Without points the upper limit would be -1, which clamp does not
    // allow.
    return _QueuePoints.empty() ? nullptr : _QueuePoints[std::clamp(place, 0, PlacesCount() - 1)].Get();
}
