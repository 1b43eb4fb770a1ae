#include "buildings/houses/VisitedHouse.hpp"
#include "camera/CameraHandler.hpp"
#include "player/camera/ShadowDistanceSetting.hpp"
#include "quests/hints/CameraCutaway.hpp"
#include "quests/hints/CameraFlightSounds.hpp"
#include "quests/hints/CameraStaticService.hpp"

DESCRIBE(VisitedHouse) { FIELDS(_offset, _useRotation, _euler, _hideQuestUI); }

void VisitedHouse::Fly(TransformFollower::Visit visit) const
{
    visit.targetPoint += _offset;
    if (_useRotation) visit.targetAngles = _euler;
    visit.isForced = true;
    CameraHandler::GetInstance().mainCameraFollower->LookAtTween(visit);
}

void VisitedHouse::Visit(TransformFollower::Visit visit) const
{
    constexpr float farShadows = 58, usualShadows = 45;
    CameraStaticService::StopTutorCamera();
    visit.taken = CameraCutaway::Take({.player = true, .questPanel = _hideQuestUI});
    visit.onComplete = [onBack = std::move(visit.onComplete)] {
        CameraFlightSounds::Return();
        ShadowDistanceSetting::Set(usualShadows);
        onBack();
    };
    Fly(std::move(visit)); // first: a flight that it cuts short brings the music back
    CameraFlightSounds::Leave();
    ShadowDistanceSetting::Set(farShadows);
}
