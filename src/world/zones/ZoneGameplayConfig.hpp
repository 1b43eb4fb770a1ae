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
        float MineResGrayscale = 0; ///< how grey nodes turn, 0 to 1
        Color MineResColor;         ///< their tint
        Color sandPlaneDefaultLockColor;
        Color polyShapeZoneColor; ///< colour of the area itself
        std::vector<SandPlaneConfig> sandPlaneConfigs;
        DESCRIBED(Lockmode);
    };
    Lockmode lockmode;

    /// The colours of the scene's `World`, or else those of the root database. If there are none, colours that change
    /// nothing.
    static const ZoneGameplayConfig& InForce();
    Color GetSandPlaneLockColor(const MaterialAsset* material) const;
};
