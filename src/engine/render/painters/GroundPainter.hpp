#pragma once
#include "engine/render/Mesh.hpp"
#include "engine/render/ground/Strewn.hpp"
#include "engine/render/painters/GroundShadePainter.hpp"
#include <deque>

/// Draws grounds with all that lies on and around them. Needs a current graphics context.
class GroundPainter {
public:
    GroundPainter();
    /// Call this before each picture: takes over what was painted or built since the last picture.
    void Update(const std::vector<const Ground*>& grounds, MeshPainter& meshes);
    /// `lit`: the shader that also draws the models.
    void Draw(const DrawQueue& queue, MeshPainter& meshes, MeshShader& lit);

private:
    /// A piece of the surroundings.
    struct Piece {
        explicit Piece(const Mesh& mesh) : mesh(mesh), bounds(mesh.bounds) {}
        MeshBuffer mesh;
        Bounds bounds;
    };
    struct Surface {
        explicit Surface(const Ground& ground);
        void Follow(const Ground::CoverMap& map);

        Ref<const Ground> ground;
        MeshBuffer relief;
        std::size_t dunes;   ///< how many dunes the relief was made with
        std::size_t changes; ///< how many changes of the `CoverMap` are shown
        Texture cover;
        GroundShadeMap shade;
        std::vector<StrewnPatch> litter;
        std::deque<Piece> ledge, desert;
    };
    Surface& Find(const Ground& ground);
    void DrawLitter(Surface& surface, const DrawQueue::View& view, MeshPainter& meshes);

    std::vector<std::unique_ptr<Surface>> _surfaces;
    Texture _nothing; ///< used for the desert, on which nothing is painted and nothing stands
    Shader _ground{"ground.glsl"};
    MeshShader _litter{"lit.glsl", "LITTER"};
    GroundShadePainter _shades;
};
