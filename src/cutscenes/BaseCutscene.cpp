/*
 * Implements the steps from which cutscenes are built: taking the interface and the controls away,
 * moving the player, leading the camera, and running objects along a path. What a cutscene holds,
 * such as the bars, the hidden HUD and the input, is tied to the cutscene object and must be given
 * back through the same one. The static functions look up the player's parts at each call and keep
 * nothing. Walks are coroutines that the caller awaits, while the path runs start tweens and
 * return at once.
 */
#include "cutscenes/BaseCutscene.hpp"
#include "camera/CameraHandler.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/animation/SplineFollower.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "engine/render/Line.hpp"
#include "expeditions/windows/UIExpedition.hpp"
#include "items/equipment/CharacterEquipmentView.hpp"
#include "kernel/services/IDiNode.hpp"
#include "kernel/space/RotationUtilities.hpp"
#include "obstacles/machines/Player_Monowheel.hpp"
#include "player/PlayerRoot.hpp"
#include "player/arrow/NavmeshArrow.hpp"
#include "player/camera/PlayerCameraPoint.hpp"
#include "player/character/PlayIdleAnimations.hpp"
#include "player/interaction/Player_SmartObject_Interact.hpp"
#include "player/mining/Player_ResourceTrigger.hpp"
#include "quests/hints/CameraCutaway.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"
#include "ui/UIManager.hpp"

DESCRIBE(BaseCutscene) { OPERATIONS(OnPlay, OnStop); }

/// Looks for him anew each time, as a cutscene may wake before him.
SceneObject& BaseCutscene::GetPlayer() { return *Ref(PlayerRoot::Find()); }
IDiNode& BaseCutscene::GetPlayerDiNode() { return IDiNode::Of(GetPlayer()); }

// Needs a player with this part in the scene, as the result is dereferenced at once.
template <class T> static T& PartOfPlayer() { return *PlayerRoot::FindPart<T>(); }

// ---- The interface, and his control

void BaseCutscene::SetFrameUI(bool isShow, bool enableAnimation)
{
    // The handle's lifetime is what keeps the bars. A second call with true takes the new handle
    // before the old one is dropped.
    _frames = isShow ? CameraCutaway::Take({.frames = true, .areFramesSudden = !enableAnimation}) : nullptr;
}

void BaseCutscene::SetGameUI(bool enable) { _hud = enable ? nullptr : CameraCutaway::Take({.hud = true}); }

void BaseCutscene::SetExpeditionUI(bool enable)
{
    if (const Ref hud = UIManager::GetModule<UIExpedition>()) enable ? hud->FadeTo(1, 0.15f) : hud->FadeTo(0, 0);
}

// The hold is made in the name of this cutscene, so the call that ends it must come from the same
// object.
void BaseCutscene::SetInput(bool enable) { enable ? User::GetInput().LetGo(*this) : User::GetInput().Hold(*this); }

// ---- The player

void BaseCutscene::SetVisiblePlayerViews(bool enable)
{
    PartOfPlayer<CharacterEquipmentView>().SetVisibleViews(enable);
    auto& monowheel = PartOfPlayer<Player_Monowheel>();
    enable ? monowheel.SetEnableView() : monowheel.SetDisableView();
    // The arrow is hidden through its material's alpha; its object and component stay switched on.
    PartOfPlayer<NavmeshArrow>().Require<Line>().material.Set("_Alpha", enable ? 1.f : 0.f);
}

void BaseCutscene::SetResourceInteract(bool enable)
{
    PartOfPlayer<Player_ResourceTrigger>().Owner().SetActive(enable);
}

void BaseCutscene::SetSmartObjectColliderPlayer(bool enable)
{
    PartOfPlayer<Player_SmartObject_Interact>().Owner().SetActive(enable);
}

void BaseCutscene::SetPlayerIdleAnimation(bool enable) { PartOfPlayer<PlayIdleAnimations>().SetEnabled(enable); }
void BaseCutscene::PlayPlayerAnimation(std::string_view key, float time)
{
    PartOfPlayer<Animator>().CrossFade(key, time);
}

// ---- The camera

void BaseCutscene::SetCameraTarget(SceneObject& target, bool instant, bool disableSetTarget)
{
    CameraStaticService::StopTutorCamera(); // or the end of a hint would take the camera back
    TransformFollower& follower = *CameraHandler::GetInstance().mainCameraFollower;
    follower.EndVisit();
    // An earlier call may have left the follower locked, so the lock is lifted before `SetTarget`
    // and set again only after it. Locked first, the follower would not take the new target.
    follower.SetDisableSetTarget(false);
    follower.SetTarget(&target);
    if (instant) follower.ForceUpdate();
    follower.SetDisableSetTarget(disableSetTarget);
}

