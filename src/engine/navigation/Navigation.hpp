#pragma once
#include "engine/math/Vector3.hpp"
#include <optional>
#include <vector>

/// Kinds of ground are numbers from 0 to 14; these have a meaning of their own.
struct NavigationArea {
    static constexpr int walkable = 0, notWalkable = 1, link = 2;
};

/// Who asks, and where he may go.
struct NavigationFilter {
    int areas = ~0; ///< a bit for each area
    bool usesLinks = true;
    int agentType = 0; ///< only surfaces of this number answer
};

/// A way over the navigation mesh.
struct NavigationPath {
    std::vector<Vector3> corners{};   ///< from the start to the goal; empty when there is no mesh near one of them
    bool isPartial = false;           ///< the goal can't be reached: the path ends as near to it as possible
    std::vector<std::size_t> links{}; ///< the corners from which a link leads to the next one

    float Length() const;
};

/// Questions to the `NavigationSurface` that lies nearest to the first point. Without one, nothing is found.
struct Navigation {
    static std::optional<Vector3> NearestPoint(Vector3 point, float maxDistance = INFINITY,
                                               NavigationFilter filter = {});
    /// Both ends may lie beside the mesh: the path begins and ends at its nearest points.
    static NavigationPath FindPath(Vector3 from, Vector3 to, NavigationFilter filter = {});
    /// Whether the straight way over the mesh leaves it. True where there is no mesh.
    static bool MeetsEdge(Vector3 from, Vector3 to, NavigationFilter filter = {});
};
