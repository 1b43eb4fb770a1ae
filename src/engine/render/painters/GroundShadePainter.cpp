/*
 * Renders what stands on a ground from below, blurs it and stores the result as the ground's shade
 * map. Update decides by hashes of the standing things whether a square needs drawing; Draw
 * renders into two shared sketches and writes only the wanted pixels to the map. All steps use the
 * same projection of the whole map, so a square drawn alone fits its neighbours.
 */
#include "engine/render/painters/GroundShadePainter.hpp"
#include "engine/Engine.hpp"
#include "engine/render/Scenery.hpp"
#include "engine/render/gpu/TextureUnits.hpp"
#include "engine/render/ground/Ground.hpp"
#include <epoxy/gl.h>

static constexpr Rect wholeMap{{}, {GroundShadeMap::size, GroundShadeMap::size}};

static Rect PixelsOf(int square)
{
    constexpr int inLine = GroundShadeMap::squaresInLine;
    constexpr float size = GroundShadeMap::size / inLine;
    // Squares measure 256 pixels: square 6 is in column 2 of row 1 and starts at {512, 256}.
    return {Vector2{float(square % inLine), float(square / inLine)} * size, {size, size}};
}

/// Adds a margin: what stands in it is blurred into these pixels, or sways over them.
static Rect Widen(const Rect& pixels)
{
    constexpr Vector2 reach{20, 20};
    return {pixels.position - reach, pixels.size + reach * 2};
}

/// Looks up at what is over these pixels of the ground's map.
static Matrix4 LookFromBelow(const Ground& ground, const Rect& pixels)
{
    constexpr float deepest = 3, highest = 6; // metres below and above the ground
    const Vector2 metresAPixel = ground.GetSize() / GroundShadeMap::size, size = pixels.size * metresAPixel;
    const Vector2 fromMiddle = (pixels.Center() - wholeMap.Center()) * metresAPixel;
    // The box is centered 1.5 metres above the ground and reaches 4.5 metres both ways, from -3 to
    // 6. The matrix below maps z to the picture's y and height to depth, so lower things are
    // nearer.
    const Vector3 center = ground.Owner().GetPosition() + Vector3{fromMiddle.x, (highest - deepest) / 2, fromMiddle.y};
    const Vector3 scale{2 / size.x, 2 / (highest + deepest), 2 / size.y};
    return {{scale.x, 0, 0, 0, //
             0, 0, scale.y, 0, //
             0, scale.z, 0, 0, //
             -center.x * scale.x, -center.z * scale.z, -center.y * scale.y, 1}};
}

static DrawQueue CollectStanding(const Ground& ground, const Rect& pixels)
{
    DrawQueue standing(
        {DrawQueue::Purpose::GroundShade, LookFromBelow(ground, wholeMap), ground.Owner().GetPosition()});
    // Only the choice of things is narrowed to the square and its margin; the queue's view still
    // covers the whole map.
    Engine::Get().Shared<Scenery>().Collect(Frustum(LookFromBelow(ground, Widen(pixels))), {}, standing);
    return standing;
}

/// The same for the same things, in whatever order they come.
static std::size_t HashOf(const DrawQueue& queue)
{
    const auto hashOf = [](const PoseRows& pose) {
        return std::hash<std::string_view>()({reinterpret_cast<const char*>(&pose), sizeof pose});
    };
    // A sum does not depend on order, and may wrap round. Jointed batches have their poses counted
    // through the joints, so only their mesh is added per instance.
    std::size_t hash = 0;
    for (const PoseRows& joint : queue.joints) hash += hashOf(joint);
    for (const auto& batch : queue.solid)
        for (const MeshInstance& instance : batch.instances)
            hash += (batch.hasJoints ? 0 : hashOf(instance.pose)) ^ std::hash<const Mesh*>()(batch.mesh);
    return hash;
}

void GroundShadePainter::Update(GroundShadeMap& map, const Ground& ground, MeshPainter& meshes)
{
    const auto look = [&](int square) { return HashOf(CollectStanding(ground, PixelsOf(square))); };
    const int count = int(map.squares.size());
    if (std::exchange(map.isNew, false)) {
        // Setting both hashes keeps the following looks from drawing the same state again.
        for (int i = 0; i < count; ++i) map.squares[i].known = map.squares[i].drawn = look(i);
        return Draw(map, wholeMap, ground, meshes);
    }

    map.next = (map.next + 1) % count;
    GroundShadeMap::Square& square = map.squares[map.next];
    const std::size_t now = look(map.next);
    // At rest means two equal looks in a row, a full round of 16 calls apart. A new building is
    // thus seen at one look and drawn at the next.
    const bool isAtRest = now == std::exchange(square.known, now);
    // What still moves, as a tree that falls, is waited for; but not for ever, as a boat bobs on and on.
    constexpr int mostLooks = 20;
    // Something that keeps moving is drawn at the 20th restless look. The count starts again only
    // after drawing.
    if (now == square.drawn || (!isAtRest && ++square.restless < mostLooks)) return;
    square.drawn = now;
    square.restless = 0;
    Draw(map, PixelsOf(map.next), ground, meshes);
}

static void DrawOnlyIn(const Rect& pixels)
{
    glScissor(int(pixels.position.x), int(pixels.position.y), int(pixels.size.x), int(pixels.size.y));
}

void GroundShadePainter::Draw(const GroundShadeMap& map, const Rect& pixels, const Ground& ground, MeshPainter& meshes)
{
    if (!_sketches) _sketches = std::make_unique<Sketches>();
    const auto& [sharp, between, toSharp, toBetween] = *_sketches;
    glEnable(GL_SCISSOR_TEST);
    // The scissor also limits clearing, so it is set before DrawSharp. The margin is drawn and
    // blurred too, as the last pass reads beyond the square; that pass alone is cut to the square
    // itself.
    DrawOnlyIn(Widen(pixels));
    DrawSharp(CollectStanding(ground, pixels), meshes);
    // The sketches take turns, because a texture must not be read while it is drawn to. Each pair
    // of passes blurs along x, then along y.
    Blur(sharp, toBetween, {1, 0});
    Blur(between, toSharp, {0, 1});
    Blur(sharp, toBetween, {0.6f, 0});
    DrawOnlyIn(pixels);
    Blur(between, Framebuffer(map.texture), {0, 0.6f});
    glDisable(GL_SCISSOR_TEST);
}

void GroundShadePainter::DrawSharp(const DrawQueue& standing, MeshPainter& meshes)
{
    _sketches->toSharp.Bind();
    glDisable(GL_CULL_FACE);
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
    FrameValues frame;
    frame.worldToClip = standing.GetView().worldToClip;
    frame.eye = standing.GetView().eye;
    // This replaces the frame of the shared MeshPainter, so the picture's own must be set
    // afterwards.
    meshes.SetFrame(frame);
    meshes.Draw(standing, _shader);
    glEnable(GL_CULL_FACE);
}

void GroundShadePainter::Blur(const Texture& from, const Framebuffer& to, Vector2 stride)
{
    to.Bind();
    from.Bind(TextureUnits::Source);
    glDisable(GL_DEPTH_TEST);
    _blur.Use();
    // From pixels to a share of the map: a stride of 1 becomes 1 / 1024.
    _blur.Set("stride", stride / GroundShadeMap::size);
    _picture.Draw();
    glEnable(GL_DEPTH_TEST);
}
