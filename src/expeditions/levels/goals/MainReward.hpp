#pragma once
#include "engine/object/Describe.hpp"

/// Puts the goal of a level into the scene, such as a thing to find, and the quest steps that ask for it. The derived
/// classes are in this folder.
class MainReward : public Object {
public:
    /// Called once, after the level's pieces have woken.
    virtual void Init() = 0;

    /// The player may leave at any time. False: the level then stays as it is until his next visit.
    virtual bool IsOverOnceLeft(bool /*isGoalReached*/) const { return true; }
    /// Whether the quest steps come with the level's pieces.
    virtual bool IsFoundInChunks() const { return false; }
};
