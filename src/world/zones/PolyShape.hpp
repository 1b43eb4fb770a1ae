#pragma once
#include "engine/object/Component.hpp"
#include "engine/render/Mesh.hpp"

/// An outline on the ground, pulled up into a slab. Gives its shape to the `ModelRenderer` and the `MeshCollider` on
/// its object, if there are any.
class PolyShape final : public Component {
public:
    DESCRIBED(PolyShape);
    static constexpr int order = -2;

    /// The corners of the outline, anticlockwise on a map: x and z in the object's space.
    std::vector<Vector2> ControlPoints() const;
    float Extrude() const { return _extrude; }
    Bounds GetBounds() const; ///< in world coordinates
    /// Makes a mesh of the top face and, unless `extrusion` is 0, of the sides.
    Mesh MakeMesh(float extrusion, bool flipNormals = false) const;

    /// Adds a triangle that can be seen from the side to which `normal` points. Its corners may have any order.
    static void AddFace(Mesh& mesh, std::array<Vector3, 3> corners, Vector3 normal);
    /// Gives the mesh to the renderer and to the collider of the object.
    static void GiveForm(SceneObject& object, const Mesh& mesh);

protected:
    void OnWake() override { GiveForm(Owner(), MakeMesh(_extrude)); }

private:
    std::vector<Vector2> _points;
    float _extrude = 0; ///< metres
};
