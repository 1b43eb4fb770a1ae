#pragma once
#include "engine/render/MaterialAsset.hpp"

/// The colours of what lies in a locked zone.
class ZoneGameplayConfig final : public Asset {
public:
    DESCRIBED(ZoneGameplayConfig);
    struct SandPlaneConfig {
        Ref<MaterialAsset> material;
        Color LockColor;
        DESCRIBED(SandPlaneConfig);
    };
    struct Lockmode {
        float MineResGrayscale = 0; ///< how grey resource nodes turn: 0 = not at all, 1 = completely
        Color MineResColor;         ///< the tint of resource nodes
        Color sandPlaneDefaultLockColor;
        Color polyShapeZoneColor; ///< the tint that lies over the zone
        std::vector<SandPlaneConfig> sandPlaneConfigs;
        DESCRIBED(Lockmode);
    };
    Lockmode lockmode;

    /// The colours of the scene's `World`, or else those of the root database. If there are none, colours that change
    /// nothing.
    static const ZoneGameplayConfig& InForce();
    Color GetSandPlaneLockColor(const MaterialAsset* material) const;
};
