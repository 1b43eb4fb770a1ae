/*
 * Turns several objects on one shared sequence, each with its own delay, duration and ease.
 * Animate goes back to the default rotations and inserts one tween for each object, which runs a
 * share from 0 to 1; At turns the share into a rotation, and Set writes it in the chosen space.
 * The default is taken once, for resets, while the start is read anew when each turn begins.
 */
#include "engine/time/Sequence.hpp"
#include "obstacles/switches/animatables/AnimatablesHandler.hpp"
#include <optional>

/// Turns objects, each in its own time: the leaves of a door, the lid of a container.
class AnimatableRotationOnMultipleObjects final : public Component, public IAnimatable {
public:
    DESCRIBED(AnimatableRotationOnMultipleObjects);
    enum class Space : int { LocalRotate, GlobalRotate };
    /// To the angles the shorter way or the whole way; or by them, about the axes around it or its own.
    enum class Mode : int { Fast, FastBeyond360, WorldAxisAdd, LocalAxisAdd };
    struct RotationData {
        Ref<SceneObject> Target;
        Vector3 TargetRotation;             ///< degrees
        float StartDelay = 0, Duration = 0; ///< seconds
        ::Ease Ease = OutQuad;
        bool OverrideAmplitude = false;
        float Amplitude = 0; ///< the overshoot of its ease
        Mode RotateMode = Mode::Fast;
        Space RotateType = Space::LocalRotate;
        DESCRIBED(RotationData);

        // The rotation before the first animation, in the space that RotateType names. It is kept
        // from then on, so each reset leads back to the same pose.
        std::optional<Quaternion> DefaultRotation;
        Quaternion Start; ///< where it stands when its turn begins: another turn may have moved it

        Quaternion Now() const;
        void Set(const Quaternion& rotation) const;
        Quaternion At(float share) const;
    };

    void Animate() override;
    void ForceComplete() override;
    void ResetState() override;

private:
    std::vector<RotationData> _objectsToRotate;
    SceneEvent<> OnStart, OnComplete;

    Sequence _sequence;
};
ENUM_NAMES(AnimatableRotationOnMultipleObjects::Space, LocalRotate, GlobalRotate)
ENUM_NAMES(AnimatableRotationOnMultipleObjects::Mode, Fast, FastBeyond360, WorldAxisAdd, LocalAxisAdd)
DESCRIBE(AnimatableRotationOnMultipleObjects::RotationData)
{
    FIELDS(Target, TargetRotation, StartDelay, Duration, Ease, OverrideAmplitude, Amplitude, RotateMode, RotateType);
}
DESCRIBE(AnimatableRotationOnMultipleObjects) { FIELDS(_objectsToRotate, OnStart, OnComplete); }

// ---- One object

Quaternion AnimatableRotationOnMultipleObjects::RotationData::Now() const
{
    // Does not test the target; callers must do so first.
    return RotateType == Space::GlobalRotate ? Target->GetRotation() : Target->GetLocalRotation();
}

void AnimatableRotationOnMultipleObjects::RotationData::Set(const Quaternion& rotation) const
{
    // The target is tested at each write, because it may have gone since the sequence was built.
    if (Target) RotateType == Space::GlobalRotate ? Target->SetRotation(rotation) : Target->SetLocalRotation(rotation);
}

Quaternion AnimatableRotationOnMultipleObjects::RotationData::At(float share) const
{
    switch (RotateMode) {
    case Mode::FastBeyond360:
        // Blends the angles as plain numbers, so whole turns count: from 0 to 720 degrees about
        // one axis, half the share stands at 360.
        return Quaternion::Euler(Lerp(Start.ToEuler(), TargetRotation, share));
    case Mode::WorldAxisAdd:
        // The added turn stands on the left, so it goes about the axes around the object; in the
        // next case it stands on the right and goes about the object's own. In both, 90 degrees at
        // a share of 0.5 adds 45 to the start.
        return Quaternion::Euler(TargetRotation * share) * Start;
    case Mode::LocalAxisAdd:
        return Start * Quaternion::Euler(TargetRotation * share);
    default:
        // An ease that overshoots gives shares above 1, which must not be cut off: from 0 to 90
        // degrees, a share of 1.1 stands at 99.
        return SlerpUnclamped(Start, Quaternion::Euler(TargetRotation), share);
    }
}

// ---- All of them

void AnimatableRotationOnMultipleObjects::Animate()
{
    // Without going back first, the two adding modes would pile up: 90 degrees animated twice
    // would end at 180.
    ResetState();
    _sequence = Sequence(*this);
    for (RotationData& entry : _objectsToRotate) {
        if (!entry.Target) continue;
        if (!entry.DefaultRotation) entry.DefaultRotation = entry.Now();
        // Holds a reference into the list of entries, so the list must not be resized while the
        // sequence runs.
        const auto turn = [&entry](float share) { entry.Set(entry.At(share)); };
        const float overshoot = entry.OverrideAmplitude ? entry.Amplitude : usualOvershoot;
        _sequence.Insert(entry.StartDelay,
                         Tween::Value(*this, 0, 1, entry.Duration, turn).Ease(entry.Ease, overshoot).OnStart([&entry] {
                             if (entry.Target) entry.Start = entry.Now();
                         }));
    }
    _sequence.OnComplete([this] { OnComplete(); });
    // Called as soon as the sequence is set up, without waiting for the shortest start delay.
    OnStart();
}

void AnimatableRotationOnMultipleObjects::ForceComplete()
{
    // If nothing is running, the sequence is built first, which calls OnStart as well. A running
    // one is finished without a restart.
    if (!_sequence.IsRunning()) Animate();
    _sequence.Complete();
}

void AnimatableRotationOnMultipleObjects::ResetState()
{
    // Must come before the rotations are written, or a running turn would overwrite them. Entries
    // that have not been animated yet have no default and stay as they are.
    _sequence.Kill();
    for (const RotationData& entry : _objectsToRotate)
        if (entry.DefaultRotation) entry.Set(*entry.DefaultRotation);
}
