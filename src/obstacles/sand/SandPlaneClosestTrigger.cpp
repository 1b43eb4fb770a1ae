/*
 * Refills the list every 0.33 s with the patches whose wall colliders touch a sphere around the
 * object; between two passes readers get the last result.
 */
#include "obstacles/sand/SandPlaneClosestTrigger.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Physics.hpp"
#include "obstacles/sand/SandPlane.hpp"
#include "obstacles/sand/SandPlaneCollider.hpp"

DESCRIBE(SandPlaneClosestTrigger) { FIELDS(_radius); }

Routine SandPlaneClosestTrigger::Process()
{
    constexpr float period = 0.33f; // seconds
    std::array<Ref<Collider>, 48> near;
    while (true) {
        co_await Seconds{period};
        _list.clear();
        const int count = Physics::OverlapSphere(Owner().GetPosition(), _radius, near);
        // Entries from `count` on are left over from earlier passes.
        for (const Ref<Collider>& collider : std::span(near).first(count))
            if (collider->GetComponent<SandPlaneCollider>())
                _list.push_back(collider->Owner().GetComponentInParent<SandPlane>());
    }
}
