#pragma once
#include "engine/object/Ref.hpp"

class SceneObject;

/// Shows an arrow above the object to which the player should go. There is only one such arrow.
class ArrowStaticService {
public:
    /// Does nothing while the arrow is already shown: to move it, call `DisableArrow` first. `yOffset`: metres above
    /// the target.
    static void ShowTutorArrow(const SceneObject& target, float yOffset);
    static void DisableArrow();
    static bool IsRunning() { return Get()._isRunning; }

private:
    static ArrowStaticService& Get();

    Ref<SceneObject> _arrow;
    bool _isRunning = false;
};
