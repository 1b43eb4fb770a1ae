#pragma once
#include "engine/object/Component.hpp"
#include "save/SaveableExtension.hpp"
#include "upgrades/IUpgradePanelHolder.hpp"

/// The holder of one panel, whose record has that panel's level: a building, a door, a vehicle.
class LevelHolder : public Component, public IUpgradePanelHolder, public ISaveable {
public:
    DESCRIBED(LevelHolder);
    struct SaveStruct {
        int level = 0;
        DESCRIBED(SaveStruct);

        bool IsSound() const { return level >= 0; }
    };

    UpgradeRecipe* Recipe() const { return _recipe.Get(); }
    UpgradePanel* upgradePanel() const override { return _upgradePanel.Get(); }
    PopupInfo GetPopupInfo() const override { return {}; }
    void SetInfo(IInventory* inventory) override { BindPanel(inventory, Recipe()); }

    /// A class whose record holds more writes that instead, as soon as `IsLoaded`.
    std::string Save() override;
    /// To be called before it loads: it has at least this level, since the quest line has seen it there.
    void RestoreAtLeast(int level) { _leastLevel = std::max(_leastLevel, level); }
    /// Whether it has loaded. Until then no save touches the record.
    bool IsLoaded() const { return _isLoaded; }

protected:
    /// Reads the record, with a `level` that the recipe has. All else is fresh when nothing is stored.
    template <class Record = SaveStruct> Record LoadRecord()
    {
        Record saved;
        SaveableExtension::LoadData(*this, saved);
        saved.level = TakeSavedLevel(saved.level);
        return saved;
    }
    /// Calls `raise` once for each level, and tells the panel.
    void Replay(int level, const std::function<void()>& raise);
    /// Runs the actions of the level just reached, unless that level comes from the record.
    void RunRecipeActions() const;

    Ref<UpgradePanel> _upgradePanel;
    Ref<UpgradeRecipe> _recipe;

private:
    int TakeSavedLevel(int saved);

    int _leastLevel = 0;
    bool _isLoaded = false;
};
