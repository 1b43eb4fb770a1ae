#pragma once
#include "engine/object/Component.hpp"
#include "save/SaveableExtension.hpp"
#include "upgrades/IUpgradePanelHolder.hpp"

/// A building, door or vehicle with one panel. Saves its own level.
class LevelHolder : public Component, public IUpgradePanelHolder, public ISaveable {
public:
    DESCRIBED(LevelHolder);
    struct SaveStruct {
        int level = 0;
        DESCRIBED(SaveStruct);

        bool IsSound() const { return level >= 0; }
    };

    Ref<UpgradeRecipe> Recipe() const { return _recipe; }
    Ref<UpgradePanel> upgradePanel() const override { return _upgradePanel; }
    PopupInfo GetPopupInfo() const override { return {}; }
    void SetInfo(IInventory* inventory) override { BindPanel(inventory, _recipe.Get()); }

    /// Override it to save more than the level. The override must return an empty text until `IsLoaded` is true.
    std::string Save() override;
    /// Lets the holder start with at least this level, even if its record says less. A passed quest step that waited
    /// for the level calls this before the record is loaded.
    void RestoreAtLeast(int level) { _leastLevel = std::max(_leastLevel, level); }
    /// Whether the record is loaded. Until then no save changes it.
    bool IsLoaded() const { return _isLoaded; }

protected:
    /// Reads the record; what is not stored keeps its default. `level` is never higher than the recipe's last level.
    template <class Record = SaveStruct> Record LoadRecord()
    {
        Record saved;
        SaveableExtension::LoadData(*this, saved);
        saved.level = TakeSavedLevel(saved.level);
        return saved;
    }
    /// After a load: calls `raise` once for each saved level, then sets the panel's level.
    void Replay(int level, const std::function<void()>& raise);
    /// Runs the recipe's actions for the level just reached. Does nothing while levels are restored from a save.
    void RunRecipeActions() const;

    Ref<UpgradePanel> _upgradePanel;
    Ref<UpgradeRecipe> _recipe;

private:
    int TakeSavedLevel(int saved);

    int _leastLevel = 0;
    bool _isLoaded = false;
};
