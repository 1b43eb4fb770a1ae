#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"
#include "upgrades/IUpgradePanelHolder.hpp"
#include "villagers/spots/IActorWorkPlace.hpp"

class Building;
class UpgradableItem;

/// Sells levels on top of a construction, which change nothing but how it looks.
class House : public Component, public IUpgradePanelHolder, public ISaveable, public IActorWorkPlace {
public:
    DESCRIBED(House);
    struct SaveData {
        int level = 0;
        DESCRIBED(SaveData);

        bool IsSound() const { return level >= 0; }
    };

    UpgradePanel* upgradePanel() const override { return _upgradePanel.Get(); }
    PopupInfo GetPopupInfo() const override { return {}; }
    void SetInfo(IInventory* inventory) override { BindPanel(inventory, _recipe.Get()); }
    std::vector<LevelInfo> GetLevelsInfo() const override;

    void SetActive(SceneObject*) override {}
    /// It is being built, or gains a level.
    bool InProgress() const override;
    bool IsComplete() const override { return false; }
    bool IsBuilded() const override;

    std::string Save() override;
    void Load();

protected:
    explicit House(std::string key) : _key(std::move(key)) {}
    void OnFirstFrame() override { Load(); }
    /// With the looks of that level, but no camera.
    void UpLevel(bool disableAnimation);

    std::string _key; ///< on its panel
    Ref<UpgradePanel> _upgradePanel;
    Ref<UpgradableItem> _upgradableItem;
    Ref<UpgradeRecipe> _recipe;
    Ref<Building> _building;

    int _level = 0; ///< how many are bought

private:
    bool _isLoaded = false;
};
