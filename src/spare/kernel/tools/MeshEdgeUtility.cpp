/*
 * Turns a triangle list into directed edges, removes those that two triangles share, and chains
 * the rest end to start.
 */
#include "spare/kernel/tools/MeshEdgeUtility.hpp"
#include <algorithm>

MeshEdgeUtility::Edges MeshEdgeUtility::GetEdges(std::span<const int> indices)
{
    Edges edges;
    edges.reserve(indices.size());
    // Ignores an incomplete triangle at the end. The triangle 4, 5, 6 gives the edges 4-5, 5-6 and
    // 6-4.
    for (int i = 0; i + 2 < std::ssize(indices); i += 3)
        for (int corner = 0; corner < 3; ++corner)
            edges.push_back({indices[i + corner], indices[i + (corner + 1) % 3], i});
    return edges;
}

/// Neighbouring triangles walk the edge between them in opposite directions.
MeshEdgeUtility::Edges MeshEdgeUtility::FindBoundary(Edges edges)
{
    for (auto i = std::ssize(edges) - 1; i > 0; --i) {
        const auto isShared = [own = edges[i]](const Edge& other) { return other.v1 == own.v2 && other.v2 == own.v1; };
        const auto neighbour = edges.rend() - std::find_if(edges.rend() - i, edges.rend(), isShared) - 1;
        if (neighbour < 0) continue;
        // The later edge goes first, so that the index `neighbour` stays valid. Two edges have
        // gone, hence the extra step of `i`.
        edges.erase(edges.begin() + i);
        edges.erase(edges.begin() + neighbour);
        --i;
    }
    return edges;
}

MeshEdgeUtility::Edges MeshEdgeUtility::SortEdges(Edges edges)
{
    for (std::size_t i = 0; i + 2 < edges.size(); ++i) {
        const auto following = edges.begin() + i + 1;
        const auto next =
            std::find_if(following, edges.end(), [&](const Edge& edge) { return edge.v1 == edges[i].v2; });
        // If no edge follows, the next one stays and starts a new chain, as with a mesh that has
        // holes.
        if (next != edges.end()) std::swap(*following, *next);
    }
    return edges;
}
