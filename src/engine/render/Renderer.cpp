/*
 * Draws each frame when the engine raises onDraw: first the cameras with a target, each into a
 * picture kept for that target, then the main camera, either straight on the screen or into a
 * smaller picture that is enlarged afterwards. DrawCamera serves them all, and photos too: it
 * collects shadows and visible things, draws the solid ones, then the sky, then what is
 * see-through. All cameras share the same painters and shaders, so each must set its own frame
 * values and framebuffer before it draws.
 */
#include "engine/render/Renderer.hpp"
#include "engine/Engine.hpp"
#include "engine/canvas/drawing/Icon.hpp"
#include "engine/object/Live.hpp"
#include "engine/platform/Screen.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/ClearView.hpp"
#include "engine/render/Photo.hpp"
#include "engine/render/PictureQuality.hpp"
#include "engine/render/RenderTexture.hpp"
#include "engine/render/Scenery.hpp"
#include "engine/render/Sky.hpp"
#include "engine/render/gpu/TextureUnits.hpp"
#include "engine/time/Time.hpp"
#include <epoxy/gl.h>

Renderer::Renderer()
{
    Live<Renderer>() = this;
    Engine::Get().onDraw.Add(this, &Renderer::Draw);
}

void Renderer::BeginDrawing()
{
    glEnable(GL_DEPTH_TEST);
    glEnable(GL_CULL_FACE);
    // Meshes list their corners clockwise as seen from the front. OpenGL assumes the opposite by
    // default, and culling would then remove the fronts.
    glFrontFace(GL_CW);
    _noise.Bind(TextureUnits::Noise);
}

void Renderer::Draw()
{
    BeginDrawing();
    for (const Ref<Camera>& camera : Camera::GetLive())
        if (const Ref target = camera->GetTarget()) DrawCamera(*camera, &Find(*target));
    const Camera* camera = Camera::Main();
    const float resolution = PictureQuality::Get().resolution;
    if (camera && resolution < 1)
        DrawSmall(*camera, resolution);
    else if (camera)
        DrawCamera(*camera);
}

void Renderer::DrawSmall(const Camera& camera, float resolution)
{
    const Vector2 size = Screen::Size() * resolution;
    // At least one pixel each way, as a framebuffer without pixels cannot be drawn into.
    const int width = std::max(int(size.x), 1), height = std::max(int(size.y), 1);
    // The picture is kept from frame to frame and made anew only when the screen's size or the
    // resolution changes.
    if (!_small || _small->texture.GetWidth() != width || _small->texture.GetHeight() != height)
        _small = std::make_unique<Picture>(width, height);
    DrawCamera(camera, _small.get());

    BindScreen();
    glClear(GL_DEPTH_BUFFER_BIT);
    // The copy must cover the whole screen, whatever the depth.
    glDisable(GL_DEPTH_TEST);
    _small->texture.Bind(TextureUnits::Source);
    _copy.Use();
    _wholePicture.Draw();
    glEnable(GL_DEPTH_TEST);
}

/// Where the camera's middle meets the ground, or a place before the camera when it looks too flat.
static Vector3 FindMiddle(const Camera& camera, float shadowRadius)
{
    const Vector3 eye = camera.Owner().GetPosition(), forward = camera.Owner().Forward();
    const float farthest = 2 * shadowRadius;
    // Distance along the view to height 0: an eye at height 10 with forward.y = -0.5 gives 20. A
    // level or rising view never gets there and takes the farthest distance; the clamp below also
    // limits very flat views, and gives 0 for an eye below the ground.
    const float toGround = forward.y < 0 ? -eye.y / forward.y : farthest;
    const Vector3 ahead = Vector3{forward.x, 0, forward.z}.Normalized();
    return eye + forward * std::clamp(toGround, 0.0f, farthest) + ahead * (shadowRadius * 0.12f);
}

