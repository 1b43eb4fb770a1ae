#pragma once
#include "engine/physics/TriangleTree.hpp"
#include <memory>

class btBvhTriangleMeshShape;
class btCollisionShape;
class btConvexHullShape;
class btTriangleIndexVertexArray;
struct Mesh;

/// What a mesh collider is made of: triangles, or for a convex one the room between all corners.
/// Turned like its object, with the object's scale applied.
class SolidMesh {
public:
    using Triangle = TriangleTree::Triangle;
    /// All of a mesh that matters here, which is a quarter of its memory.
    struct Form {
        explicit Form(const Mesh& mesh);
        std::vector<Vector3> points;
        std::vector<int> indices; ///< three a triangle
    };

    SolidMesh(Form form, Vector3 scale, bool isConvex);
    ~SolidMesh();

    const Bounds& GetBounds() const { return _bounds; }
    /// The triangles of the mesh, be it convex or not.
    const TriangleTree& Triangles() const { return _triangles; }
    /// None when the mesh is not convex.
    const btConvexHullShape* GetHull() const { return _hull.get(); }
    /// None when the mesh is empty. For one that is not convex it is dear, so it is made when something tumbles there.
    btCollisionShape* GetLibraryShape() const;

private:
    Form _form;
    TriangleTree _triangles;
    Bounds _bounds;
    std::unique_ptr<btConvexHullShape> _hull;
    mutable std::unique_ptr<btTriangleIndexVertexArray> _libraryTriangles;
    mutable std::unique_ptr<btBvhTriangleMeshShape> _surface;
};
