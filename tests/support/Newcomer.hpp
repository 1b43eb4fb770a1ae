#pragma once
#include "support/Game.hpp"

class CommonItem;
class CraftableObject;
class ExtractableResource;

/// Somebody who has never seen the game and knows nothing of its quests. He taps the hint button, goes where the camera
/// showed, and does what can be done there. He looks at the world, but acts by touches alone; when he gets stuck, he
/// throws.
class Newcomer {
public:
    explicit Newcomer(Game& game) : _game(game) {}

    /// What the quest panel says, once it is there; empty when it stays away.
    std::string ReadTask();
    /// Follows one hint: walks to a place, fells one node, or fills one building site.
    void FollowHint();

    /// Until he is this near.
    void WalkTo(Vector3 goal, float distance);
    /// Also picks up what it drops.
    void Fell(const ExtractableResource& node);
    /// One of the nearest nodes that give this item; waits for one to grow back if he must.
    void Gather(const CommonItem& item);
    void Build(const CraftableObject& site);

    static Vector3 Position();
    static int Carried(CommonItem& item);

private:
    Vector3 WatchHint();
    void PickUpDrops();
    bool TryWalkTo(Vector3 goal, float distance);
    void Steer(Vector3 towards);

    Game& _game;
};
