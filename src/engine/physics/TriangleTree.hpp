#pragma once
#include "engine/math/Bounds.hpp"
#include "engine/math/Ray.hpp"
#include <array>
#include <functional>
#include <span>
#include <vector>

/// Finds the triangles of a mesh that lie near a place, with a tree of bounding boxes. The tree is quickly built, so a
/// collider may change many times a second.
class TriangleTree {
public:
    using Triangle = std::array<Vector3, 3>;
    using Visitor = std::function<void(const Triangle&)>;

    /// `indices`: three for each triangle. Both lists must outlast the tree.
    TriangleTree(std::span<const Vector3> points, std::span<const int> indices);

    Bounds GetBounds() const { return Bounds::FromCorners(_boxes[root].low, _boxes[root].high); }
    std::size_t Count() const { return _indices.size() / 3; }
    Triangle At(std::size_t number) const;

    // These call `visit` for each triangle that touches the box or the ray, and for some near misses, in the order of
    // the mesh.
    void Visit(const Bounds& near, const Visitor& visit) const;
    void Visit(const Ray& ray, float radius, float length, const Visitor& visit) const;

private:
    struct Box {
        Vector3 low = Vector3::one * INFINITY, high = Vector3::one * -INFINITY;
        void Add(const Box& other);
        static Box Around(const Triangle& triangle);
    };
    static constexpr std::size_t root = 1, trianglesPerLeaf = 8;

    template <class Test> void Descend(std::size_t box, const Test& isNear, const Visitor& visit) const;

    std::span<const Vector3> _points;
    std::span<const int> _indices;
    std::size_t _firstLeaf;
    std::vector<Box> _boxes; ///< box n contains the boxes 2n and 2n + 1
};
