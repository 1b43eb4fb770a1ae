#include "engine/render/painters/GroundShadePainter.hpp"
#include "engine/Engine.hpp"
#include "engine/render/Scenery.hpp"
#include "engine/render/gpu/Framebuffer.hpp"
#include "engine/render/gpu/TextureUnits.hpp"
#include "engine/render/ground/Ground.hpp"
#include "engine/time/Time.hpp"
#include <epoxy/gl.h>

static std::size_t HashOf(const DrawQueue& queue)
{
    std::size_t hash = 0;
    for (const auto& batch : queue.solid)
        for (const MeshInstance& instance : batch.instances) {
            const std::string_view bytes(reinterpret_cast<const char*>(&instance.pose), sizeof instance.pose);
            hash += std::hash<std::string_view>()(bytes) ^ std::hash<const Mesh*>()(batch.mesh);
        }
    return hash;
}

void GroundShadePainter::Update(GroundShadeMap& map, const Ground& ground, MeshPainter& meshes)
{
    constexpr double secondsBetweenLooks = 0.3;
    if (Time::Real() < map.nextLook) return;
    map.nextLook = Time::Real() + secondsBetweenLooks;

    constexpr float deepest = 3, highest = 6; // metres below and above the ground
    const Vector3 center = ground.Owner().GetPosition();
    const float height = (highest - deepest) / 2, halfHeight = (highest + deepest) / 2;
    const Vector3 scale{2 / ground.GetSize().x, 2 / ground.GetSize().y, 1 / halfHeight};
    const Matrix4 worldToMap{{scale.x, 0, 0, 0, //
                              0, 0, scale.z, 0, //
                              0, scale.y, 0, 0, //
                              -center.x * scale.x, -center.z * scale.y, -(center.y + height) * scale.z, 1}};
    DrawQueue standing({DrawQueue::Purpose::GroundShade, worldToMap});
    Engine::Get().Shared<Scenery>().Collect(Frustum(worldToMap), {}, standing);

    // What still moves, as a tree that falls, is waited for.
    const std::size_t now = HashOf(standing);
    const bool isAtRest = now == std::exchange(map.known, now);
    const bool isFirst = map.drawn == ~0u;
    if (now == map.drawn || !(isAtRest || isFirst)) return;
    map.drawn = now;
    Draw(map, standing, center.y, meshes);
    Blur(map);
}

void GroundShadePainter::Draw(const GroundShadeMap& map, const DrawQueue& standing, float groundHeight,
                              MeshPainter& meshes)
{
    const Framebuffer target(map.texture, Framebuffer::Depth::Own);
    target.Bind();
    glDisable(GL_CULL_FACE);
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
    FrameValues frame;
    frame.worldToClip = standing.GetView().worldToClip;
    frame.eye.y = groundHeight;
    meshes.SetFrame(frame);
    meshes.Draw(standing, _shader);
    glEnable(GL_CULL_FACE);
}

void GroundShadePainter::Blur(const GroundShadeMap& map)
{
    const Texture between(map.size, map.size, Texture::Format::Gray);
    const Framebuffer toBetween(between), toMap(map.texture);
    glDisable(GL_DEPTH_TEST);
    _blur.Use();
    for (const float stride : {1.0f, 0.6f}) { // texels
        toBetween.Bind();
        map.texture.Bind(TextureUnits::Source);
        _blur.Set("stride", Vector2{stride / map.size, 0});
        _picture.Draw();
        toMap.Bind();
        between.Bind(TextureUnits::Source);
        _blur.Set("stride", Vector2{0, stride / map.size});
        _picture.Draw();
    }
    glEnable(GL_DEPTH_TEST);
}
