#pragma once
#include "engine/behaviour/Task.hpp"
#include "spots/Nearby.hpp"
#include "villagers/walking/AgentsQueue.hpp"

/// Finds a building around the villager and puts on the blackboard what he needs of it. One that is known and still in
/// reach stays the answer.
class PlaceFinder : public ActionTask<> {
public:
    DESCRIBED(PlaceFinder);

protected:
    /// `take` writes the other outputs, or refuses the building.
    template <class T, class Take> void KeepOrSearch(Parameter<Ref<T>>& place, const Take& take)
    {
        if (!place || Distance(place->Owner().GetPosition(), Agent().GetPosition()) > findRadius)
            place.Set(Search().template Find<T>(take));
        EndAction(bool(place));
    }
    Nearby Search() const { return {Agent().GetPosition(), findRadius, findMask}; }
    /// Writes the line below the building and its next free point. False when it has none.
    static bool TakeQueue(const Component& building, SceneObject::Search search, Parameter<Ref<AgentsQueue>>& queue,
                          Parameter<Ref<SceneObject>>& enter);

    float findRadius = 0; ///< metres
    LayerMask findMask;
};
