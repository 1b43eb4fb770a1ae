/*
 * Sorts triangles, in the order of the mesh, into leaves of a binary tree of boxes that is stored
 * as one array. Both kinds of Visit supply a test for boxes, and Descend skips whatever fails it,
 * then tests the triangles of the leaves one by one.
 */
#include "engine/physics/TriangleTree.hpp"
#include <algorithm>
#include <bit>

/// Metres around a question, so that rounding never hides a triangle that it just touches.
static constexpr float triangleTreeSlack = 1e-3f;

void TriangleTree::Box::Add(const Box& other)
{
    low = Min(low, other.low);
    high = Max(high, other.high);
}

TriangleTree::Box TriangleTree::Box::Around(const Triangle& triangle)
{
    const auto& [a, b, c] = triangle;
    return {Min(a, Min(b, c)), Max(a, Max(b, c))};
}

// The number of leaves is rounded up to a power of two. 20 triangles need 3 leaves and get 4:
// `_boxes` has 8 entries, the leaves are 4 to 7, and triangle 17 goes into box 4 + 17 / 8 = 6.
// Without triangles there is one empty leaf, the root.
TriangleTree::TriangleTree(std::span<const Vector3> points, std::span<const int> indices)
    : _points(points), _indices(indices),
      _firstLeaf(std::bit_ceil((Count() + trianglesPerLeaf - 1) / trianglesPerLeaf)), _boxes(2 * _firstLeaf)
{
    for (std::size_t i = 0; i < Count(); ++i) _boxes[_firstLeaf + i / trianglesPerLeaf].Add(Box::Around(At(i)));
    // Runs from the back, so that a box is complete before it is added to its parent.
    for (std::size_t box = _boxes.size() - 1; box > root; --box) _boxes[box / 2].Add(_boxes[box]);
}

TriangleTree::Triangle TriangleTree::At(std::size_t number) const
{
    return {_points[_indices[3 * number]], _points[_indices[3 * number + 1]], _points[_indices[3 * number + 2]]};
}

template <class Test> void TriangleTree::Descend(std::size_t box, const Test& isNear, const Visitor& visit) const
{
    // Unused leaves still have their infinite, reversed corners. They must be sorted out first,
    // since the ray test could take them for crossed.
    const bool isEmpty = _boxes[box].low.x > _boxes[box].high.x;
    if (isEmpty || !isNear(_boxes[box])) return;
    if (box < _firstLeaf) {
        Descend(2 * box, isNear, visit);
        Descend(2 * box + 1, isNear, visit);
        return;
    }
    const std::size_t first = (box - _firstLeaf) * trianglesPerLeaf;
    for (std::size_t i = first; i < std::min(first + trianglesPerLeaf, Count()); ++i)
        if (const Triangle triangle = At(i); isNear(Box::Around(triangle))) visit(triangle);
}

void TriangleTree::Visit(const Bounds& near, const Visitor& visit) const
{
    const Vector3 slack = Vector3::one * triangleTreeSlack, low = near.Min() - slack, high = near.Max() + slack;
    const auto overlaps = [&](const Box& box) {
        return box.low.x <= high.x && box.high.x >= low.x && box.low.y <= high.y && box.high.y >= low.y &&
               box.low.z <= high.z && box.high.z >= low.z;
    };
    Descend(root, overlaps, visit);
}

void TriangleTree::Visit(const Ray& ray, float radius, float length, const Visitor& visit) const
{
    const auto isCrossed = [&](const Box& box) {
        float enters = 0, leaves = length;
        for (const auto axis : {&Vector3::x, &Vector3::y, &Vector3::z}) {
            const float low = box.low.*axis - radius - triangleTreeSlack - ray.origin.*axis;
            const float high = box.high.*axis + radius + triangleTreeSlack - ray.origin.*axis;
            const float pace = ray.direction.*axis;
            // A ray parallel to these two sides is between them all the way or never; dividing
            // could give 0 / 0.
            if (pace == 0) {
                if (low > 0 || high < 0) return false;
                continue;
            }
            // With sides at 2 and 3 and a pace of 0.5, the ray is between them from 4 to 6. A
            // negative pace swaps the two, hence min and max.
            enters = std::max(enters, std::min(low / pace, high / pace));
            leaves = std::min(leaves, std::max(low / pace, high / pace));
        }
        return enters <= leaves;
    };
    Descend(root, isCrossed, visit);
}
