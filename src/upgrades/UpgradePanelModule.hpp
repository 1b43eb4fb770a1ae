#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"
#include "upgrades/IUpgradePanelHolder.hpp"
#include "upgrades/UPEnumType.hpp"
#include "upgrades/panel/UP_Settings.hpp"
#include <algorithm>

class UP_ResourceSlot;

/// Holds the panels of things that have no class of their own. What a new level does is authored in the scene, as
/// events. The module saves the levels. At each start it raises the events again, level by level.
class UpgradePanelModule final : public Component, public ISaveable {
public:
    DESCRIBED(UpgradePanelModule);
    static constexpr int order = -10;
    struct UP_ModuleInfoLevel {
        std::string upgradeTitleText = "BUILDING"; ///< title of the panel
        std::string popupTitleText = "UPGRADE", popupLevelText = "LVL";
        std::string popupTitleKey, popupLevelKey; ///< keys of the translations; may be empty
        Ref<Sprite> icon;
        DESCRIBED(UP_ModuleInfoLevel);
    };
    struct UP_ModuleInfo {
        int _addLevel = 0;     ///< `LevelInfo::level` is the level's index plus this number
        UP_Settings _settings; ///< replaces the panel's settings, except for an empty `popupSlot`
        std::vector<UP_ModuleInfoLevel> _InfoLevels;
        DESCRIBED(UP_ModuleInfo);

        UP_ModuleInfoLevel GetLevel(int level) const; ///< for a level beyond the list, returns the last entry
    };

    /// One panel with its recipe.
    class UP_Module final : public Object, public IUpgradePanelHolder {
    public:
        DESCRIBED(UP_Module);
        Event<> onInit, onUpgrade, onMax;

        void Init();
        void SetRecipe(UpgradeRecipe* recipe); ///< to be called before the panel is bound
        /// Raises the panel by one level at once. Nothing is paid.
        void Upgrade();
        Ref<UpgradePanel> Panel() const { return _panel; }
        IUpgradePanelHolder& Holder() { return *this; }
        UPEnumType Type() const { return _type; }
        int CountLevels() const;

        Ref<UpgradePanel> upgradePanel() const override { return _panel; }
        PopupInfo GetPopupInfo() const override;
        void SetInfo(IInventory* inventory) override { BindPanel(inventory, _recipe.Get()); }
        std::vector<LevelInfo> GetLevelsInfo() const override;
        void OnUpgrade() override;

    private:
        UPEnumType _type = UPEnumType::None;
        Ref<UpgradePanel> _panel;
        Ref<UP_ResourceSlot> _resourceSlot; ///< template for an entry of the price; none = the panel's own
        Ref<UpgradeRecipe> _recipe;
        UP_ModuleInfo _uP_ModuleInfo;
        bool disableEvents = false; ///< switches off the five events below
        SceneEvent<> onShowEvent, onHideEvent, onInitEvent, onUpgradeEvent, onMaxEvent;
    };

    struct SaveData {
        std::vector<int> levels; ///< one for each module, in the order of `_modules`
        DESCRIBED(SaveData);

        bool IsSound() const
        {
            return std::ranges::all_of(levels, [](int level) { return level >= 0; });
        }
    };

    /// Called once by `UP_InventoryInit`, even if the module is switched off.
    void Init();
    bool IsInit() const { return _isInit; }
    bool IsLoaded() const { return _isLoaded; } ///< whether the events of all saved levels have been raised

    const std::vector<std::shared_ptr<UP_Module>>& Modules() const { return _modules; }
    std::vector<IUpgradePanelHolder*> GetHolders() const;
    // These find a module by the kind of its panel. An error is logged when there is no such module, or more than one.
    IUpgradePanelHolder* GetHolder(UPEnumType type) const { return FindModule(type); }
    /// Calls the action when the panel is bound, or at once if it is bound already.
    void AddOnInitAction(UPEnumType type, const Object* owner, std::function<void()> action);
    void AddOnUpgradeAction(UPEnumType type, const Object* owner, std::function<void()> action);
    void AddOnMaxAction(UPEnumType type, const Object* owner, std::function<void()> action);

    std::string Save() override;
    void Load();

protected:
    void OnFirstFrame() override;

private:
    UP_Module* FindModule(UPEnumType type) const;
    void Replay(UpgradePanel& panel, int savedLevel);
    void CountReplay();

    std::vector<std::shared_ptr<UP_Module>> _modules; ///< saves know a module by its position in this list
    bool _disableLoad = false;
    bool _debug = false; ///< logs what is saved and loaded

    bool _isInit = false, _isLoaded = false;
    int _openReplays = 0;
};
