#include "engine/object/SceneObject.hpp"
#include "engine/physics/Physics.hpp"
#include "player/movement/MovementModificator.hpp"

/// Climbs steps: aims the body at the top of a low thing in its way, as fast as before.
class Set_Direction_Based_On_Surface_Height_And_Angle final : public MovementModificator {
public:
    DESCRIBED(Set_Direction_Based_On_Surface_Height_And_Angle);
    void PreVelocityUpdate(Vector3& velocity) override
    {
        constexpr float slowest = 1; // metres a second
        if (!_enabled || velocity.Length() <= slowest) return;
        if (const auto step = FindStep(velocity.Normalized()))
            velocity = (*step - _origin->GetPosition()).Normalized() * velocity.Length();
    }

private:
    std::optional<Vector3> FindStep(Vector3 direction) const
    {
        constexpr float inset = 0.001f; // metres; a ray right on the edge might pass it
        constexpr float depth = 1.5f;   // step heights
        std::optional<RayHit> front = LookAhead(direction, _raycastHeightHigh);
        if (!front) front = LookAhead(direction, _raycastHeightLow);
        if (!front) return std::nullopt;

        const Ray down{front->point + direction * inset + Vector3::up * _maxStepHeight, -Vector3::up};
        const auto top = Physics::Raycast(down, depth * _maxStepHeight, _groundLayer);
        if (!top || (_maxSlopeAngle != 0 && Angle(Vector3::up, top->normal) >= _maxSlopeAngle)) return std::nullopt;
        return top->point;
    }
    std::optional<RayHit> LookAhead(Vector3 direction, float height) const
    {
        const Ray ahead{_origin->GetPosition() + Vector3::up * height, direction};
        return Physics::Raycast(ahead, _stepSearchDistance, _groundLayer);
    }

    bool _enabled = true;
    Ref<SceneObject> _origin; ///< at the feet
    LayerMask _groundLayer{0};
    float _stepSearchDistance = 1.5f; ///< metres, like the heights
    float _raycastHeightLow = 0.1f, _raycastHeightHigh = 0.25f;
    float _maxStepHeight = 0.5f;
    float _maxSlopeAngle = 45; ///< degrees; 0 = any
};
DESCRIBE(Set_Direction_Based_On_Surface_Height_And_Angle)
{
    FIELDS(_enabled, _origin, _groundLayer, _stepSearchDistance, _raycastHeightLow, _raycastHeightHigh, _maxStepHeight,
           _maxSlopeAngle);
}
