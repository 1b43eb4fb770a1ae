#pragma once
#include "engine/object/Describe.hpp"

/// Brings the goal of a level and its quests into the scene. The derived classes are in this folder.
class MainReward : public Object {
public:
    /// Called once, after the level's pieces have woken.
    virtual void Init() = 0;

    /// True: the player must reach the goal to complete the level. False: leaving is enough.
    virtual bool NeedsGoalToLeave() const { return false; }
    /// Whether the quests are part of the level's pieces.
    virtual bool IsFoundInChunks() const { return false; }
};
