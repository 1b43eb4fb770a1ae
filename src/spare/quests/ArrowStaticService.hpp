#pragma once
#include "engine/object/Ref.hpp"

class SceneObject;

/// The one arrow that hangs over what the player should go to.
class ArrowStaticService {
public:
    /// `yOffset`: metres above the target. Ignored until `DisableArrow` while it is shown, even in another scene.
    static void ShowTutorArrow(const SceneObject& target, float yOffset);
    static void DisableArrow();
    static bool IsRunning() { return Get()._isRunning; }

private:
    static ArrowStaticService& Get();

    Ref<SceneObject> _arrow;
    bool _isRunning = false;
};
