#pragma once
#include "engine/render/gpu/Framebuffer.hpp"
#include "engine/render/gpu/Shader.hpp"
#include "engine/render/gpu/Texture.hpp"

class Camera;
class DrawQueue;
class MeshPainter;

/// The sun's view of the scene, from which all shaders know what lies in the shadow. Needs a current graphics context.
class ShadowPainter {
public:
    static constexpr int size = 2048; ///< pixels
    static constexpr int unit = 2;    ///< of the texture that the shaders read as "shadowMap"

    /// From the world to the shadow map around the middle of the camera's picture.
    static Matrix4 GetWorldToClip(const Camera& camera, Vector3 toSun);
    void Draw(const DrawQueue& queue, MeshPainter& meshes);

private:
    Texture _map{size, size, Texture::Format::Depth};
    Framebuffer _target{_map};
    Shader _rigid{"shadow.glsl"}, _jointed{"shadow.glsl", {"JOINTS"}};
};
