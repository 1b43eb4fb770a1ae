#pragma once
#include "engine/physics/TriangleTree.hpp"
#include <memory>

class btBvhTriangleMeshShape;
class btCollisionShape;
class btConvexHullShape;
class btTriangleIndexVertexArray;
struct Mesh;

/// The shape of a mesh collider: triangles or, when it is convex, all the space between the corners. The points include
/// the object's scale, but not its rotation.
class SolidMesh {
public:
    using Triangle = TriangleTree::Triangle;
    /// What physics needs of a mesh: a quarter of its data.
    struct Form {
        explicit Form(const Mesh& mesh);
        std::vector<Vector3> points;
        std::vector<int> indices; ///< three for each triangle
    };

    SolidMesh(Form form, Vector3 scale, bool isConvex);
    ~SolidMesh();

    const Bounds& GetBounds() const { return _bounds; }
    /// The triangles of the mesh, be it convex or not.
    const TriangleTree& Triangles() const { return _triangles; }
    /// None when the mesh is not convex.
    const btConvexHullShape* GetHull() const { return _hull.get(); }
    /// The shape for the Bullet library; none when the mesh is empty. Slow to make for a mesh that is not convex, so
    /// ask for it only when something tumbles near the mesh.
    btCollisionShape* GetLibraryShape() const;

private:
    Form _form;
    TriangleTree _triangles;
    Bounds _bounds;
    std::unique_ptr<btConvexHullShape> _hull;
    mutable std::unique_ptr<btTriangleIndexVertexArray> _libraryTriangles;
    mutable std::unique_ptr<btBvhTriangleMeshShape> _surface;
};
