#pragma once
#include "engine/physics/Collider.hpp"

class Model;
struct Mesh;

/// The surface of a model, or of a mesh made at run time.
class MeshCollider final : public Collider {
public:
    DESCRIBED(MeshCollider);
    /// In place of the model's. The mesh is copied; copies of the object don't get it.
    void SetMesh(const Mesh& mesh);
    bool IsConvex() const { return _isConvex; }
    /// Convex: everything between the mesh's corners is solid. Two meshes notice each other only when one is convex.
    void SetConvex(bool value);

private:
    Ref<Model> _model;
    bool _isConvex = false;
};
