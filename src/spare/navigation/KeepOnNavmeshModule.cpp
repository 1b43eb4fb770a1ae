#include "engine/navigation/Navigation.hpp"
#include "engine/object/Component.hpp"
#include "engine/time/Time.hpp"
#include "spare/navigation/IMoveable.hpp"

/// Pulls an actor who has left the navigation mesh back onto it, and bends his way along its border.
class KeepOnNavmeshModule final : public Component {
public:
    DESCRIBED(KeepOnNavmeshModule);
    enum class KeepOnNavmeshMode : int { None, onlyWhenMoving, everytime };

protected:
    void OnFrame() override
    {
        constexpr float pause = 0.02f; // seconds
        constexpr float reach = 10;    // metres
        if (keepOnNavmesh == KeepOnNavmeshMode::None || !_moveable) return;
        const bool isRunning = _moveable->GetMovementState() == MovementState::running;
        if ((!isRunning && keepOnNavmesh == KeepOnNavmeshMode::onlyWhenMoving) || Time::Now() < holdOnNavmeshDelay)
            return;
        holdOnNavmeshDelay = Time::Now() + pause;
        if (Sample(_moveable->GetPosition(), isRunning ? movingHoldDistance : stationaryHoldDistance)) return;
        if (const auto nearest = Sample(_moveable->GetPosition(), reach)) _moveable->SetPosition(*nearest);
    }

    void OnAfterFrame() override
    {
        constexpr float slowest = 0.05f; // metres a second
        if (!sampleMoveDirectionOnNavmesh || !_moveable) return;
        const Vector3 velocity = _moveable->GetDesiredVelocity(), position = _moveable->GetPosition();
        if (velocity.Length() <= slowest) return;
        const auto ahead = Sample(position + velocity.Normalized() * checkNavmeshDistance, checkNavmeshRadius);
        const Vector3 direction = (ahead.value_or(position) - position).Normalized();
        _moveable->SetMoveDirection((direction * _moveable->MoveDirection().Length()).Clamped(1));
    }

private:
    std::optional<Vector3> Sample(Vector3 point, float distance) const
    {
        return Navigation::NearestPoint(point, distance, {.areas = NavMeshMask});
    }

    Ref<IMoveable> _moveable;
    int NavMeshMask = ~0; ///< a bit for each area
    KeepOnNavmeshMode keepOnNavmesh = KeepOnNavmeshMode::None;
    float movingHoldDistance = 0.5f, stationaryHoldDistance = 0.5f; ///< metres that he may be away from it
    bool sampleMoveDirectionOnNavmesh = false;
    float checkNavmeshDistance = 0; ///< metres that it looks ahead
    float checkNavmeshRadius = 0;   ///< metres around that place

    double holdOnNavmeshDelay = 0; ///< the time of the next check
};
ENUM_NAMES(KeepOnNavmeshModule::KeepOnNavmeshMode, None, onlyWhenMoving, everytime)
DESCRIBE(KeepOnNavmeshModule)
{
    FIELDS(_moveable, NavMeshMask, keepOnNavmesh, movingHoldDistance, stationaryHoldDistance,
           sampleMoveDirectionOnNavmesh, checkNavmeshDistance, checkNavmeshRadius);
}
