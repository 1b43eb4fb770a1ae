#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Curve.hpp"

class Animator;
class Body;

/// Lets a character fall down as a ragdoll. After a while on the ground he gets up into the first pose of "Idle", and
/// the animator takes over again.
class AnimatedRagdoll final : public Component {
public:
    DESCRIBED(AnimatedRagdoll);
    Event<> onRagdollEnabled, onRagdollDisabled;

    /// Makes him fall. Another call restarts his time on the ground.
    void EnableRagdoll();
    /// Makes him get up now.
    void DisableRagdollAndSync();
    bool IsRagdollEnabled() const { return ragdollEnabled; }

protected:
    void OnWake() override;
    void OnFirstFrame() override;
    void OnFrame() override;
    void OnAfterFrame() override;

private:
    struct Pose {
        Vector3 position;
        Quaternion rotation;
    };
    std::vector<Pose> GetPoses() const;
    void SetKinematic(bool isKinematic);
    bool IsGrounded() const;

    bool ragdollEnabled = false; ///< set in content: he lies there from the start
    float autoEnableDelay = 1;   ///< seconds for which he lies on the ground
    /// How far he has got up at each moment: 0 = he lies, 1 = he stands. The time runs from 0 to 1, too.
    Curve blendCurve = Curve::Straight(0, 0, 1, 1);
    Ref<Animator> animator;
    Ref<Body> ragdollHips;
    std::vector<Ref<Body>> ragdollBones; ///< must be sorted: parents before their children

    std::vector<Pose> _start, _target; ///< the bones as he lies, and as he will stand; in world coordinates
    float blendValue = 0;
    bool isAnimationBlending = false, _liesAtStart = false;
    float standTime = 0; ///< seconds until he gets up
};
