#pragma once
#include "quests/conditions/Condition.hpp"

/// The base of conditions that watch one thing of the scene. Their step may bring it itself, some frames after it has
/// begun, so they look for it until it is there.
class SeekingCondition : public Condition {
public:
    void InitCondition(SceneObject& /*owner*/) override { _isFound = Seek(); }
    void Update() override
    {
        Condition::Update();
        if (!_isFound && !IsDone()) _isFound = Seek();
    }

protected:
    /// Finds the thing and begins to watch it. Returns false while it is not there.
    virtual bool Seek() = 0;

private:
    bool _isFound = false;
};
