#pragma once
#include "engine/object/SceneObject.hpp"

/// Stands in for the player at a place that the camera visits, so that roofs open there as they would for him.
struct RoomImpact {
    static SceneObject& Place(Vector3 position);
    /// Does nothing when `dummy` is none.
    static void Remove(SceneObject* dummy);
};
