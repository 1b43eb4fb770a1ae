#pragma once
#include "engine/object/Asset.hpp"

class RecolorRadianTextureConfig;

/// How far each level of the tree of life reaches.
class TreeConfig final : public Asset {
public:
    DESCRIBED(TreeConfig);
    /// Metres beyond those of the levels before it.
    struct TreeLevel {
        float recolorRadius = 0;    ///< of the green ground
        float spawnGrassRadius = 0; ///< of the plants that are set around it
        DESCRIBED(TreeLevel);
    };

    const RecolorRadianTextureConfig* RecolorConfig() const { return _recolorConfig.Get(); }
    const std::vector<TreeLevel>& Rows() const { return _levels; }

private:
    Ref<RecolorRadianTextureConfig> _recolorConfig;
    std::vector<TreeLevel> _levels;
};
