#pragma once
#include "engine/object/Ref.hpp"

class SceneObject;

/// Shows an arrow above the object to which the player should go. There is only one such arrow.
class ArrowStaticService {
public:
    /// `yOffset`: metres above the target. Does nothing while the arrow is shown, even in another scene: call
    /// `DisableArrow` first.
    static void ShowTutorArrow(const SceneObject& target, float yOffset);
    static void DisableArrow();
    static bool IsRunning() { return Get()._isRunning; }

private:
    static ArrowStaticService& Get();

    Ref<SceneObject> _arrow;
    bool _isRunning = false;
};
