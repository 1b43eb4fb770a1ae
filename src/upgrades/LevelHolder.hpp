#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"
#include "upgrades/IUpgradePanelHolder.hpp"

/// The holder of one panel, whose record is that panel's level: a door, a ramp, a vehicle.
class LevelHolder : public Component, public IUpgradePanelHolder, public ISaveable {
public:
    DESCRIBED(LevelHolder);
    struct SaveStruct {
        int level = 0;
        DESCRIBED(SaveStruct);

        bool IsSound() const { return level >= 0; }
    };

    UpgradePanel* upgradePanel() const override { return _upgradePanel.Get(); }
    PopupInfo GetPopupInfo() const override { return {}; }
    void SetInfo(IInventory* inventory) override { BindPanel(inventory, _recipe.Get()); }

    std::string Save() override;
    /// Before it loads: whatever its record says, since the quest line has seen it at that level.
    void RestoreAtLeast(int level) { _leastLevel = std::max(_leastLevel, level); }

protected:
    /// One that its recipe has; 0 without a record. Until this is asked, no save touches the record.
    int LoadLevel();
    /// Those of the level just reached, unless that comes from the record.
    void RunRecipeActions() const;

    Ref<UpgradePanel> _upgradePanel;
    Ref<UpgradeRecipe> _recipe;

private:
    int _leastLevel = 0;
    bool _isLoaded = false;
};
