/*
 * Draws each patch of loose sand as a flat grid with a texture of its heights. `Find` keeps one
 * `Patch` for each sand and makes a new one when the size changes, as grid and texture are made
 * for one size. Shadow and picture passes share the patches, so heights are loaded only when the
 * version has changed.
 */
#include "engine/render/painters/SandPainter.hpp"
#include "engine/render/gpu/TextureUnits.hpp"
#include "engine/render/ground/Grid.hpp"

/// Between the samples the shader rounds the heights off.
static constexpr int sandCellsPerSample = 2;

SandPainter::Patch::Patch(const LooseSand& sand)
    : sand(&sand), mesh(MakeGrid(sand.GetColumns() * sandCellsPerSample, sand.GetRows() * sandCellsPerSample)),
      heights(sand.GetColumns(), sand.GetRows(), Texture::Format::Gray)
{}

SandPainter::Patch& SandPainter::Find(const LooseSand& sand)
{
    std::erase_if(_patches, [&](const auto& patch) {
        const bool hasOtherSize = patch->sand == &sand && (patch->heights.GetWidth() != sand.GetColumns() ||
                                                           patch->heights.GetHeight() != sand.GetRows());
        return !patch->sand || hasOtherSize;
    });
    const auto known = std::ranges::find_if(_patches, [&](auto& patch) { return patch->sand == &sand; });
    // The patches are held by pointer, so a reference stays valid while the vector grows.
    return known != _patches.end() ? **known : *_patches.emplace_back(std::make_unique<Patch>(sand));
}

void SandPainter::Draw(const DrawQueue& queue, MeshPainter& meshes)
{
    for (const LooseSand* sand : queue.looseSand) {
        Patch& patch = Find(*sand);
        // Stores the new version and compares the old one in one step. A new patch has -1.
        if (std::exchange(patch.version, sand->GetVersion()) != sand->GetVersion())
            patch.heights.Write(0, 0, sand->GetColumns(), sand->GetRows(), sand->GetHeights().data());
        patch.heights.Bind(TextureUnits::Cover);
        const Vector3 size = Vector3{float(sand->GetColumns()), 0, float(sand->GetRows())} / LooseSand::samplesPerMetre;
        if (queue.GetView().purpose == DrawQueue::Purpose::Shadow) {
            _shadowShader.Use();
        } else {
            const Material::Change look = sand->material.GetChange();
            _shader.Use();
            _shader.Set("factor", look.factor);
            _shader.Set("added", look.added);
        }
        // Uses the shader chosen above, so `Use` has to come first.
        meshes.Draw(patch.mesh,
                    sand->Owner().GetWorldMatrix() * Matrix4::Pose({}, {}, {size.x, sand->GetThickness(), size.z}));
    }
}
