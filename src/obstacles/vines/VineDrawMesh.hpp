#pragma once
#include "engine/render/Visual.hpp"
#include "obstacles/vines/VineGroup.hpp"

class FixedRandom;
class Model;

/// Shows all vines of a group, each in the look of its band of health. A blink of its own material lies over them all.
class VineDrawMesh final : public Visual {
public:
    DESCRIBED(VineDrawMesh);

    int CountMeshVariants() const { return int(_meshVariants.size()); }
    int GetRandomIdMesh(FixedRandom& random) const;
    /// To be called after the group has got other vines.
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

    std::vector<Matrix4> matrix; ///< of each vine, by its number
    Bounds _localBounds;
};
