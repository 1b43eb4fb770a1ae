#pragma once
#include "engine/object/Ref.hpp"

class SceneObject;

/// Shows an arrow above the object to which the player should go. There is only one such arrow.
class ArrowStaticService {
public:
    /// Call `DisableArrow` first if the arrow points elsewhere, or nothing happens. `yOffset`: metres above the target.
    static void ShowTutorArrow(const SceneObject& target, float yOffset);
    static void DisableArrow();
    static bool IsRunning() { return Get()._isRunning; }

private:
    static ArrowStaticService& Get();

    Ref<SceneObject> _arrow;
    bool _isRunning = false;
};
