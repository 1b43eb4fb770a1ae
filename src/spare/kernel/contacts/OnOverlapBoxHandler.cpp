/*
 * Searches a box that follows its object and raises the event when `Run` has something to report.
 */
#include "spare/kernel/contacts/OnOverlapBoxHandler.hpp"
#include "engine/physics/Physics.hpp"

DESCRIBE(OnOverlapBoxHandler) { FIELDS(boundsSize, boundsOffset, boxCastRefreshRate, onOverlapBox); }

void OnOverlapBoxHandler::OnPhysicsStep()
{
    const auto query = [this](std::span<Ref<Collider>> found) {
        const Bounds box = GetBounds();
        // `extents` is half the size: a size of 2 at scale 3 reaches 3 to each side.
        return Physics::OverlapBox(box.center, box.extents * Owner().GetScale(), Owner().GetRotation(), found, layers);
    };
    if (Run(boxCastRefreshRate, catchedColliders, _overlapped, query)) onOverlapBox(_overlapped);
}