void BaseCutscene::SetCameraTargetToPlayer()
{
    SetCameraTarget(PartOfPlayer<PlayerCameraPoint>().Owner(), /*instant*/ false, /*disableSetTarget*/ false);
    // The target has changed without a jump; this leads position and rotation over to it in half a
    // second.
    CameraHandler::GetInstance().mainCameraFollower->ContiniousAnimate(
        0.5f, OutSine, TransformFollower::AnimateType::PositionAndRotation);
}

// ---- Runs

Routine BaseCutscene::RunPlayerToPoint(Vector3 point)
{
    // The agent is disabled only after arrival, as it is what moves him.
    co_await WalkPlayerTo(point);
    PartOfPlayer<NavigationAgent>().SetEnabled(false);
}

Routine BaseCutscene::WalkPlayerTo(Vector3 point)
{
    // Both parts are looked up once and held for the whole walk, which lasts many frames.
    const Ref<NavigationAgent> agent = &PartOfPlayer<NavigationAgent>();
    const Ref<Animator> animator = &PartOfPlayer<Animator>();
    const auto showPace = [&](Vector3 velocity) {
        animator->SetFloat("move_x", velocity.x);
        animator->SetFloat("move_z", velocity.z);
    };
    agent->SetEnabled(true);
    agent->SetDestination(point);
    // Checked once a frame. If the agent has no path straight after `SetDestination`, the walk
    // ends without a step.
    while (agent->HasPath()) {
        showPace(agent->GetVelocity());
        co_await NextFrame{};
    }
    // The animator keeps the last values it was given, so without this he would go on walking on
    // the spot.
    showPace({});
}

void BaseCutscene::RunTargetFromPath(SceneObject& target, const std::vector<Vector3>& path, float speed,
                                     bool isRotateToForward)
{
    constexpr float turningTime = 0.2f; // seconds
    Sequence run(target);
    Vector3 from = target.GetPosition();
    for (const Vector3 point : path) {
        // Each leg's time comes from its own length, which keeps the speed even. `std::exchange`
        // yields the previous point and stores this one for the next leg. From (0, 0, 0) through
        // (3, 0, 0) to (3, 0, 4) at speed 2, the legs are 3 and 4 long and take 1.5 and 2 seconds.
        // `speed` must be above zero.
        Tween leg = Tween::Position(target, point, Distance(std::exchange(from, point), point) / speed).Ease(Linear);
        const auto turn = [this, &target, point] {
            const Vector3 ahead = point - target.GetPosition();
            // At the end of a leg the target stands on the point, and a zero vector gives no
            // direction to look in. The limit is squared: it means 0.001 metres.
            if (ahead.SquaredLength() < 1e-6f) return;
            // `_refQuaternion` carries the turning speed from frame to frame and on into the next
            // leg, so the turn stays smooth at corners. There is one for each cutscene, which
            // suits one turning run at a time.
            target.SetRotation(RotationUtilities::QuaternionSmoothDamp(target.GetRotation(), Quaternion::Look(ahead),
                                                                       _refQuaternion, turningTime));
        };
        run.Append(isRotateToForward ? leg.OnUpdate(turn) : leg);
    }
    // The turning callback uses this cutscene, so the run must not outlive it.
    run.EndWith(*this);
}

void BaseCutscene::RunTargetFromPathSpline(SplineFollower& follower, bool follow, float delayStart,
                                           std::function<void()> onStart, float speedStart)
{
    follower.follow = follow;
    follower.Rebuild();
    if (follow) follower.SetPercent(0);
    // Without a delay the follower moves at its own speed from now on, and `onStart` is not
    // called.
    if (delayStart <= 0) return;

    // Takes the speed out and leaves 0, so the follower stands still during the delay. With a
    // speed of 6, a delay of 2 and a `speedStart` of 3, it stands for 2 seconds and reaches 6
    // after 5.
    const float speed = std::exchange(follower.followSpeed, 0);
    Tween start = Tween::Value(follower, 0, speed, speedStart, [&follower](float now) { follower.followSpeed = now; });
    start.Delay(delayStart).EndWith(*this);
    if (onStart) start.OnStart(std::move(onStart));
}
