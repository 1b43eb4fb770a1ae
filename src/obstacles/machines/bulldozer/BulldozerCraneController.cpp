/*
 * Plays the steps of a crane stage one after the other, then brings the crane back. MoveCrane
 * notes the poses of six parts, lets StartMotions begin the tweens of a step and waits for the
 * longest of them; only then may the magnet take or release the step's object. Motions within a
 * step overlap, steps do not.
 */
#include "obstacles/machines/bulldozer/BulldozerCraneController.hpp"
#include "engine/time/Tween.hpp"
#include "obstacles/machines/bulldozer/BulldozerMoveStage.hpp"

DESCRIBE(BulldozerCraneController)
{
    FIELDS(_rotatePart, _firstPart, _secondPart, _thirdPart, _magnet, _magnetRope, _magnetHeadTarget);
}

Routine BulldozerCraneController::MoveCrane(const std::vector<BulldozerBoomMove>* steps)
{
    constexpr float returnTime = 3;
    struct Default {
        Ref<SceneObject> part;
        Vector3 position;
        Quaternion rotation;
    };
    // Noted before the first tween starts, because the steps overwrite the local poses to which
    // the crane returns.
    std::vector<Default> defaults;
    for (const auto& part : {_rotatePart, _firstPart, _secondPart, _thirdPart, _magnet, _magnetRope})
        defaults.push_back({part, part->GetLocalPosition(), part->GetLocalRotation()});

    for (const BulldozerBoomMove& step : *steps) {
        step.onCraneMoveStart();
        // A step whose durations are all 0 gets no wait, so its two events follow each other at
        // once.
        if (const float seconds = StartMotions(step); seconds > 0) co_await Seconds{seconds};
        step.onCraneMoveEnd();
        step.Take(*_magnet);
        step.Release();
    }

    for (const Default& pose : defaults) {
        Tween::LocalPosition(*pose.part, pose.position, returnTime).Ease(InOutSine);
        Tween::LocalRotation(*pose.part, pose.rotation, returnTime).Ease(InOutSine);
    }
    co_await Seconds{returnTime};
}

float BulldozerCraneController::StartMotions(const BulldozerBoomMove& step) const
{
    const auto lift = [](SceneObject& part, float height, float seconds) {
        const Vector3 place = part.GetLocalPosition();
        return Tween::LocalPosition(part, {place.x, height, place.z}, seconds);
    };
    float longest = 0;
    if (step.rotateCrane) {
        Rotate(step.craneRotation, step.craneRotationSpeed);
        longest = step.craneRotationSpeed;
    }
    if (step.moveParts) {
        lift(*_firstPart, step.firstPartHeight, step.movePartsSpeed).Ease(InOutSine);
        lift(*_secondPart, step.secondPartHeight, step.movePartsSpeed).Ease(InOutSine);
        lift(*_thirdPart, step.thirdPartHeight, step.movePartsSpeed).Ease(InOutSine);
        // The step lasts as long as its slowest motion: 2 s of turning and 3 s of lifting make 3,
        // not 5.
        longest = std::max(longest, step.movePartsSpeed);
    }
    if (step.moveMagnet) {
        lift(*_magnet, step.magnetHeight, step.magnetMoveSpeed);
        longest = std::max(longest, step.magnetMoveSpeed);
    }
    if (step.rotateMagnet) {
        // The angle is tweened instead of the rotation, because a turn of 360 degrees ends in the
        // pose where it began and would leave a rotation tween nothing to do.
        const auto turn = [magnet = _magnet, start = _magnet->GetLocalRotation()](float degrees) {
            magnet->SetLocalRotation(start * Quaternion::AngleAxis(degrees, Vector3::up));
        };
        Tween::Value(*_magnet, 0, step.magnetRotation, step.magnetRotationSpeed, turn);
        longest = std::max(longest, step.magnetRotationSpeed);
    }
    return longest;
}

/// The rope turns the other way, so that it keeps hanging.
void BulldozerCraneController::Rotate(Vector2 angles, float seconds) const
{
    const Vector3 boom = _rotatePart->GetLocalRotation().ToEuler(), rope = _magnetRope->GetLocalRotation().ToEuler();
    // The angles are the new local ones, not changes to the present ones; z stays as it is.
    Tween::LocalRotation(*_rotatePart, Quaternion::Euler({angles.x, angles.y, boom.z}), seconds).Ease(InOutSine);
    Tween::LocalRotation(*_magnetRope, Quaternion::Euler({boom.x - angles.x, rope.y, rope.z}), seconds).Ease(InOutSine);
}
