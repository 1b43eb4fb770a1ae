/*
 * Bakes the scale into a mesh's points, builds a triangle tree over them and, for a convex mesh, a
 * hull. Bullet's form of a surface is made at the first request and then kept. The tree and that
 * form read the lists in `_form` without copying them, so these must not change while the object
 * lives.
 */
#include "engine/physics/SolidMesh.hpp"
#include "engine/physics/BulletMath.hpp"
#include "engine/render/Mesh.hpp"
#include <BulletCollision/CollisionShapes/btBvhTriangleMeshShape.h>
#include <BulletCollision/CollisionShapes/btConvexHullShape.h>
#include <BulletCollision/CollisionShapes/btTriangleIndexVertexArray.h>

SolidMesh::Form::Form(const Mesh& mesh) : indices(mesh.indices.begin(), mesh.indices.end())
{
    points.reserve(mesh.vertices.size());
    for (const Vertex& vertex : mesh.vertices) points.push_back(vertex.position);
}

static SolidMesh::Form Scaled(SolidMesh::Form form, Vector3 scale)
{
    for (Vector3& point : form.points) point = point * scale;
    return form;
}

// `_form` is declared before `_triangles`, so its lists are filled before the tree looks at them.
SolidMesh::SolidMesh(Form form, Vector3 scale, bool isConvex)
    : _form(Scaled(std::move(form), scale)), _triangles(_form.points, _form.indices)
{
    // The root box of an empty tree is inside out, with infinite corners, so `_bounds` keeps its
    // default.
    if (_triangles.Count() == 0) return;
    _bounds = _triangles.GetBounds();
    if (!isConvex) return;
    _hull = std::make_unique<btConvexHullShape>();
    // `false` puts off the bounding box until all points are in; recalcLocalAabb then computes it
    // once.
    for (const Vector3 point : _form.points) _hull->addPoint(ToBullet(point), false);
    _hull->recalcLocalAabb();
    _hull->setMargin(0);
}

// Defined here, where the Bullet types that the pointers delete are complete.
SolidMesh::~SolidMesh() = default;

btCollisionShape* SolidMesh::GetLibraryShape() const
{
    if (_hull) return _hull.get();
    if (_surface || _triangles.Count() == 0) return _surface.get();
    btIndexedMesh mesh;
    mesh.m_numTriangles = int(_triangles.Count());
    mesh.m_triangleIndexBase = reinterpret_cast<const unsigned char*>(_form.indices.data());
    mesh.m_triangleIndexStride = int(3 * sizeof(int));
    mesh.m_numVertices = int(_form.points.size());
    mesh.m_vertexBase = reinterpret_cast<const unsigned char*>(_form.points.data());
    mesh.m_vertexStride = int(sizeof(Vector3));
    mesh.m_vertexType = PHY_FLOAT;
    _libraryTriangles = std::make_unique<btTriangleIndexVertexArray>();
    _libraryTriangles->addIndexedMesh(mesh);
    _surface = std::make_unique<btBvhTriangleMeshShape>(_libraryTriangles.get(), true);
    return _surface.get();
}
