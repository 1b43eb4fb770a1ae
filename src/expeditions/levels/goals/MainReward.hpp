#pragma once
#include "engine/object/Describe.hpp"

/// A way to bring the goal of a level and its quests into the scene. The kinds stand beside this file.
class MainReward : public Object {
public:
    /// Called once, when the level's pieces stand and have woken.
    virtual void Init() = 0;

    /// Who leaves before the goal is met finds the level again; with other kinds leaving completes it.
    virtual bool NeedsGoalToLeave() const { return false; }
    /// Whether its quests come with the pieces.
    virtual bool IsFoundInChunks() const { return false; }
};
