#pragma once
#include "spots/IActorWorkPlace.hpp"
#include "upgrades/LevelHolder.hpp"

class Building;
class BuildingAnimations;
class UpgradableItem;

/// A tower that grows with its construction and with each level. Switch this object on before the construction ends, or
/// the player will not see the tower rise.
class RadioTower final : public LevelHolder, public IActorWorkPlace {
public:
    DESCRIBED(RadioTower);
    std::vector<LevelInfo> GetLevelsInfo() const override;
    void OnUpgrade() override;

    void SetActive(SceneObject*) override {}
    bool InProgress() const override; ///< whether the tower is being built or upgraded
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
