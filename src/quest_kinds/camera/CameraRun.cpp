#include "quest_kinds/camera/CameraRun.hpp"
#include "camera/CameraHandler.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/camera/PlayerCameraPoint.hpp"
#include "quests/hints/CameraStaticService.hpp"

void CameraRun::Start(Routine run) { CameraHandler::GetInstance().StartRoutine(std::move(run)); }
TransformFollower& CameraRun::Follower() { return *CameraHandler::GetInstance().mainCameraFollower; }

void CameraRun::ReturnCamera(float time)
{
    if (auto* point = DiNodeExternal::TryGet<PlayerCameraPoint>())
        point->SetTarget(TransformFollower::InitialUpdateType::UpdateSmoothly, time);
}

RoutineOf<std::shared_ptr<const CameraCutaway>> CameraRun::Begin(std::shared_ptr<const CameraRun> run)
{
    const CameraCutaway untilTheStart(
        {.player = run->_disableInputOnStart, .questPanel = run->_hideQuestUI, .isBeforeLook = true});
    if (run->_startDelay > 0) co_await RealSeconds{run->_startDelay};
    CameraStaticService::StopTutorCamera();
    co_return CameraCutaway::Take({.player = true,
                                   .hud = run->_hideUI,
                                   .questPanel = run->_hideQuestUI,
                                   .frames = run->_showFrames,
                                   .step = run->_step});
}
