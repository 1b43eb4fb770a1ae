#pragma once
#include "play/Chapter.hpp"
#include "resources/nodes/ExtractableResource.hpp"

/// The valley at one of its later steps, for those who look whether a way is open.
class Valley : public Chapter {
protected:
    /// With the road between the Yard and the Square open, as the steps before it leave it.
    void Begin(std::string_view step)
    {
        game.Run(3);
        SkipTo(step);
        for (auto* heap : Scenes::RequireObject("Barricade").GetComponentsInChildren<ExtractableResource>({}))
            heap->ExtractFully();
        Restart();
    }
    /// By the stick, on the way that agents would take.
    bool WalksTo(Vector3 goal)
    {
        game.Run(0.3); // the ways follow the world
        newcomer.WalkTo(goal, 0.5f);
        return Distance(Newcomer::Position(), goal) < 1;
    }
    static void PutAt(Vector3 place) { PlayerRoot::Find()->SetPosition(place); }
};
