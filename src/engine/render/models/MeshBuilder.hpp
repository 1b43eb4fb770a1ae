#pragma once
#include "engine/render/Mesh.hpp"
#include "engine/render/models/BakedShade.hpp"
#include "engine/render/models/Surface.hpp"

/// Makes a model's meshes from its laid out shapes. Only reads them, so that any thread may do it.
class MeshBuilder {
public:
    MeshBuilder(const Assembly& assembly, float shadeReach, bool standsOnGround);
    Bounds GetBounds() const;
    Mesh Build(Detail detail) const;

private:
    struct Part {
        const PlacedShape* placed;
        Surface surface; ///< in the model's space
        Bounds bounds;
    };
    static Part MakePart(const PlacedShape& placed, Detail detail);
    void Add(Mesh& mesh, const Part& part) const;
    static void AddTriangles(Mesh& mesh, const Surface& surface);

    std::vector<Part> _parts;
    BakedShade _shade;
};
