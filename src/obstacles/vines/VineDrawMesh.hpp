#pragma once
#include "engine/render/Visual.hpp"
#include "obstacles/vines/VineGroup.hpp"

class FixedRandom;
class Model;

/// Draws all vines of a group. Their look depends on how much health they have left. When this component's own material
/// blinks, all vines do.
class VineDrawMesh final : public Visual {
public:
    DESCRIBED(VineDrawMesh);

    int CountMeshVariants() const { return int(_meshVariants.size()); }
    int GetRandomIdMesh(FixedRandom& random) const;
    /// To be called after the vines of the group have changed.
    void ResetMatrix();

protected:
    void OnWake() override { _vineGroup->EndWhenCleared(Owner()); }
    Bounds GetLocalBounds() const override { return _localBounds; }
    void AddTo(DrawQueue& queue) const override;

private:
    void OnAfterRead() const;
    void DrawStage(DrawQueue& queue, const VineGroup::VineDataState& band) const;

    Ref<VineGroup> _vineGroup;
    std::vector<Ref<Model>> _meshVariants;

    std::vector<Matrix4> matrix; ///< where each vine is drawn; the index is the vine's `id`
    Bounds _localBounds;
};
