#include "engine/physics/SolidMesh.hpp"
#include "engine/physics/BulletMath.hpp"
#include "engine/render/Mesh.hpp"
#include <BulletCollision/CollisionShapes/btBvhTriangleMeshShape.h>
#include <BulletCollision/CollisionShapes/btConvexHullShape.h>
#include <BulletCollision/CollisionShapes/btTriangleIndexVertexArray.h>

SolidMesh::SolidMesh(const Mesh& mesh, Vector3 scale, bool isConvex)
{
    for (const Vertex& vertex : mesh.vertices) _points.push_back(vertex.position * scale);
    _indices.assign(mesh.indices.begin(), mesh.indices.end());
    if (_points.empty() || _indices.empty()) return;
    _bounds.center = _points.front();
    for (Vector3 point : _points) _bounds.Encapsulate(point);

    if (isConvex) {
        _hull = std::make_unique<btConvexHullShape>(&_points[0].x, int(_points.size()), int(sizeof(Vector3)));
        _hull->setMargin(0);
        return;
    }
    _triangles =
        std::make_unique<btTriangleIndexVertexArray>(int(_indices.size() / 3), _indices.data(), int(3 * sizeof(int)),
                                                     int(_points.size()), &_points[0].x, int(sizeof(Vector3)));
    _surface = std::make_unique<btBvhTriangleMeshShape>(_triangles.get(), true);
}

SolidMesh::~SolidMesh() = default;

btCollisionShape* SolidMesh::GetLibraryShape() const
{
    return _hull ? static_cast<btCollisionShape*>(_hull.get()) : _surface.get();
}

namespace {

struct TriangleVisitor final : btTriangleCallback {
    const std::function<void(const SolidMesh::Triangle&)>& visit;
    explicit TriangleVisitor(const std::function<void(const SolidMesh::Triangle&)>& visit) : visit(visit) {}
    void processTriangle(btVector3* corners, int, int) override
    {
        visit({FromBullet(corners[0]), FromBullet(corners[1]), FromBullet(corners[2])});
    }
};

}

void SolidMesh::VisitTriangles(const Bounds& near, const std::function<void(const Triangle&)>& visit) const
{
    TriangleVisitor visitor(visit);
    if (_surface) _surface->processAllTriangles(&visitor, ToBullet(near.Min()), ToBullet(near.Max()));
}

void SolidMesh::VisitTriangles(const Ray& ray, float radius, float length,
                               const std::function<void(const Triangle&)>& visit) const
{
    TriangleVisitor visitor(visit);
    const btVector3 reach(radius, radius, radius);
    if (_surface) _surface->performConvexcast(&visitor, ToBullet(ray.origin), ToBullet(ray.At(length)), -reach, reach);
}

std::vector<SolidMesh::Triangle> SolidMesh::GetTriangles() const
{
    std::vector<Triangle> triangles;
    for (std::size_t i = 0; i + 2 < _indices.size(); i += 3)
        triangles.push_back({_points[_indices[i]], _points[_indices[i + 1]], _points[_indices[i + 2]]});
    return triangles;
}
