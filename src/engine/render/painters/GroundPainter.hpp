#pragma once
#include "engine/render/Mesh.hpp"
#include "engine/render/ground/Ground.hpp"
#include "engine/render/painters/GroundShadePainter.hpp"

/// Draws grounds. Needs a current graphics context.
class GroundPainter {
public:
    GroundPainter();
    /// Before the picture: what was painted or built since the last one.
    void Update(const std::vector<const Ground*>& grounds, MeshPainter& meshes);
    void Draw(const std::vector<const Ground*>& grounds, MeshPainter& meshes);

private:
    struct Surface {
        Ref<const Ground> ground;
        int version = -1; ///< of what was painted
        Texture cover;
        GroundShadeMap shade;
    };
    Surface& Find(const Ground& ground);

    std::vector<std::unique_ptr<Surface>> _surfaces;
    Mesh _square; ///< 1 metre wide
    Shader _shader{"ground.glsl"};
    GroundShadePainter _shades;
};
