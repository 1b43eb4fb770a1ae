/*
 * Swaps the materials of the listed visuals at once and puts the former ones back on a reset.
 * There is no motion, so animating and completing are the same step. That step remembers each
 * visual's material before it replaces it, and the reset reads what was remembered.
 */
#include "engine/render/MaterialAsset.hpp"
#include "engine/render/Visual.hpp"
#include "obstacles/switches/animatables/AnimatablesHandler.hpp"
#include <optional>

/// Gives things another look.
class AnimatableReplaceMaterial final : public Component, public IAnimatable {
public:
    DESCRIBED(AnimatableReplaceMaterial);
    struct RendererData {
        Ref<Visual> Renderer;
        Ref<MaterialAsset> TargetMaterial;
        int MaterialIndex = 0; ///< a visual has one material: any other number leaves it alone
        DESCRIBED(RendererData);

        // Empty until the first swap, which tells the reset to leave this visual alone.
        std::optional<Material> DefaultMaterial;
    };

    void Animate() override { ForceComplete(); }

    void ForceComplete() override
    {
        for (RendererData& entry : _renderers) {
            if (!entry.Renderer || !entry.TargetMaterial || entry.MaterialIndex != 0) continue;
            // Stored only once: on a second call without a reset, the visual already wears the
            // target material, which would then be taken for the default.
            if (!entry.DefaultMaterial) entry.DefaultMaterial = entry.Renderer->material;
            entry.Renderer->material = entry.TargetMaterial->Get();
        }
    }

    void ResetState() override
    {
        for (const RendererData& entry : _renderers)
            if (entry.Renderer && entry.DefaultMaterial) entry.Renderer->material = *entry.DefaultMaterial;
    }

private:
    std::vector<RendererData> _renderers;
};
DESCRIBE(AnimatableReplaceMaterial::RendererData) { FIELDS(Renderer, TargetMaterial, MaterialIndex); }
DESCRIBE(AnimatableReplaceMaterial) { FIELDS(_renderers); }
