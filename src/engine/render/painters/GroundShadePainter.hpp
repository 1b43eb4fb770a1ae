#pragma once
#include "engine/render/gpu/WholePicture.hpp"
#include "engine/render/painters/MeshPainter.hpp"

class Ground;

/// How dark a ground is at the foot of what stands on it.
struct GroundShadeMap {
    static constexpr int size = 1024; ///< pixels
    Texture texture{size, size, Texture::Format::Gray};
    double nextLook = 0;     ///< the time at which to look again whether anything was built or removed
    std::size_t known = 0;   ///< hash of what stood there at the last look
    std::size_t drawn = ~0u; ///< hash of what the texture shows
};

/// Draws all standing things from below and blurs them. Needs a current graphics context.
class GroundShadePainter {
public:
    /// Draws the map again when something was built or removed.
    void Update(GroundShadeMap& map, const Ground& ground, MeshPainter& meshes);

private:
    void Draw(const GroundShadeMap& map, const DrawQueue& standing, float groundHeight, MeshPainter& meshes);
    void Blur(const GroundShadeMap& map);

    MeshShader _shader{"groundshade.glsl"};
    Shader _blur{"blur.glsl"};
    WholePicture _picture;
};
