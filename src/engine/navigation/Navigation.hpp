#pragma once
#include "engine/math/Vector3.hpp"
#include <optional>
#include <vector>

/// A way over the navigation mesh.
struct NavigationPath {
    std::vector<Vector3> corners{}; ///< from the start to the goal; empty when there is no mesh near one of them
    bool isPartial = false;         ///< the goal can't be reached: the path ends as near to it as possible

    float Length() const;
};

/// Questions to the navigation mesh of the `NavigationSurface` that was switched on last. Without one, nothing is
/// found.
struct Navigation {
    static std::optional<Vector3> NearestPoint(Vector3 point, float maxDistance);
    /// Both ends may lie beside the mesh: the path begins and ends at its nearest points.
    static NavigationPath FindPath(Vector3 from, Vector3 to);
};
