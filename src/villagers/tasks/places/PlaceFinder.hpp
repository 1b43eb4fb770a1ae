#pragma once
#include "engine/behaviour/Task.hpp"
#include "spots/Nearby.hpp"
#include "villagers/walking/AgentsQueue.hpp"

/// The base of tasks that find a building near the villager, and write to the blackboard what he needs there. They keep
/// the building for as long as it is in reach, and fail when there is none.
class PlaceFinder : public ActionTask<> {
public:
    DESCRIBED(PlaceFinder);

protected:
    /// `take` gets the building, and writes the task's other values to the blackboard. It returns false to reject the
    /// building.
    template <class T, class Take> void KeepOrSearch(Parameter<Ref<T>>& place, const Take& take)
    {
        if (!place || Distance(place->Owner().GetPosition(), Agent().GetPosition()) > findRadius)
            place.Set(Search().template Find<T>(take));
        EndAction(bool(place));
    }
    Nearby Search() const { return {Agent().GetPosition(), findRadius, findMask}; }
    /// Finds the queue on an object below the building. Writes the queue and its next free point to the blackboard.
    /// Returns false when there is no queue.
    static bool TakeQueue(const Component& building, SceneObject::Search search, Parameter<Ref<AgentsQueue>>& queue,
                          Parameter<Ref<SceneObject>>& enter);

    float findRadius = 0; ///< metres
    LayerMask findMask;   ///< the layers of the buildings' triggers, such as "Place"
};
