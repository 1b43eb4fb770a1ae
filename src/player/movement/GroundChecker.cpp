#include "player/movement/GroundChecker.hpp"
#include "engine/physics/Physics.hpp"

DESCRIBE(GroundChecker) { FIELDS(checkGroundPivot, groundLayer, checkGroundAngle, ovelapGroundRadius); }

bool GroundChecker::HasGroundCollision(float radius) const
{
    Ref<Collider> found[1];
    return Physics::OverlapSphere(checkGroundPivot->GetPosition(), radius, found, groundLayer) > 0;
}

void GroundChecker::OnPhysicsStep()
{
    constexpr float reach = 3; // metres, from one above the pivot
    if (!checkGroundAngle) return;
    const Ray down{checkGroundPivot->GetPosition() + Vector3::up, -Vector3::up};
    if (const auto hit = Physics::Raycast(down, reach, groundLayer))
        _groundAngle = Quaternion::FromTo(Vector3::up, hit->normal);
}
