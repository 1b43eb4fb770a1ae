#pragma once
#include "obstacles/machines/VehicleRepair.hpp"

class BikeAnimations;
class CutsceneActivator;
class UpgradableItem;

/// The motorbike in its workshop.
class BikeWorkshop final : public VehicleRepair {
public:
    DESCRIBED(BikeWorkshop);

    /// Plays the cutscene "exit", in which the player rides off, each time.
    void CutsceneToMap();
    void RelocateNpc();

    std::vector<LevelInfo> GetLevelsInfo() const override { return GetLevelsLabelled(_key); }
    void OnUpgrade() override;
    bool IsBuilded() const override { return false; }

private:
    void Load() override;
    void UpLevelAnimation(bool instant) override;

    std::string _key = "Bike Workshop"; ///< title of the upgrade panel if there is no translation
    Ref<UpgradableItem> _upgradeItem;
    Ref<BikeAnimations> _bikeAnimations;
    Ref<SceneObject> _npc, _npcPoint; ///< a mechanic, and where he stands once the bike is repaired; may be missing

    // Only needed for `CutsceneToMap`
    Ref<CutsceneActivator> _cutsceneActivator;
    Ref<UpgradePanel> _ridePanel; ///< may be missing
    std::vector<Ref<SceneObject>> _disableOnCutsceneObjects;
};
