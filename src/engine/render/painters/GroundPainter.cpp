/*
 * Keeps meshes and textures for each ground and draws the ground, its surroundings and its litter
 * from them. Update refreshes the shade and copies painted changes into the cover texture; Draw
 * then uses both. Find links the two: it makes what a ground needs at first sight and makes it
 * anew when the number of dunes changes. Litter is strewn again only when an outdated patch comes
 * into view.
 */
#include "engine/render/painters/GroundPainter.hpp"
#include "engine/math/Plane.hpp"
#include "engine/render/gpu/TextureUnits.hpp"
#include "engine/render/ground/Relief.hpp"
#include "engine/render/ground/Surroundings.hpp"

GroundPainter::GroundPainter()
{
    constexpr std::uint32_t black = 0;
    _nothing = Texture(1, 1, Texture::Format::Color, &black);
}

GroundPainter::Surface::Surface(const Ground& ground)
    : ground(&ground), relief(MakeRelief(ground)), dunes(ground.GetDunes().size()), litter(StrewLitter(ground))
{
    const Ground::CoverMap& map = ground.GetCoverMap();
    cover = Texture(map.width, map.height, Texture::Format::Color, map.texels.data());
    // The upload above already holds all changes so far, so Follow begins behind them.
    changes = map.changes.size();
    // Without height there is neither ledge nor desert; their lists stay empty and Draw passes
    // over them.
    if (ground.GetHeight() <= 0) return;
    for (const Mesh& mesh : MakeLedge(ground.GetSize(), ground.GetHeight())) ledge.emplace_back(mesh);
    for (const Mesh& mesh : MakeDesert(ground.GetSize(), ground.GetHeight())) desert.emplace_back(mesh);
}

GroundPainter::Surface& GroundPainter::Find(const Ground& ground)
{
    // Outdated surfaces go first, so that the search below misses them and builds a new one. The
    // result stays valid until a later call drops it; growth of the list does not move it.
    std::erase_if(_surfaces, [](const auto& surface) {
        return !surface->ground || surface->dunes != surface->ground->GetDunes().size();
    });
    const auto known = std::ranges::find_if(_surfaces, [&](auto& surface) { return surface->ground == &ground; });
    return known != _surfaces.end() ? **known : *_surfaces.emplace_back(std::make_unique<Surface>(ground));
}

void GroundPainter::Update(const std::vector<const Ground*>& grounds, MeshPainter& meshes)
{
    for (const Ground* ground : grounds) {
        Surface& surface = Find(*ground);
        _shades.Update(surface.shade, *ground, meshes);
        surface.Follow(ground->GetCoverMap());
    }
}

/// Takes over only what has changed: the whole ground would take longer than a frame may.
void GroundPainter::Surface::Follow(const Ground::CoverMap& map)
{
    // The list of changes only gets read onwards from the last one shown. Whole rows are written,
    // as these lie together in memory: a change in rows 10 to 12 of a map 256 wide starts at texel
    // 2560.
    for (; changes < map.changes.size(); ++changes) {
        const Rect& texels = map.changes[changes];
        const int row = int(texels.position.y), rows = int(texels.size.y);
        cover.Write(0, row, map.width, rows, map.texels.data() + std::size_t(row) * map.width);
        for (StrewnPatch& patch : litter) patch.isOutdated |= patch.texels.Overlaps(texels);
    }
}

/// Place of its lower left corner; 1 / size. The shaders find a place's texel with it.
static Color AreaOf(const Ground& ground)
{
    const Vector3 center = ground.Owner().GetPosition();
    const Vector2 size = ground.GetSize();
    // A ground of 40 by 20 metres around the origin gives {-20, -10, 0.025, 0.05}; x = 0 then
    // falls at (0 + 20) * 0.025 = 0.5, the middle.
    return {center.x - size.x / 2, center.z - size.y / 2, 1 / size.x, 1 / size.y};
}

void GroundPainter::Draw(const DrawQueue& queue, MeshPainter& meshes, MeshShader& lit)
{
    const Frustum view(queue.GetView().worldToClip);
    for (const Ground* ground : queue.grounds) {
        Surface& surface = Find(*ground);
        const Vector3 center = ground->Owner().GetPosition();
        // The bounds are relative to the middle of the ground, so they are moved into the world
        // before the test.
        const auto drawPieces = [&](const std::deque<Piece>& pieces) {
            for (const Piece& piece : pieces)
                if (view.Intersects({piece.bounds.center + center, piece.bounds.extents}))
                    meshes.Draw(piece.mesh, Matrix4::Pose(center, {}));
        };
        lit.rigid.Use();
        drawPieces(surface.ledge);
        _ground.Use();
        _ground.Set("area", AreaOf(*ground));
        // The desert shares the shader with the ground, so it is drawn dry and with empty textures
        // before the ground's own values replace these.
        _ground.Set("watering", Color{0, 0, 0, 0});
        _nothing.Bind(TextureUnits::Cover);
        _nothing.Bind(TextureUnits::GroundShade);
        drawPieces(surface.desert);
        const Ground::Watering& watering = ground->GetWatering();
        _ground.Set("watering", Color{watering.center.x, watering.center.y, watering.dampRadius, watering.greenRadius});
        surface.cover.Bind(TextureUnits::Cover);
        surface.shade.texture.Bind(TextureUnits::GroundShade);
        meshes.Draw(surface.relief, Matrix4::Pose(center, {}));
        DrawLitter(surface, queue.GetView(), meshes);
    }
}

void GroundPainter::DrawLitter(Surface& surface, const DrawQueue::View& view, MeshPainter& meshes)
{
    constexpr float farthest = 60;    // metres: smaller than a pixel behind that
    constexpr float springing = 1.5f; // metres behind the edge of the green in which things rise to their size
    constexpr Vector3 largest{0.4f, 0.6f, 0.4f}; // metres around a thing's foot
    const Frustum frustum(view.worldToClip);
    DrawQueue queue(view);
    const Ground::Watering& watering = surface.ground->GetWatering();
    const auto add = [&](const std::vector<StrewnPatch::Thing>& things, bool whereGreen) {
        for (const auto& thing : things) {
            const Vector3 foot = thing.pose.Translation();
            // The border lies 1 metre within the green: dry things stand outside it, watered ones
            // inside. With a green radius of 10, a thing 8 metres from the center is 1 metre
            // inside and has 1 / 1.5 = 0.67 of its size.
            const float inside = watering.greenRadius - 1 - Distance(Vector2{foot.x, foot.z}, watering.center);
            if ((inside > 0) != whereGreen || !frustum.Intersects({foot, largest})) continue;
            if (whereGreen && inside < springing)
                queue.Add(*thing.model, thing.pose * Matrix4::Pose({}, {}, Vector3::one * (inside / springing)),
                          thing.look);
            else
                queue.Add(*thing.model, thing.pose, thing.look);
        }
    };
    for (StrewnPatch& patch : surface.litter) {
        if (!frustum.Intersects(patch.bounds) || Distance(patch.bounds.ClosestPoint(view.eye), view.eye) >= farthest)
            continue;
        // The mark stays on patches out of sight or too far away, which puts their work off until
        // they are seen.
        if (std::exchange(patch.isOutdated, false)) patch.Strew(*surface.ground);
        add(patch.things, false);
        add(patch.watered, true);
    }
    if (queue.solid.empty()) return;
    _litter.rigid.Use();
    _litter.rigid.Set("area", AreaOf(*surface.ground));
    meshes.Draw(queue, _litter);
}
