#pragma once
#include "spots/IActorWorkPlace.hpp"
#include "upgrades/LevelHolder.hpp"

class Building;
class BuildingAnimations;
class UpgradableItem;

/// Rises step by step: with its construction, and with each level. It must be on before its construction ends.
class RadioTower final : public LevelHolder, public IActorWorkPlace {
public:
    DESCRIBED(RadioTower);
    std::vector<LevelInfo> GetLevelsInfo() const override;
    void OnUpgrade() override;

    void SetActive(SceneObject*) override {}
    bool InProgress() const override; ///< one of its timers runs
    bool IsComplete() const override { return false; }
    bool IsBuilded() const override { return false; }

protected:
    void OnFirstFrame() override { Load(); }

private:
    void Load();
    void Rise(bool isLoad);

    std::string _key = "Radio Tower"; ///< the panel's label
    Ref<UpgradableItem> _upgradeItem;
    Ref<Building> _building;
    Ref<BuildingAnimations> _towerAnimations;
};
