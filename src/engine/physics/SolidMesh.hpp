#pragma once
#include "engine/math/Bounds.hpp"
#include "engine/math/Ray.hpp"
#include <array>
#include <functional>
#include <memory>
#include <vector>

class btBvhTriangleMeshShape;
class btCollisionShape;
class btConvexHullShape;
class btTriangleIndexVertexArray;
struct Mesh;

/// What a mesh collider is made of: triangles, or for a convex one the room between all corners.
/// Turned like its object, with the object's scale applied.
class SolidMesh {
public:
    using Triangle = std::array<Vector3, 3>;

    SolidMesh(const Mesh& mesh, Vector3 scale, bool isConvex);
    ~SolidMesh();

    const Bounds& GetBounds() const { return _bounds; }
    /// None when the mesh is not convex.
    const btConvexHullShape* GetHull() const { return _hull.get(); }
    /// None when the mesh is empty.
    btCollisionShape* GetLibraryShape() const;
    /// For a mesh that is not convex.
    void VisitTriangles(const Bounds& near, const std::function<void(const Triangle&)>& visit) const;
    void VisitTriangles(const Ray& ray, float radius, float length,
                        const std::function<void(const Triangle&)>& visit) const;
    /// All of them, whatever kind of mesh this is.
    std::vector<Triangle> GetTriangles() const;

private:
    std::vector<Vector3> _points;
    std::vector<int> _indices; ///< three a triangle
    Bounds _bounds;
    std::unique_ptr<btConvexHullShape> _hull;
    std::unique_ptr<btTriangleIndexVertexArray> _triangles;
    std::unique_ptr<btBvhTriangleMeshShape> _surface; ///< none when convex or empty
};
