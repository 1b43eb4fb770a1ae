#pragma once
#include "engine/math/Vector3.hpp"
#include <optional>
#include <vector>

/// A way over the navigation mesh.
struct NavigationPath {
    std::vector<Vector3> corners; ///< from the start to the goal; empty when there is no mesh near the start
    bool isPartial = false;       ///< the goal can't be reached: the path ends as near to it as possible

    float Length() const;
};

/// Questions to the navigation mesh of the `NavigationSurface` that was built last. Without one all answers are empty.
struct Navigation {
    static std::optional<Vector3> NearestPoint(Vector3 point, float maxDistance);
    /// Both ends are moved onto the mesh.
    static NavigationPath FindPath(Vector3 from, Vector3 to);
};
