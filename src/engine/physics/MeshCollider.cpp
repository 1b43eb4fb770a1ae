/*
 * Gives a mesh a solid form for the physics world. The form comes from `SetMesh` or else from the
 * model, and is kept until the mesh, the convex setting or the scale changes.
 */
#include "engine/physics/MeshCollider.hpp"
#include "engine/render/models/Model.hpp"

DESCRIBE(MeshCollider)
{
    FIELDS(_model, _isConvex);
    OPERATIONS(SetConvex);
}

void MeshCollider::SetMesh(const Mesh& mesh)
{
    _form.emplace(mesh);
    // Without this, `MakeShape` would go on using the old mesh as long as the scale stays the
    // same.
    _solid.reset();
    Refresh();
}

void MeshCollider::SetConvex(bool value)
{
    if (std::exchange(_isConvex, value) == value) return;
    _solid.reset();
    Refresh();
}

static SolidMesh::Form FormOfModel(const Model* model)
{
    if (!model) return SolidMesh::Form(Mesh());
    // The coarse mesh is preferred; the full one serves when the coarse one has no triangles.
    const Mesh& coarse = model->GetCoarseMesh();
    return SolidMesh::Form(coarse.indices.empty() ? model->GetMesh() : coarse);
}

Shape MeshCollider::MakeShape() const
{
    const Vector3 scale = Owner().GetScale();
    // The scale is built into the solid mesh, but place and rotation are not, so moving the object
    // costs no rebuild.
    if (!_solid || scale != _solidScale) {
        _solid = std::make_shared<SolidMesh>(_form ? *_form : FormOfModel(_model.Get()), scale, _isConvex);
        _solidScale = scale;
    }
    Shape shape = MakeShapeAt({});
    shape.mesh = _solid;
    return shape;
}
