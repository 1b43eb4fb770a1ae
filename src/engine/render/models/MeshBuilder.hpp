#pragma once
#include "engine/render/Mesh.hpp"
#include "engine/render/models/BakedShade.hpp"
#include "engine/render/models/Surface.hpp"

/// Makes a model's meshes from its laid out shapes. Only reads them, so that any thread may do it.
class MeshBuilder {
public:
    MeshBuilder(const Assembly& assembly, float shadeReach, bool standsOnGround);
    Mesh Build(Detail detail) const;

private:
    struct Part {
        const PlacedShape* placed;
        Surface surface; ///< in the model's space
        Bounds bounds;
    };
    static Surface MakeSurface(const PlacedShape& placed, Detail detail);
    void Append(Mesh& mesh, const PlacedShape& placed, const Surface& surface) const;

    std::vector<Part> _parts;
    BakedShade _shade;
};
