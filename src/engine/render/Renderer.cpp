#include "engine/render/Renderer.hpp"
#include "engine/Engine.hpp"
#include "engine/platform/Screen.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/RenderTexture.hpp"
#include "engine/render/Scenery.hpp"
#include "engine/render/Sky.hpp"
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
    if (const Camera* camera = Camera::Main()) DrawCamera(*camera);
}

void Renderer::DrawCamera(const Camera& camera)
{
    const Vector2 size = camera.GetPictureSize();
    FrameValues frame;
    frame.SetLight(Sky::CurrentLight());
    frame.worldToClip = camera.GetWorldToClip();
    frame.eye = camera.Owner().GetPosition();
    frame.hazeStart = camera.hazeStart;
    frame.hazeDensity = camera.hazeDensity;
    frame.time = float(std::fmod(Time::Now(), 3600));
    frame.pixel = {1 / size.x, 1 / size.y};
    frame.vignette = 0.55f;
    const Matrix4 worldToSun = ShadowPainter::GetWorldToClip(camera, frame.toSun);
    frame.worldToShadow = Matrix4::Pose({0.5f, 0.5f, 0.5f}, {}, {0.5f, 0.5f, 0.5f}) * worldToSun;
    frame.shadowTexel = 1.0f / ShadowPainter::size;
    _frame.Set(frame);

    const Scenery& scenery = Engine::Get().Shared<Scenery>();
    DrawQueue shadows({DrawQueue::Purpose::Shadow, worldToSun});
    scenery.Collect(Frustum(worldToSun), camera.layers, shadows);
    _shadows.Draw(shadows, _meshes);

    constexpr float smallMetre = 36; // pixels
    const float coarseFrom = camera.GetProjection().At(1, 1) * size.y / 2 / smallMetre;
    DrawQueue picture(
        {DrawQueue::Purpose::Picture, frame.worldToClip, frame.eye, camera.Owner().GetRotation(), coarseFrom});
    scenery.Collect(Frustum(frame.worldToClip), camera.layers, picture);
    _grounds.Update(picture.grounds, _meshes);

    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glViewport(0, 0, int(size.x), int(size.y));
    glClear(GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
    _meshes.LoadJoints(picture);
    for (Shader* shader : {&_lit, &_litJointed}) {
        shader->Use();
        shader->Set("shadowMap", ShadowPainter::unit);
        shader->Set("joints", MeshPainter::jointUnit);
    }
    _meshes.Draw(picture.solid, _lit, _litJointed);
    _grounds.Draw(picture.grounds, _meshes, _noise);
    DrawSky(frame.worldToClip);
    _soft.Draw(picture.softQuads);
}

void Renderer::DrawSky(const Matrix4& worldToClip)
{
    constexpr int noiseUnit = 3;
    _noise.Bind(noiseUnit);
    _sky.Use();
    _sky.Set("noise", noiseUnit);
    _sky.Set("clipToWorld", worldToClip.Inverse());
    glDepthFunc(GL_LEQUAL); // only where nothing else was drawn
    _picture.Draw();
    glDepthFunc(GL_LESS);
}

void Renderer::SaveScreenshot(const std::filesystem::path& file)
{
    const int width = int(Screen::Size().x), height = int(Screen::Size().y), channels = 3;
    std::vector<std::uint8_t> pixels(std::size_t(width) * height * channels);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glReadPixels(0, 0, width, height, GL_RGB, GL_UNSIGNED_BYTE, pixels.data());
    stbi_flip_vertically_on_write(1);
    if (!stbi_write_png(file.c_str(), width, height, channels, pixels.data(), width * channels))
        throw std::runtime_error("Cannot write the picture " + file.string());
}
