#include "engine/physics/SolidMesh.hpp"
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

SolidMesh::SolidMesh(Form form, Vector3 scale, bool isConvex)
    : _form(Scaled(std::move(form), scale)), _triangles(_form.points, _form.indices)
{
    if (_triangles.Count() == 0) return;
    _bounds = _triangles.GetBounds();
    if (!isConvex) return;
    _hull = std::make_unique<btConvexHullShape>(&_form.points[0].x, int(_form.points.size()), int(sizeof(Vector3)));
    _hull->setMargin(0);
}

SolidMesh::~SolidMesh() = default;

btCollisionShape* SolidMesh::GetLibraryShape() const
{
    if (_hull) return _hull.get();
    if (_surface || _triangles.Count() == 0) return _surface.get();
    // The library only reads both lists.
    _libraryTriangles = std::make_unique<btTriangleIndexVertexArray>(
        int(_triangles.Count()), const_cast<int*>(_form.indices.data()), int(3 * sizeof(int)), int(_form.points.size()),
        const_cast<float*>(&_form.points[0].x), int(sizeof(Vector3)));
    _surface = std::make_unique<btBvhTriangleMeshShape>(_libraryTriangles.get(), true);
    return _surface.get();
}
