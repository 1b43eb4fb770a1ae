/*
 * Draws the shown canvases over the finished picture once per frame. DrawAll collects the lists
 * that have quads, brings each canvas's buffer up to date with Load, copies new glyphs into the
 * letter texture, and only then sets the drawing state and draws canvas by canvas. Buffers are
 * kept between frames and reloaded only after a change.
 */
#include "engine/canvas/drawing/CanvasRenderer.hpp"
#include "engine/Engine.hpp"
#include "engine/canvas/Canvas.hpp"
#include "engine/canvas/drawing/Icon.hpp"
#include "engine/platform/Screen.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/RenderTexture.hpp"
#include "engine/render/Renderer.hpp"
#include "engine/render/gpu/TextureUnits.hpp"
#include "engine/time/Time.hpp"
#include <epoxy/gl.h>

CanvasRenderer::CanvasRenderer(Renderer& renderer) : _renderer(renderer)
{
    Engine::Get().onDraw.Add(this, &CanvasRenderer::DrawAll);
}

void CanvasRenderer::DrawAll()
{
    struct Job {
        Canvas& canvas;
        const DrawList& list;
    };
    std::vector<Job> jobs;
    for (Canvas* canvas : Canvas::GetShown())
        if (const DrawList& list = canvas->GetDrawList(); !list.GetQuads().empty()) jobs.push_back({*canvas, list});
    for (const Job& job : jobs) Load(job.canvas, job.list);
    // Frees the buffers of canvases that were not loaded in this frame. It stands before the early
    // return so that this also happens when nothing is shown.
    std::erase_if(_loaded, [](const auto& entry) { return entry.second.frame != Time::Frame(); });
    if (jobs.empty()) return;
    WriteLetters();

    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glViewport(0, 0, int(Screen::Size().x), int(Screen::Size().y));
    glDisable(GL_CULL_FACE);
    glDepthMask(GL_FALSE);
    glEnable(GL_BLEND);
    // This blending expects colours that are already multiplied by their alpha.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    _shader.Use();
    _shader.Set("halfScreen", Screen::Size() / 2);
    _letters.Bind(TextureUnits::Letters);
    for (const Job& job : jobs) Draw(job.canvas, job.list);
    glDisable(GL_BLEND);
    glDepthMask(GL_TRUE);
    glEnable(GL_DEPTH_TEST);
}

void CanvasRenderer::Load(Canvas& canvas, const DrawList& list)
{
    Loaded& loaded = _loaded[canvas.GetId()];
    loaded.frame = Time::Frame();
    std::vector<Rect> iconPlaces;
    for (const DrawList::IconUse& use : list.GetIcons()) iconPlaces.push_back(_renderer.FindIcon(*use.icon));
    // The places of the icons are compared too, because an icon's place in the shared texture can
    // differ from last time while the list is the same.
    if (loaded.listVersion == canvas.GetListVersion() && loaded.iconPlaces == iconPlaces) return;
    // Works on a copy, so that the list keeps its shares of 0 to 1 for the next load.
    std::vector<Quad> quads = list.GetQuads();
    for (std::size_t i = 0; i < iconPlaces.size(); ++i) {
        const Rect& place = iconPlaces[i];
        auto& [x, y, width, height] = quads[list.GetIcons()[i].quad].shape;
        // Turns a share of the icon into a share of the whole icon texture. An icon cut to its
        // left half has x 0 and width 0.5; in a place at 0.25 that is 0.125 wide, these become
        // 0.25 and 0.0625.
        x = place.position.x + x * place.size.x;
        y = place.position.y + y * place.size.y;
        width *= place.size.x;
        height *= place.size.y;
    }
    loaded.buffer.Load(quads);
    loaded.listVersion = canvas.GetListVersion();
    loaded.iconPlaces = std::move(iconPlaces);
}

void CanvasRenderer::WriteLetters()
{
    if (_letters.GetHandle() == 0) _letters = Texture(GlyphAtlas::width, GlyphAtlas::height, Texture::Format::Gray);
    const auto& patches = Engine::Get().Shared<GlyphAtlas>().GetPatches();
    // The counter outlives the call, so each patch is uploaded once. This relies on patches being
    // only appended.
    for (; _writtenPatches < patches.size(); ++_writtenPatches) {
        const auto& [x, y, field] = patches[_writtenPatches];
        _letters.Write(x, y, field.width, field.height, field.texels.data());
    }
}

void CanvasRenderer::Draw(const Canvas& canvas, const DrawList& list)
{
    constexpr float depth = 10000; // pixels, for what is not flat on the screen
    const Camera* camera = Camera::Main();
    const Vector2 screen = Screen::Size();
    if (!canvas.IsOnScreen() && !camera) return;
    if (canvas.IsOnScreen() || canvas.CoversWorld())
        glDisable(GL_DEPTH_TEST);
    else
        glEnable(GL_DEPTH_TEST);
    const Matrix4 toClip =
        canvas.IsOnScreen() ? Matrix4::Orthographic(0, screen.x, 0, screen.y, -depth, depth) : camera->GetWorldToClip();
    _shader.Set("canvasToClip", toClip * canvas.Owner().GetWorldMatrix());
    _shader.Set("alpha", canvas.GetAlpha());

    const CanvasBuffer& buffer = _loaded.at(canvas.GetId()).buffer;
    const Texture& icons = _renderer.GetIcons();
    icons.Bind(TextureUnits::Pictures);
    // Quads must keep their order, because later ones blend over earlier ones. With 10 quads and
    // pictures at 3 and 7, the runs are 0 to 2, 3, 4 to 6, 7, and 8 to 9. This needs the pictures
    // in rising order of their quads, which is how DrawList adds them.
    std::size_t next = 0;
    for (const DrawList::PictureUse& use : list.GetPictures()) { // each has a texture of its own
        buffer.Draw(next, use.quad - next);
        _renderer.GetPicture(*use.picture).Bind(TextureUnits::Pictures);
        buffer.Draw(use.quad, 1);
        icons.Bind(TextureUnits::Pictures);
        next = use.quad + 1;
    }
    buffer.Draw(next, list.GetQuads().size() - next);
}
