#include "engine/render/painters/GroundPainter.hpp"
#include "engine/render/gpu/TextureUnits.hpp"

GroundPainter::GroundPainter()
{
    constexpr std::uint32_t cells = 32; // a side: the haze is computed at their corners
    for (std::uint32_t row = 0; row <= cells; ++row)
        for (std::uint32_t column = 0; column <= cells; ++column) {
            const std::uint32_t corner = std::uint32_t(_square.vertices.size()), above = corner + cells + 1;
            _square.vertices.push_back(
                {{float(column) / cells - 0.5f, 0, float(row) / cells - 0.5f}, Vector3::up, Color{}});
            if (row < cells && column < cells)
                for (const std::uint32_t index : {corner, above, corner + 1, corner + 1, above, above + 1})
                    _square.indices.push_back(index);
        }
}

GroundPainter::Surface& GroundPainter::Find(const Ground& ground)
{
    std::erase_if(_surfaces, [](const auto& surface) { return !surface->ground; });
    const auto known = std::ranges::find_if(_surfaces, [&](auto& surface) { return surface->ground == &ground; });
    if (known != _surfaces.end()) return **known;
    _surfaces.push_back(std::make_unique<Surface>());
    _surfaces.back()->ground = &ground;
    return *_surfaces.back();
}

void GroundPainter::Update(const std::vector<const Ground*>& grounds, MeshPainter& meshes)
{
    for (const Ground* ground : grounds) {
        Surface& surface = Find(*ground);
        _shades.Update(surface.shade, *ground, meshes);
        const Ground::CoverMap& map = ground->GetCoverMap();
        if (std::exchange(surface.version, map.version) == map.version) continue;
        if (surface.cover.GetWidth() != map.width || surface.cover.GetHeight() != map.height)
            surface.cover = Texture(map.width, map.height, Texture::Format::Color);
        surface.cover.Write(0, 0, map.width, map.height, map.texels.data());
    }
}

void GroundPainter::Draw(const std::vector<const Ground*>& grounds, MeshPainter& meshes)
{
    for (const Ground* ground : grounds) {
        const Surface& surface = Find(*ground);
        const Vector3 center = ground->Owner().GetPosition();
        const Vector2 size = ground->GetSize();
        surface.cover.Bind(TextureUnits::Cover);
        surface.shade.texture.Bind(TextureUnits::GroundShade);
        _shader.Use();
        _shader.Set("area", Color{center.x - size.x / 2, center.z - size.y / 2, 1 / size.x, 1 / size.y});
        meshes.Draw(_square, Matrix4::Pose(center, {}, {size.x, 1, size.y}));
    }
}
