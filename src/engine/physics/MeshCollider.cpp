#include "engine/physics/MeshCollider.hpp"
#include "engine/physics/SolidMesh.hpp"
#include "engine/render/models/Model.hpp"

DESCRIBE(MeshCollider)
{
    FIELDS(_model, _isConvex);
    OPERATIONS(SetConvex);
}

MeshCollider::MeshCollider() = default;
MeshCollider::~MeshCollider() = default;

void MeshCollider::SetMesh(Mesh mesh)
{
    _mesh = std::make_unique<Mesh>(std::move(mesh));
    _solid.reset();
    Refresh();
}

void MeshCollider::SetConvex(bool value)
{
    if (std::exchange(_isConvex, value) == value) return;
    _solid.reset();
    Refresh();
}

Shape MeshCollider::MakeShape() const
{
    const Vector3 scale = Owner().GetScale();
    if (!_solid || scale != _solidScale) {
        static const Mesh nothing;
        const Mesh* mesh = _mesh ? _mesh.get() : _model ? &_model->GetCoarseMesh() : &nothing;
        if (!_mesh && _model && mesh->indices.empty()) mesh = &_model->GetMesh();
        _solid = std::make_shared<SolidMesh>(*mesh, scale, _isConvex);
        _solidScale = scale;
    }
    Shape shape = MakeShapeAt({});
    shape.mesh = _solid;
    return shape;
}
