#pragma once
#include "engine/render/Mesh.hpp"
#include "engine/render/models/BakedShade.hpp"
#include "engine/render/models/Surface.hpp"

/// Makes a model's meshes from its laid out shapes.
class MeshBuilder {
public:
    MeshBuilder(const Assembly& assembly, float shadeReach, bool standsOnGround);
    Bounds GetBounds() const;
    enum class Cores { All, This };
    /// Only the main thread may use all cores.
    Mesh Build(Detail detail, Cores cores) const;

private:
    struct Part {
        const PlacedShape* placed;
        Surface surface; ///< in the model's space
        Bounds bounds;
    };
    static Part MakePart(const PlacedShape& placed, Detail detail);
    static void AddTriangles(Mesh& mesh, const Surface& surface);
    static void AddCorners(Mesh& mesh, const Part& part);
    void Shade(Mesh& mesh, Cores cores) const;

    std::vector<Part> _parts;
    BakedShade _shade;
};
