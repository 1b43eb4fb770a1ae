#pragma once
#include "engine/physics/Collider.hpp"
#include "engine/physics/SolidMesh.hpp"

class Model;

/// The surface of a model, or of a mesh made at run time.
class MeshCollider final : public Collider {
public:
    DESCRIBED(MeshCollider);

    /// Uses a mesh in place of the model. Copies of the object don't get the mesh.
    void SetMesh(const Mesh& mesh);
    /// Convex: all room between the mesh's corners is solid. Two meshes notice each other only when at least one is
    /// convex.
    void SetConvex(bool value);
    Shape MakeShape() const override;

private:
    Ref<Model> _model;
    bool _isConvex = false;

    std::optional<SolidMesh::Form> _form;            ///< the mesh from `SetMesh`; none = the model's mesh is used
    mutable std::shared_ptr<const SolidMesh> _solid; ///< made when it is first needed
    mutable Vector3 _solidScale;
};
