#pragma once
#include <span>
#include <vector>

/// Finds the outer edges of a mesh.
class MeshEdgeUtility {
public:
    struct Edge {
        int v1, v2;        ///< indices of its two vertices
        int triangleIndex; ///< where its triangle begins in the list of indices
    };
    using Edges = std::vector<Edge>;

    /// All edges: three for each triangle.
    static Edges GetEdges(std::span<const int> indices);
    /// The edges that belong to one triangle only.
    static Edges FindBoundary(Edges edges);
    /// The edges in the order in which they follow each other.
    static Edges SortEdges(Edges edges);
};
