#pragma once
#include "spare/player/looks/Water.hpp"

/// Gives the waters of a scene one look, and switches them on and off.
class WaterPropertyBlockSetter final : public Component {
public:
    DESCRIBED(WaterPropertyBlockSetter);
    enum class FindWaterType : int { FindByLayers, FindByMaterials };

    /// Finds all waters that are switched on.
    void InitializeWater();
    void EnableWater(); ///< they get the common look, too
    void DisableWater() { SetWater(false); }
    const WaterLook& GetLook() const { return look; }
    const std::vector<Ref<Water>>& GetWaters() const { return waterSurfacesRenderers; }

protected:
    void OnFirstFrame() override;

private:
    bool Fits(const Water& water) const;
    void SetWater(bool isOn);

    bool autoInit = false;
    FindWaterType findWaterType = FindWaterType::FindByLayers;
    LayerMask waterLayers{0};
    std::vector<Ref<const WaterMaterial>> waterMaterials;
    std::vector<Ref<SceneObject>> WaterPlanes;
    WaterLook look;

    std::vector<Ref<Water>> waterSurfacesRenderers;
};
ENUM_NAMES(WaterPropertyBlockSetter::FindWaterType, FindByLayers, FindByMaterials)
