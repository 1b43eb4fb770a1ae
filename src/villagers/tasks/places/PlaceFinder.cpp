/*
 * Lists the shared search fields and holds the queue lookup.
 */
#include "villagers/tasks/places/PlaceFinder.hpp"

DESCRIBE(PlaceFinder) { FIELDS(findRadius, findMask); }

bool PlaceFinder::TakeQueue(const Component& building, SceneObject::Search search, Parameter<Ref<AgentsQueue>>& queue,
                            Parameter<Ref<SceneObject>>& enter)
{
    auto* const line = building.Owner().GetComponentInChildren<AgentsQueue>(search);
    // Tested before both writes, so a rejected building leaves `queue` and `enter` as they were.
    if (!line || line->PlacesCount() == 0) return false;
    queue.Set(line);
    enter.Set(line->GetLastFreeQueuePoint());
    return true;
}
