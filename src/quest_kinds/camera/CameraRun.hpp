#pragma once
#include "engine/object/Routine.hpp"
#include "quests/actions/GameAction.hpp"
#include "quests/hints/CameraCutaway.hpp"

/// The settings of a camera run, in which a quest action lets the camera follow something for a while. The run goes on
/// to its end even if the quest step is destroyed meanwhile.
struct CameraRun {
    static constexpr float returnTime = 0.3f; ///< seconds

    static void Start(Routine run);

    /// Waits until the run may start, then takes the camera for as long as the returned object exists.
    static RoutineOf<std::shared_ptr<const CameraCutaway>> Begin(std::shared_ptr<const CameraRun> run);

    /// Unscaled seconds until the camera leaves, and for which it stays at its target.
    float _startDelay = 0, _lookDelay = 0;
    /// Holds the player already during `_startDelay`; false: only while the camera is away.
    bool _disableInputOnStart = false;
    /// Hide the quest panel; hide the HUD; show black bars.
    bool _hideQuestUI = false, _hideUI = false, _showFrames = false;
    bool _changeShadowDistance = false; ///< shows shadows as far as `_shadowsDistance`
    float _shadowsDistance = 100;       ///< metres
    Ref<const SceneObject> _step;       ///< popups wait during the run, but only while this quest step exists
};

inline bool IsAtStart(GameActionExecuteAt moment)
{
    return moment == GameActionExecuteAt::Start || moment == GameActionExecuteAt::Awake;
}
