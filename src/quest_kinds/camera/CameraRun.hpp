#pragma once
#include "engine/object/Routine.hpp"
#include "quests/actions/GameAction.hpp"
#include "quests/hints/CameraCutaway.hpp"

/// What the actions share that let the camera follow something else for a while. Each starts its run with a copy of
/// its settings, and the run belongs to the camera: it ends well also when its step is destroyed meanwhile.
struct CameraRun {
    static constexpr float returnTime = 0.3f; ///< seconds

    static void Start(Routine run);

    /// Waits for the start. What it gives is the run's to hold, until it ends.
    static RoutineOf<std::shared_ptr<const CameraCutaway>> Begin(std::shared_ptr<const CameraRun> run);

    float _startDelay = 0, _lookDelay = 0; ///< real seconds
    bool _disableInputOnStart = false;     ///< already during `_startDelay`
    bool _hideQuestUI = false, _hideUI = false, _showFrames = false;
    bool _changeShadowDistance = false;
    float _shadowsDistance = 100; ///< metres
    Ref<const SceneObject> _step; ///< for which popups wait
};

inline bool IsAtStart(GameActionExecuteAt moment)
{
    return moment == GameActionExecuteAt::Start || moment == GameActionExecuteAt::Awake;
}
