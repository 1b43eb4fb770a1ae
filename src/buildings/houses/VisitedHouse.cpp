/*
 * Sends the camera to a house. `Visit` waits for a free camera and then calls `Show`, which adds
 * the hold on the player and the flight sounds; `Fly` applies the offset and the angles and starts
 * at once.
 */
#include "buildings/houses/VisitedHouse.hpp"
#include "camera/CameraHandler.hpp"
#include "quests/hints/CameraCutaway.hpp"
#include "quests/hints/CameraFlightSounds.hpp"

DESCRIBE(VisitedHouse) { FIELDS(_offset, _useRotation, _euler, _hideQuestUI); }

void VisitedHouse::Fly(TransformFollower::Visit visit) const
{
    visit.targetPoint += _offset;
    if (_useRotation) visit.targetAngles = _euler;
    visit.isForced = true;
    CameraHandler::GetInstance().mainCameraFollower->LookAtTween(visit);
}

void VisitedHouse::Visit(const TransformFollower::Visit& visit) const
{
    CameraCutaway::WhenCameraIsFree(*this, [this, visit] { Show(visit); });
}

void VisitedHouse::Show(TransformFollower::Visit visit) const
{
    constexpr float farShadows = 58;
    visit.taken = CameraCutaway::Take(
        {.player = true, .windows = true, .questPanel = _hideQuestUI, .shadowDistance = farShadows});
    // `onBack` is called untested, so a visit given to `Visit` needs an `onComplete`.
    visit.onComplete = [onBack = std::move(visit.onComplete)] {
        CameraFlightSounds::Return();
        onBack();
    };
    Fly(std::move(visit));
    CameraFlightSounds::Leave();
}
