#pragma once
#include "engine/object/Describe.hpp"

/// Brings the goal of a level and its quests into the scene. The derived classes are in this folder.
class MainReward : public Object {
public:
    /// Called once, after the level's pieces have woken.
    virtual void Init() = 0;

    /// The player may leave at any time. True: leaving completes the level only if he has reached the goal. False:
    /// leaving always completes the level.
    virtual bool NeedsGoalToLeave() const { return false; }
    /// Whether the quests are part of the level's pieces.
    virtual bool IsFoundInChunks() const { return false; }
};
