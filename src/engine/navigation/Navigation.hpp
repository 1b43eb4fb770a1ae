#pragma once
#include "engine/math/Vector3.hpp"
#include <optional>
#include <vector>

/// Each kind of ground has a number from 0 to 14. These three numbers have a fixed meaning.
struct NavigationArea {
    static constexpr int walkable = 0, notWalkable = 1, link = 2;
};

/// Limits a search: to the surfaces for one type of agent, and to some kinds of ground.
struct NavigationFilter {
    int areas = ~0;        ///< a bit for each `NavigationArea` that may be walked on
    bool usesLinks = true; ///< whether a path may lead over a `NavigationLink`, such as a ladder
    int agentType = 0;     ///< only surfaces for this type of agent are searched
};

/// A way over the navigation mesh.
struct NavigationPath {
    std::vector<Vector3> corners{};   ///< from start to goal; empty if the start or the goal has no mesh near it
    bool isPartial = false;           ///< the goal can't be reached: the path ends as near to it as possible
    std::vector<std::size_t> links{}; ///< indices of the corners from which a link leads to the next corner

    float Length() const;
};

/// Asks the `NavigationSurface` that lies nearest to the first point. Without a surface, nothing is found.
struct Navigation {
    static std::optional<Vector3> NearestPoint(Vector3 point, float maxDistance = INFINITY,
                                               NavigationFilter filter = {});
    /// Both points may lie up to 10 metres beside the mesh: the path then begins or ends at the nearest point of the
    /// mesh.
    static NavigationPath FindPath(Vector3 from, Vector3 to, NavigationFilter filter = {});
    /// Whether a straight walk from one point to the other would leave the mesh. True where there is no mesh.
    static bool MeetsEdge(Vector3 from, Vector3 to, NavigationFilter filter = {});
};
