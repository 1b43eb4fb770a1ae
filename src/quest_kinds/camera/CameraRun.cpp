/*
 * Starts camera runs on the camera handler, not on the quest action, and holds back each run's
 * taking of the camera until its delay and any cutscene are over.
 */
#include "quest_kinds/camera/CameraRun.hpp"
#include "camera/CameraHandler.hpp"

void CameraRun::Start(Routine run) { CameraHandler::GetInstance().StartRoutine(std::move(run)); }

RoutineOf<std::shared_ptr<const CameraCutaway>> CameraRun::Begin(std::shared_ptr<const CameraRun> run)
{
    // Lives until the coroutine returns, after the full hold is taken, so a hidden quest panel
    // does not flash up in between.
    const CameraCutaway untilTheStart(
        {.player = run->_disableInputOnStart, .questPanel = run->_hideQuestUI, .wayOut = true});
    if (run->_startDelay > 0) co_await UnscaledSeconds{run->_startDelay};
    while (CameraCutaway::IsCutsceneOn()) co_await NextFrame{};
    // Nothing suspends between the last cutscene check and this.
    co_return CameraCutaway::Take({.player = true,
                                   .camera = true,
                                   .windows = true,
                                   .hud = run->_hideUI,
                                   .questPanel = run->_hideQuestUI,
                                   .frames = run->_showFrames,
                                   .shadowDistance = run->_changeShadowDistance ? run->_shadowsDistance : 0,
                                   .step = run->_step,
                                   .wayOut = true});
}
