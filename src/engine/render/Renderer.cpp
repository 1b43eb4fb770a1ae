#include "engine/render/Renderer.hpp"
#include "engine/Engine.hpp"
#include "engine/platform/Screen.hpp"
#include "engine/render/Camera.hpp"
#include "engine/canvas/drawing/Icon.hpp"
#include "engine/render/RenderTexture.hpp"
#include "engine/render/Scenery.hpp"
#include "engine/render/Sky.hpp"
#include "engine/render/gpu/TextureUnits.hpp"
#include "engine/time/Time.hpp"
#include <epoxy/gl.h>
#include <stb/stb_image_write.h>

Renderer::Renderer()
{
    Engine& engine = Engine::Get();
    engine.Shared<Scenery>(); // tells visuals that they are seen before they are drawn
    engine.onDraw.Add(this, &Renderer::Draw);
}

void Renderer::Draw()
{
    glEnable(GL_DEPTH_TEST);
    glEnable(GL_CULL_FACE);
    glFrontFace(GL_CW);
    _noise.Bind(TextureUnits::Noise);
    for (const Ref<Camera>& camera : Camera::GetLive())
        if (camera->GetTarget()) DrawCamera(*camera);
    if (const Camera* camera = Camera::Main()) DrawCamera(*camera);
}

/// Where the camera's middle meets the ground, or a place before the camera when it looks too flat.
static Vector3 FindMiddle(const Camera& camera)
{
    const Vector3 eye = camera.Owner().GetPosition(), forward = camera.Owner().Forward();
    const float farthest = 2 * camera.shadowRadius;
    const float toGround = forward.y < 0 ? -eye.y / forward.y : farthest;
    const Vector3 ahead = Vector3{forward.x, 0, forward.z}.Normalized();
    return eye + forward * std::clamp(toGround, 0.0f, farthest) + ahead * (camera.shadowRadius * 0.12f);
}

static FrameValues MakeFrame(const Camera& camera)
{
    const Vector2 size = camera.GetPictureSize();
    FrameValues frame;
    frame.SetLight(Sky::CurrentLight());
    frame.worldToClip = camera.GetWorldToClip();
    frame.eye = camera.Owner().GetPosition();
    frame.hazeStart = camera.hazeStart;
    frame.hazeDensity = camera.hazeDensity;
    frame.time = float(std::fmod(Time::Now(), 3600)); // a float counts later seconds too coarsely
    frame.pixel = {1 / size.x, 1 / size.y};
    frame.vignette = camera.GetTarget() ? 0 : 0.55f;
    return frame;
}

void Renderer::DrawCamera(const Camera& camera)
{
    FrameValues frame = MakeFrame(camera);
    const Scenery& scenery = Engine::Get().Shared<Scenery>();
    const Matrix4 worldToSun = ShadowPainter::Aim(frame, FindMiddle(camera), camera.shadowRadius);
    DrawQueue shadows({DrawQueue::Purpose::Shadow, worldToSun});
    scenery.Collect(Frustum(worldToSun), camera.layers, shadows);
    _shadows.Draw(shadows, frame, _meshes);

    constexpr float smallMetre = 36; // pixels
    const float coarseFrom = camera.GetProjection().At(1, 1) * camera.GetPictureSize().y / 2 / smallMetre;
    DrawQueue queue(
        {DrawQueue::Purpose::Picture, frame.worldToClip, frame.eye, camera.Owner().GetRotation(), coarseFrom});
    scenery.Collect(Frustum(frame.worldToClip), camera.layers, queue);
    _grounds.Update(queue.grounds, _meshes);

    const RenderTexture* target = camera.GetTarget();
    if (target)
        Find(*target).framebuffer.Bind();
    else
        BindScreen();
    glClearColor(0, 0, 0, 0);
    glClear((target ? GL_COLOR_BUFFER_BIT : 0) | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT); // the sky fills the rest
    _meshes.SetFrame(frame);
    _meshes.Draw(queue, _lit);
    _grounds.Draw(queue, _meshes, _lit);
    if (!target) DrawSky(frame.worldToClip);
    DrawClear(queue);
    DrawOutlines(camera, queue.GetView());
    _soft.Draw(queue.softQuads);
    if (target) Find(*target).framebuffer.Resolve();
}

void Renderer::DrawSky(const Matrix4& worldToClip)
{
    _sky.Use();
    _sky.Set("clipToWorld", worldToClip.Inverse());
    glDepthFunc(GL_LEQUAL); // only where nothing else was drawn
    _wholePicture.Draw();
    glDepthFunc(GL_LESS);
}

void Renderer::DrawClear(DrawQueue& queue)
{
    std::ranges::sort(queue.clear, std::greater<>(), &DrawQueue::Batch::distance);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    for (const DrawQueue::Batch& thing : queue.clear) { // its depth comes first: so its own inside does not show
        glColorMask(GL_FALSE, GL_FALSE, GL_FALSE, GL_FALSE);
        _meshes.Draw({thing}, _clear);
        glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
        glEnable(GL_BLEND);
        glDepthFunc(GL_LEQUAL);
        _meshes.Draw({thing}, _clear);
        glDepthFunc(GL_LESS);
        glDisable(GL_BLEND);
    }
}

void Renderer::DrawOutlines(const Camera& camera, DrawQueue::View view)
{
    constexpr float width = 0.004f; // shares of the picture's height
    view.purpose = DrawQueue::Purpose::Outline;
    DrawQueue queue(view);
    Engine::Get().Shared<Scenery>().CollectOutlined(Frustum(view.worldToClip), camera.layers, queue);
    _outlines.Draw(queue, std::max(width * camera.GetPictureSize().y, 1.0f), _meshes);
}

void Renderer::BindScreen()
{
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glViewport(0, 0, int(Screen::Size().x), int(Screen::Size().y));
}

// ---- For the interface

Renderer::Picture::Picture(const RenderTexture& target)
    : texture(target.width, target.height, Texture::Format::Color), framebuffer(texture, Framebuffer::Depth::Own, 4)
{}

Renderer::Picture& Renderer::Find(const RenderTexture& target)
{
    return _pictures.try_emplace(&target, target).first->second;
}

const Texture& Renderer::GetPicture(const RenderTexture& target) { return Find(target).texture; }

Rect Renderer::FindIcon(const Icon& icon)
{
    const Rect place = _icons.Find(icon, _meshes, _lit, _shadows);
    BindScreen();
    return place;
}

void Renderer::SaveScreenshot(const std::filesystem::path& file)
{
    const int width = int(Screen::Size().x), height = int(Screen::Size().y), channels = 4;
    std::vector<std::uint8_t> pixels(std::size_t(width) * height * channels);
    BindScreen();
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    for (std::size_t alpha = 3; alpha < pixels.size(); alpha += channels) pixels[alpha] = 255;
    stbi_flip_vertically_on_write(1);
    if (!stbi_write_png(file.c_str(), width, height, channels, pixels.data(), width * channels))
        throw std::runtime_error("Cannot write the picture " + file.string());
}
