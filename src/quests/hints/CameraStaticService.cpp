#include "quests/hints/CameraStaticService.hpp"
#include "camera/CameraHandler.hpp"
#include "camera/RoomImpact.hpp"
#include "engine/object/Live.hpp"
#include "kernel/services/PopupQueueElement.hpp"
#include "quests/hints/CameraCutaway.hpp"
#include "quests/hints/CameraFlightSounds.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"

/// One flight of the camera, on an object that stands at its goal. Its timers end with that object, so a flight that is
/// abandoned does nothing more.
class TutorCameraMove final : public Component {
public:
    DESCRIBED(TutorCameraMove);
    static Ref<TutorCameraMove>& Current() { return Live<TutorCameraMove>(); }
    static TransformFollower& Follower() { return *CameraHandler::GetInstance().mainCameraFollower; }

    /// Without a `target` the camera only looks at the position.
    static void Begin(Vector3 position, SceneObject* target, float delay, bool useDummyRoomImpact,
                      std::function<void()> onComplete);
    void End();

protected:
    void OnEnabled() override
    {
        PopupQueueElement::Add(_tag);
        User::GetInput().Hold(*this); // until he is in view again, or he would run on unseen
    }
    void OnDisabled() override { PopupQueueElement::Remove(_tag); }

private:
    static constexpr float flightTime = 1; ///< seconds

    static void Fly()
    {
        Follower().ForceUpdateAnimated(flightTime, OutSine, TransformFollower::AnimateType::PositionAndRotation);
    }
    void Return();
    void Arrive();

    PopupQueueElementTag _tag{"show hint"};
    std::shared_ptr<const CameraCutaway> _taken; ///< what is taken from the player until the camera turns back
    Ref<SceneObject> _marker;
    std::function<void()> _onComplete;
};
DESCRIBE(TutorCameraMove) {}

void TutorCameraMove::Begin(Vector3 position, SceneObject* target, float delay, bool useDummyRoomImpact,
                            std::function<void()> onComplete)
{
    if (Current() || Follower().isTweened() || Follower().DisableSetTarget()) return;
    const auto taken = CameraCutaway::Take({.camera = true});
    SceneObject& goal = SceneObject::Create("Tutor Camera Move");
    goal.SetPosition(position);
    auto& move = goal.AddComponent<TutorCameraMove>();
    Current() = &move;
    move._onComplete = std::move(onComplete);
    move._taken = taken;
    Tween::Call(move, delay, [&move] { move.Return(); });

    CameraFlightSounds::Leave();
    taken->Follow(target ? target : &goal);
    Fly();
    if (useDummyRoomImpact) move._marker = &RoomImpact::Place(position);
}

void TutorCameraMove::Return()
{
    Tween::Call(*this, flightTime, [this] { Arrive(); }).Unscaled();
    CameraFlightSounds::Return();
    _taken.reset();
    Fly();
}

void TutorCameraMove::Arrive()
{
    const std::function<void()> onComplete = std::move(_onComplete);
    End();
    if (onComplete) onComplete();
}

void TutorCameraMove::End()
{
    _taken.reset(); // the object itself is freed only at the end of the frame
    RoomImpact::Remove(_marker.Get());
    Owner().DestroyNow();
}

// ---- The service

void CameraStaticService::ShowTutorCamera(SceneObject* target, float delay, bool useDummyRoomImpact,
                                          std::function<void()> onComplete)
{
    if (target) TutorCameraMove::Begin(target->GetPosition(), target, delay, useDummyRoomImpact, std::move(onComplete));
}

void CameraStaticService::ShowTutorCamera(Vector3 pos, float delay, bool useDummyRoomImpact,
                                          std::function<void()> onComplete)
{
    TutorCameraMove::Begin(pos, nullptr, delay, useDummyRoomImpact, std::move(onComplete));
}

void CameraStaticService::StopTutorCamera()
{
    if (!IsRunning()) return;
    TutorCameraMove::Current()->End();
    CameraFlightSounds::Restore();
    TutorCameraMove::Follower().EndVisit();
}

bool CameraStaticService::IsRunning() { return bool(TutorCameraMove::Current()); }
