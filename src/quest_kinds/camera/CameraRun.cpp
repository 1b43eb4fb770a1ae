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

std::shared_ptr<PopupQueueElementTag> CameraRun::MakeTag(const SceneObject& owner)
{
    return std::make_shared<PopupQueueElementTag>("set target from action: " + owner.name, &owner);
}

Routine CameraRun::Begin(std::shared_ptr<const CameraRun> run)
{
    const CameraCutaway cutaway = run->GetCutaway();
    cutaway.HideQuestPanel(true);
    if (run->_disableInputOnStart) CameraCutaway{}.Begin();
    if (run->_startDelay > 0) co_await RealSeconds{run->_startDelay};
    CameraStaticService::StopTutorCamera();
    cutaway.Begin();
    cutaway.HideQuestPanel(false);
}
