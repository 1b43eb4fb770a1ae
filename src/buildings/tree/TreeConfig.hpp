#pragma once
#include "engine/object/Asset.hpp"

class RecolorRadianTextureConfig;

/// How far each level of the tree of life reaches.
class TreeConfig final : public Asset {
public:
    DESCRIBED(TreeConfig);
    /// What one level adds, in metres.
    struct TreeLevel {
        float recolorRadius = 0;    ///< metres by which the circle of green ground widens
        float spawnGrassRadius = 0; ///< width of the ring of plants that is added around the tree
        DESCRIBED(TreeLevel);
    };

    Ref<const RecolorRadianTextureConfig> RecolorConfig() const { return _recolorConfig; }
    const std::vector<TreeLevel>& Rows() const { return _levels; }

private:
    Ref<RecolorRadianTextureConfig> _recolorConfig;
    std::vector<TreeLevel> _levels;
};
