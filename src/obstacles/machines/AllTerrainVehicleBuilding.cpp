/*
 * Supplies what the shared vehicle repair leaves open: the label of the levels, the animation and
 * the change of look. Each upgrade plays a step, swaps the model and then runs the recipe's
 * actions.
 */
#include "buildings/work_places/BuildingAnimations.hpp"
#include "obstacles/machines/VehicleRepair.hpp"
#include "upgrades/LevelReplay.hpp"
#include "upgrades/looks/UpgradableItem.hpp"

/// The all-terrain vehicle in its garage.
class AllTerrainVehicleBuilding final : public VehicleRepair {
public:
    DESCRIBED(AllTerrainVehicleBuilding);
    std::vector<LevelInfo> GetLevelsInfo() const override { return GetLevelsLabelled("All Terrain Vehicle"); }
    bool IsBuilded() const override { return true; }

    void OnUpgrade() override
    {
        // While saved levels are being shown again the step is played instantly, so old repairs
        // are not acted out anew.
        UpLevelAnimation(LevelReplay::IsUnderWay());
        _upgradableItem->UpLevel(true); // without an animation, as the moving copy hides it
        RunRecipeActions();
    }

private:
    void UpLevelAnimation(bool instant) override { _animations->UpLevelAnimation(instant); }

    Ref<UpgradableItem> _upgradableItem;
    Ref<BuildingAnimations> _animations;
};
DESCRIBE(AllTerrainVehicleBuilding) { FIELDS(_upgradableItem, _animations); }