static FrameValues MakeFrame(const Camera& camera, Vector2 size)
{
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

void Renderer::DrawCamera(const Camera& camera, const Picture* picture)
{
    const Vector2 size =
        picture ? Vector2{float(picture->texture.GetWidth()), float(picture->texture.GetHeight())} : Screen::Size();
    FrameValues frame = MakeFrame(camera, size);
    const Scenery& scenery = Engine::Get().Shared<Scenery>();
    // The target decides, not `picture`: at a low resolution the main camera also draws into a
    // picture, but still needs its sky and its resting things.
    const bool isMain = !camera.GetTarget();
    const Frustum view(frame.worldToClip);
    const float shadowRadius = camera.shadowRadius * camera.shadowStretch;
    const Matrix4 worldToSun = ShadowPainter::Aim(frame, FindMiddle(camera, shadowRadius), shadowRadius);
    if (PictureQuality::Get().shadows != ShadowQuality::None) {
        DrawQueue shadows({DrawQueue::Purpose::Shadow, worldToSun});
        // Needs both views: the queue's own view is that of the sun, while `view` tells whose
        // shadows can reach the picture.
        scenery.CollectShadows(view, camera.layers, frame.toSun, shadows);
        if (isMain) _restingShadows.Merge(shadows);
        _shadows.Draw(shadows, frame, _meshes, &_sand);
    }

    constexpr float smallMetre = 36; // pixels
    // The distance at which one metre shrinks to 36 pixels. With a projection value of 1.73 and a
    // height of 1080 that is 1.73 * 540 / 36, about 26 metres.
    const float coarseFrom = camera.GetProjection().At(1, 1) * size.y / 2 / smallMetre;
    DrawQueue queue(
        {DrawQueue::Purpose::Picture, frame.worldToClip, frame.eye, camera.Owner().GetRotation(), coarseFrom});
    ClearView& clearView = Engine::Get().Shared<ClearView>();
    // Must come before collecting, which asks for the opacity of each visual. Other cameras pass
    // no ClearView, so everything is opaque for them.
    if (isMain) clearView.Update(frame.eye);
    scenery.Collect(view, camera.layers, queue, isMain ? &clearView : nullptr);
    if (isMain) _resting.Merge(queue);
    std::ranges::sort(queue.solid, {}, &DrawQueue::Batch::distance); // what is hidden need not be coloured
    _grounds.Update(queue.grounds, _meshes);

    if (picture)
        picture->framebuffer.Bind();
    else
        BindScreen();
    // An alpha of 0 keeps the background of a target's picture transparent.
    glClearColor(0, 0, 0, 0);
    glClear((isMain ? 0 : GL_COLOR_BUFFER_BIT) | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT); // the sky fills the rest
    _meshes.SetFrame(frame);
    _meshes.Draw(queue, _lit);
    _grounds.Draw(queue, _meshes, _lit);
    _sand.Draw(queue, _meshes);
    // After the solid things, so that only open pixels are coloured, and before the see-through
    // ones, which need the sky behind them.
    if (isMain) DrawSky(frame.worldToClip);
    // Must come before DrawClear, because it may add a speck to the queue that DrawClear draws.
    if (isMain) WarmUpShader(queue);
    DrawClear(queue);
    DrawOutlines(camera, queue.GetView());
    _soft.Draw(queue.softQuads);
    _meshes.DrawVeil(queue, _clear);
    if (picture) picture->framebuffer.Resolve();
}

void Renderer::DrawSky(const Matrix4& worldToClip)
{
    _sky.Use();
    _sky.Set("clipToWorld", worldToClip.Inverse());
    // Untouched pixels still hold the depth 1 of the clear. A sky at that same depth passes
    // GL_LEQUAL but would fail GL_LESS, which the other drawing needs back afterwards.
    glDepthFunc(GL_LEQUAL); // only where nothing else was drawn
    _wholePicture.Draw();
    glDepthFunc(GL_LESS);
}

/// One in each frame, so that all are ready behind the loading bar. Otherwise the game would stop for a moment when he
/// first sees loose sand, or through a thing. Some drivers finish a shader only when it draws.
void Renderer::WarmUpShader(DrawQueue& queue)
{
    // The exchange returns the old value, so the first call only sets the flag and leaves.
    if (!std::exchange(_hasDrawn, true)) return; // the first picture must not wait
    for (const Ref<Shader>& shader : AllLive<Shader>()) {
        if (shader->IsCompiled()) continue;
        if (shader == &_clear.rigid || shader == &_clear.jointed) { // these draw in a way of their own
            // The speck is only queued here; DrawClear then draws it with the rigid or the jointed
            // shader, depending on the second value.
            queue.clear.push_back({&_speck, shader == &_clear.jointed, 0, {{}}});
        } else {
            shader->Use();
            // All three corners of the speck are the same point, so the triangle fills no pixel,
            // yet the driver has to run the shader.
            _meshes.Draw(_speckBuffer, {});
        }
        return;
    }
}

void Renderer::DrawClear(DrawQueue& queue)
{
    // Farthest first, since each thing is blended over what already stands behind it. Drawing them
    // one by one below keeps this order.
    std::ranges::sort(queue.clear, std::greater<>(), &DrawQueue::Batch::distance);
    // Colours are already multiplied by their alpha, so they are added whole: at an alpha of 0.25
    // the background keeps 75 percent.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    for (const DrawQueue::Batch& thing : queue.clear) _meshes.DrawClear({thing}, _clear);
}

void Renderer::DrawOutlines(const Camera& camera, DrawQueue::View view)
{
    constexpr float share = 0.004f; // of the picture's height
    // A height of 1080 gives about 4.3 pixels; below a height of 250 the line stays at one pixel,
    // so that it does not vanish.
    const float width = std::max(share * camera.GetPictureSize().y, 1.0f);
    view.purpose = DrawQueue::Purpose::Outline;
    // A queue of its own with the same view, so that the outlined things do not mix with those of
    // the picture.
    DrawQueue queue(view);
    Engine::Get().Shared<Scenery>().CollectOutlined(Frustum(view.worldToClip), camera.layers, queue);
    _outlines.Draw(queue, width, _meshes);
}

void Renderer::BindScreen()
{
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glViewport(0, 0, int(Screen::Size().x), int(Screen::Size().y));
}

// ---- For the interface

Renderer::Picture::Picture(int width, int height)
    : texture(width, height, Texture::Format::Color), framebuffer(texture, Framebuffer::Depth::Own, 4)
{}

Renderer::Picture& Renderer::Find(const RenderTexture& target)
{
    // The picture is made at the first request, in the size that the target has then, and found by
    // the target's address later. References to it stay valid when the map grows, which GetPicture
    // relies on.
    return _pictures.try_emplace(&target, target.width, target.height).first->second;
}

const Texture& Renderer::GetPicture(const RenderTexture& target) { return Find(target).texture; }

Rect Renderer::FindIcon(const Icon& icon) { return _icons.Find(icon, _meshes, _lit, _shadows); }

/// Of the framebuffer that is bound.
static Photo ReadBoundPixels(Vector2 size)
{
    constexpr int read = 4; // bytes a pixel: every graphics card can give these
    Photo photo{int(size.x), int(size.y)};
    std::vector<std::uint8_t> pixels(std::size_t(photo.width) * photo.height * read);
    // The loop below walks through the bytes without a break, so rows must have no padding.
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glReadPixels(0, 0, photo.width, photo.height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    // Steps over four bytes but copies three, which drops the alpha.
    for (auto pixel = pixels.begin(); pixel != pixels.end(); pixel += read)
        photo.pixels.insert(photo.pixels.end(), pixel, pixel + Photo::channels);
    return photo;
}

Photo Renderer::DrawPhoto(const Camera& camera)
{
    // The size comes from the camera's target, which also keeps DrawCamera from mixing the photo
    // with the main camera's resting things.
    const Vector2 size = camera.GetPictureSize();
    const Picture picture(int(size.x), int(size.y));
    BeginDrawing();
    DrawCamera(camera, &picture);
    // DrawCamera has resolved the picture by now, which has to happen before its pixels are read.
    return ReadBoundPixels(size);
}

Photo Renderer::ReadPhoto(const RenderTexture& target)
{
    Find(target).framebuffer.Bind();
    Find(target).framebuffer.Resolve();
    return ReadBoundPixels({float(target.width), float(target.height)});
}

void Renderer::SaveScreenshot(const std::filesystem::path& file)
{
    // Other drawing, such as that of an icon, may have left another framebuffer bound.
    BindScreen();
    ReadBoundPixels(Screen::Size()).SaveAsPng(file);
}
