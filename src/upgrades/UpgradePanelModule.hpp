#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"
#include "upgrades/IUpgradePanelHolder.hpp"
#include "upgrades/UPEnumType.hpp"
#include "upgrades/panel/UP_Settings.hpp"
#include <algorithm>

class UP_ResourceSlot;

/// Holds panels for things that need no class of their own: what a level does is said by the scene's events. It saves
/// all their levels, and at each start raises those events again, level by level.
class UpgradePanelModule final : public Component, public ISaveable {
public:
    DESCRIBED(UpgradePanelModule);
    static constexpr int order = -10;
    struct UP_ModuleInfoLevel {
        std::string upgradeTitleText = "BUILDING"; ///< on the panel
        std::string popupTitleText = "UPGRADE", popupLevelText = "LVL";
        std::string popupTitleKey, popupLevelKey; ///< of their translations; may be empty
        Ref<Sprite> icon;
        DESCRIBED(UP_ModuleInfoLevel);
    };
    struct UP_ModuleInfo {
        int _addLevel = 0;     ///< to the levels' numbers
        UP_Settings _settings; ///< in place of the panel's own, but for a `popupSlot` that it lacks
        std::vector<UP_ModuleInfoLevel> _InfoLevels;
        DESCRIBED(UP_ModuleInfo);

        UP_ModuleInfoLevel GetLevel(int level) const; ///< the last one holds for all beyond it
    };

    /// One panel with its recipe.
    class UP_Module final : public Object, public IUpgradePanelHolder {
    public:
        DESCRIBED(UP_Module);
        Event<> onInit, onUpgrade, onMax;

        void Init();
        void SetRecipe(UpgradeRecipe* recipe); ///< before the binding
        /// Gives the next level, at once and for nothing.
        void Upgrade();
        UpgradePanel* Panel() const { return _panel.Get(); }
        IUpgradePanelHolder& Holder() { return *this; }
        UPEnumType Type() const { return _type; }
        int CountLevels() const;

        UpgradePanel* upgradePanel() const override { return Panel(); }
        PopupInfo GetPopupInfo() const override;
        void SetInfo(IInventory* inventory) override { BindPanel(inventory, _recipe.Get()); }
        std::vector<LevelInfo> GetLevelsInfo() const override;
        void OnUpgrade() override;

    private:
        UPEnumType _type = UPEnumType::None;
        Ref<UpgradePanel> _panel;
        Ref<UP_ResourceSlot> _resourceSlot; ///< template for the price; none = the panel's own
        Ref<UpgradeRecipe> _recipe;
        UP_ModuleInfo _uP_ModuleInfo;
        bool disableEvents = false; ///< the five below
        SceneEvent<> onShowEvent, onHideEvent, onInitEvent, onUpgradeEvent, onMaxEvent;
    };

    struct SaveData {
        std::vector<int> levels; ///< in the order of the modules
        DESCRIBED(SaveData);

        bool IsSound() const
        {
            return std::ranges::all_of(levels, [](int level) { return level >= 0; });
        }
    };

    /// Called once by the scene's binder, also while it is switched off.
    void Init();
    bool IsInit() const { return _isInit; }
    bool IsLoaded() const { return _isLoaded; } ///< all saved levels have been replayed

    const std::vector<std::shared_ptr<UP_Module>>& Modules() const { return _modules; }
    std::vector<IUpgradePanelHolder*> GetHolders() const;
    // By kind. An error is logged when there is no such module, or more than one.
    IUpgradePanelHolder* GetHolder(UPEnumType type) const { return FindModule(type); }
    void AddOnInitAction(UPEnumType type, const Object* owner, std::function<void()> action); ///< now, if it is bound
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

    std::vector<std::shared_ptr<UP_Module>> _modules; ///< saves know them by their places
    bool _disableLoad = false;
    bool _debug = false; ///< tells the log what it saves and loads

    bool _isInit = false, _isLoaded = false;
    int _openReplays = 0;
};
