/*
 * Active waters anywhere in the scene are picked by layer or by material, and each gets a copy of
 * this component's look in place of its material's. As it is a copy, a later change to look shows
 * only after InitializeWater runs again.
 */
#include "spare/player/looks/WaterPropertyBlockSetter.hpp"
#include "engine/Engine.hpp"

DESCRIBE(WaterPropertyBlockSetter)
{
    FIELDS(autoInit, findWaterType, waterLayers, waterMaterials, WaterPlanes, look);
    OPERATIONS(InitializeWater, EnableWater, DisableWater);
}

void WaterPropertyBlockSetter::OnFirstFrame()
{
    if (autoInit) InitializeWater();
}

void WaterPropertyBlockSetter::InitializeWater()
{
    waterSurfacesRenderers.clear();
    for (Water* water : Engine::Get().Root().GetComponentsInChildren<Water>(SceneObject::Search::ActiveOnly)) {
        if (!Fits(*water)) continue;
        waterSurfacesRenderers.push_back(water);
        water->ownLook = look;
    }
}

bool WaterPropertyBlockSetter::Fits(const Water& water) const
{
    if (findWaterType == FindWaterType::FindByLayers) return waterLayers.Contains(water.Owner().layer);
    return std::count(waterMaterials.begin(), waterMaterials.end(), water.GetWaterMaterial()) > 0;
}

void WaterPropertyBlockSetter::EnableWater()
{
    // The planes must be on before the search, which passes over inactive objects.
    SetWater(true);
    InitializeWater();
}

void WaterPropertyBlockSetter::SetWater(bool isOn)
{
    for (const Ref<SceneObject>& plane : WaterPlanes) plane->SetActive(isOn);
}
