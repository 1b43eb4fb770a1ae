/*
 * Hands the bones back and forth between the animator and physics. `EnableRagdoll` gives them to
 * physics, and `OnFrame` counts down the time on the ground. `DisableRagdollAndSync` then notes
 * the lying and the standing pose, and `OnAfterFrame` blends between them until the animator is
 * switched on again. `ragdollEnabled` stays true during the blend, so he counts as a ragdoll until
 * he stands.
 */
#include "spare/player/ragdolls/AnimatedRagdoll.hpp"
#include "engine/animation/AnimationClip.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/Layers.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Time.hpp"

DESCRIBE(AnimatedRagdoll)
{
    FIELDS(ragdollEnabled, autoEnableDelay, blendCurve, animator, ragdollHips, ragdollBones);
    OPERATIONS(EnableRagdoll, DisableRagdollAndSync);
}

// The flag from content is moved aside, because `EnableRagdoll` would take it for a fall already
// under way and leave the animator on.
void AnimatedRagdoll::OnWake() { _liesAtStart = std::exchange(ragdollEnabled, false); }

void AnimatedRagdoll::OnFirstFrame()
{
    if (!_liesAtStart && !ragdollEnabled) return SetKinematic(true);
    animator->ShowPose(Assets::Require<AnimationClip>("Idle"), 0); // nothing has posed him yet
    EnableRagdoll();
}

void AnimatedRagdoll::SetKinematic(bool isKinematic)
{
    for (const Ref<Body>& bone : ragdollBones) {
        // Only bones that were kinematic lose their speed, so another `EnableRagdoll` in mid-fall
        // does not stop them.
        if (bone->isKinematic) bone->velocity = bone->angularVelocity = {};
        bone->isKinematic = isKinematic;
    }
}

// ---- Falling

void AnimatedRagdoll::EnableRagdoll()
{
    isAnimationBlending = false;
    standTime = autoEnableDelay;
    SetKinematic(false);
    // A call during a fall or while he gets up ends here: the animator is off already, and the
    // event is not raised twice.
    if (std::exchange(ragdollEnabled, true)) return;
    animator->SetEnabled(false);
    onRagdollEnabled();
}

void AnimatedRagdoll::OnFrame()
{
    const bool lies = ragdollEnabled && !isAnimationBlending && IsGrounded();
    // The time runs only near the ground; in the air it pauses and does not start again.
    if (!lies || (standTime -= Time::Delta()) > 0) return;
    Log::Info("play", this);
    DisableRagdollAndSync();
}

bool AnimatedRagdoll::IsGrounded() const
{
    constexpr float reach = 1; // metres
    // One place is enough, since only whether there is a hit matters.
    Ref<Collider> found[1];
    const LayerMask ground = LayerMask::Only(Layers::Find("Ground"));
    return Physics::OverlapSphere(ragdollHips->Owner().GetPosition(), reach, found, ground) > 0;
}

// ---- Getting up

std::vector<AnimatedRagdoll::Pose> AnimatedRagdoll::GetPoses() const
{
    std::vector<Pose> poses;
    for (const Ref<Body>& bone : ragdollBones)
        poses.push_back({bone->Owner().GetPosition(), bone->Owner().GetRotation()});
    return poses;
}

void AnimatedRagdoll::DisableRagdollAndSync()
{
    // Must be read before `ShowPose` moves the bones.
    _start = GetPoses();
    animator->ShowPose(Assets::Require<AnimationClip>("Idle"), 0);
    _target = GetPoses();
    SetKinematic(true); // physics would pull against the blend
    blendValue = 0;
    isAnimationBlending = true;
}

void AnimatedRagdoll::OnAfterFrame()
{
    constexpr float seconds = 0.5f;
    if (!isAnimationBlending) return;
    const float share = Clamp01(blendCurve.Evaluate(blendValue));
    // These are world coordinates: a parent set after its child would carry the child away again.
    for (std::size_t i = 0; i < ragdollBones.size(); ++i) {
        ragdollBones[i]->Owner().SetRotation(Slerp(_start[i].rotation, _target[i].rotation, share));
        ragdollBones[i]->Owner().SetPosition(Lerp(_start[i].position, _target[i].position, share));
    }
    // Tests the value just shown: at 0.98 the blend goes on for one more frame, so the end of the
    // curve is shown before the animator takes over.
    if (std::exchange(blendValue, blendValue + Time::Delta() / seconds) < 1) return;
    isAnimationBlending = ragdollEnabled = false;
    animator->SetEnabled(true);
    onRagdollDisabled();
}
