#pragma once
#include "engine/object/Routine.hpp"
#include "quests/actions/GameAction.hpp"
#include "quests/hints/CameraCutaway.hpp"

class PopupQueueElementTag;
class SceneObject;
class TransformFollower;

/// What the actions share that let the camera follow something else for a while. Each starts its run with a copy of
/// its settings, and the run belongs to the camera: it ends well also when its step is destroyed meanwhile.
struct CameraRun {
    static constexpr float returnTime = 0.3f; ///< seconds

    static void Start(Routine run);
    static TransformFollower& Follower();
    /// Within so many seconds.
    static void ReturnCamera(float time = returnTime);
    /// Lets popups wait until it is removed, or the step has ended.
    static std::shared_ptr<PopupQueueElementTag> MakeTag(const SceneObject& owner);

    CameraCutaway GetCutaway() const { return {_hideQuestUI, _hideUI, _showFrames}; }
    /// Waits for the start, then takes the stick and the interface.
    static Routine Begin(std::shared_ptr<const CameraRun> run);

    float _startDelay = 0, _lookDelay = 0; ///< real seconds
    bool _disableInputOnStart = false;     ///< already during `_startDelay`
    bool _hideQuestUI = false, _hideUI = false, _showFrames = false;
};

inline bool IsAtStart(GameActionExecuteAt moment)
{
    return moment == GameActionExecuteAt::Start || moment == GameActionExecuteAt::Awake;
}
