/*
 * Searches a sphere at the object's offset point and raises the event when `Run` has something to
 * report.
 */
#include "spare/kernel/contacts/OnOverlapSphereHandler.hpp"
#include "engine/physics/Physics.hpp"

DESCRIBE(OnOverlapSphereHandler) { FIELDS(radius, offset, sphereCastRefreshRate, onOverlapSphere); }

void OnOverlapSphereHandler::OnPhysicsStep()
{
    const auto query = [this](std::span<Ref<Collider>> found) {
        return Physics::OverlapSphere(Owner().ToWorld(offset), radius, found, layers);
    };
    // Points into `catchedColliders` after `Run`, so the next search overwrites what it shows.
    Colliders found;
    if (Run(sphereCastRefreshRate, catchedColliders, found, query)) onOverlapSphere(found);
}
