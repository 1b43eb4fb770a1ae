#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"
#include "upgrades/IUpgradePanelHolder.hpp"
#include "villagers/spots/IActorWorkPlace.hpp"

class Building;
class BuildingAnimations;
class UpgradableItem;

/// Rises step by step: with its construction, and with each level. It must be on before its construction ends.
class RadioTower final : public Component, public IUpgradePanelHolder, public ISaveable, public IActorWorkPlace {
public:
    DESCRIBED(RadioTower);
    struct SaveStruct {
        int level = 0;
        bool IsSound() const { return level >= 0; }
        DESCRIBED(SaveStruct);
    };

    UpgradePanel* upgradePanel() const override { return _upgradePanel.Get(); }
    PopupInfo GetPopupInfo() const override { return {}; }
    void SetInfo(IInventory* inventory) override { BindPanel(inventory, _recipe.Get()); }
    std::vector<LevelInfo> GetLevelsInfo() const override;
    void OnUpgrade() override;

    void SetActive(SceneObject*) override {}
    bool InProgress() const override; ///< one of its timers runs
    bool IsComplete() const override { return false; }
    bool IsBuilded() const override { return false; }

    std::string Save() override;

protected:
    void OnFirstFrame() override { Load(); }

private:
    void Load();
    void Rise(bool isLoad);

    std::string _key = "Radio Tower"; ///< the panel's label
    Ref<UpgradePanel> _upgradePanel;
    Ref<UpgradableItem> _upgradeItem;
    Ref<UpgradeRecipe> _recipe;
    Ref<Building> _building;
    Ref<BuildingAnimations> _towerAnimations;

    bool _isLoaded = false;
};
