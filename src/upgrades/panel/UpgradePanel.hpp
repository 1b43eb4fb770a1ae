#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"
#include "upgrades/IGetResourceTransitionButton.hpp"
#include "upgrades/UPEnumType.hpp"
#include "upgrades/panel/UP_Settings.hpp"
#include "upgrades/panel/UpgradePanelState.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"

class Button;
class ButtonAccessController;
class Group;
class UP_Popup;
class UP_ResourceSlot;
class UP_ResourcesPanel;
class UP_Timer;
class UP_UIAdditionalInfo;

/// Sells the levels of one thing: it shows the price, takes it, waits for the level's time and tells its holder. The
/// holder gives it the levels and saves how far it has come; the panel saves only a level-up that is under way.
///
/// It knows levels and prices. Three parts, with a file each, do the rest: `Sale`, `Opening` and `Face`. They read what
/// the panel knows, and tell it by events when they have changed something.
class UpgradePanel final : public Component, public ISaveable, public IGetResourceTransitionButton {
public:
    DESCRIBED(UpgradePanel);
    UpgradePanel();
    ~UpgradePanel() override;
    using Status = UpgradePanelState::Status;
    using StateStatus = UpgradePanelState::StateStatus;
    struct SaveData {
        bool isProcessUpgrade = false;
        int timer = -1; ///< seconds left; -1 = the panel has no timer
        int allTime = 0;
        std::string timestamp; ///< of the save
        std::string timestampTimerString;
        bool skipConditions = false;
        DESCRIBED(SaveData);
    };

    // In the order of a panel's life
    Event<> onInit; ///< it is bound
    Event<> OnLoad; ///< the holder has restored the level, and the panel its record
    Event<> onShow, onHideStart, onHide;
    Event<UpgradePanel&> onShowFromPanel, onHideFromPanel;
    Event<> onUpdateContent;
    Event<> onLockMessgageShow, onLockMessgageDisable;
    Event<> onSMH; ///< raised by the offer of what he lacks
    Event<> onBuyClick, onClaimClick;
    Event<> onUpgradeStartAction;           ///< before the price is paid; also for a level-up from the record
    std::function<bool()> conditionUpgrade; ///< the level-up waits for it; may be empty
    std::function<PopupInfo()> onPopup;
    SceneEvent<> onMaxUpgrade;
    Event<> onUpgradeEndAction;  ///< the level has risen; also when a saved one is replayed
    SceneEvent<> onUpgradeEvent; ///< among those, right after the holder
    Event<> onOnlyUpgradeEndAction, onNotInstantUpgradeEndAction; ///< only for a level that was bought

    // ---- Binding. All this works while it is switched off.
    /// Binds the panel, once. The inventory pays, and is an `Object`.
    void SetInfo(IInventory* inventory, const UpgradeRecipe* recipe, std::vector<LevelInfo> levelsInfo,
                 std::function<void()> onUpgrade, std::function<PopupInfo()> popupInfo);
    void SetType(UPEnumType type) { _UPType = type; }
    void SetSettings(const UP_Settings& settings) { _settings = settings; }
    void SetInventoryCollection(IInventory* inventory) { _inventory = inventory; }
    bool IsInit() const { return _isInit; }
    bool IsLoad() const { return _isLoad; }
    /// Calls the action now if the panel is bound, else at `onInit`.
    void WhenInit(const Object* owner, std::function<void()> action);

    UPEnumType UPType() const { return _UPType; }
    const UP_Settings& Settings() const { return _settings; }
    UpgradeRecipe* GetRecipe() const { return _recipe.get(); } ///< its own copy
    UP_Timer* Up_Timer() const;                                ///< may be none

    // ---- Levels. The current one is the one on sale; when all are bought, the last one answers for it.
    int CurrentLevel() const { return _currentLevel; } ///< how many are bought
    bool IsMaxLevel() const { return !_levelsInfo.empty() && _currentLevel >= int(_levelsInfo.size()); }
    /// Added to `CurrentLevel` it gives the level that the player sees; 0 while its object is switched off.
    int LevelInfoAdd() const { return Owner().IsActive() ? _levelInfoAdd : 0; }
    /// `isUpgrade`: with `onUpgradeEndAction`. `isMaxUpgrade`: with `onMaxUpgrade` if it is the last, which an unbound
    /// panel knows only at its binding.
    void SetLevel(int level, bool isUpgrade, bool isMaxUpgrade);
    /// Takes the level that its holder has in the save. Only the last one of all raises an event.
    void Restore(int level) { SetLevel(level, false, true); }
    void SetOnlyDataLevel(int level);
    void ResetLevel() { SetOnlyDataLevel(0); }

    const LevelInfo* CurrentLevelInfo() const; ///< none before the binding
    UpgradeRecipe::Info GetRecipeInfoCurrentLevel() const;
    std::string GetLabelName(int level) const;
    Sprite* GetLevelIcon(int level) const;
    Sprite* GetCurrentLevelIcon() const { return GetLevelIcon(_currentLevel); }

    // ---- Prices and conditions
    InventoryCollection GetRecipeCollection() const { return GetRecipeLevelCollection(_currentLevel); }
    InventoryCollection GetRecipeLevelCollection(int level) const;
    /// What the player lacks for a level; 0 stands for the current one.
    InventoryCollection GetRemainingCollection(int level) const;
    bool HasItems() const; ///< false for a level that costs nothing
    /// Whether something that he lacks can be had for videos or gems.
    bool IsRecipeHasResourceToBuy() const;
    void AddConditions(int level, std::vector<std::shared_ptr<IUP_Condition>> conditions);
    /// Whether conditions are skipped from now on; none = the other way than now.
    void SkipConditions(std::optional<bool> overrideEnable = {});

    // ---- Buying
    void Buy();
    void DebugBuy(); ///< for nothing, whatever the conditions
    /// Shows the bar and buys as soon as the panel has loaded. `overrideTimer`: seconds; 0 = the level's own.
    /// `needSettingCheck`: only if its settings say `manaullyRun`.
    void RunManaully(int overrideTimer, bool needSettingCheck);
    /// Gives the level-up up. Nothing is paid back.
    void ResetProcess();
    bool IsProcessUpdate() const;
    bool IsNeedManuallyActivate() const { return _settings.manaullyRun; }

    // ---- The record
    std::string Save() override;
    std::string Category() const override { return "upgrade_panel"; }
    void Load();
    /// Goes on with a level-up that has been paid.
    void OnClickInstantActions();

    // ---- Opening and closing
    void Show(bool instant = false); ///< `instant`: whatever speaks against it, but for the lock message
    /// Opens it for so many real seconds, wherever the player is.
    void ShowDelay(float delay);
    void Hide();
    void HideCollapsedState();
    void InstantHide();
    bool IsShow() const;
    /// Whether all its levels are bought and it has no face for that.
    bool HasNothingToShow() const
    {
        return IsMaxLevel() && _expandedStatePreset.GetStateStatus(Status::MaxLevel).isDisable;
    }
    bool IsDisable = false; ///< only an instant `Show` opens it

    /// Whether the player opens it from there.
    bool InBounds(Vector3 point) const;
    bool IsEnableCollider() const;
    /// While this is set, the player does not open it.
    bool LockActivate() const { return _lockActivate; }
    void SetLockActivate(bool state);
    /// While this is set, a message comes in place of the panel.
    bool IsLocked() const { return _isLocked; }
    void SetLockState(bool lockState);
    void SetLockLockMessage(std::string message) { _lockMessage = std::move(message); }
    void SetLockLockLocalizationKey(std::string localizationKey) { _lockLocalizationKey = std::move(localizationKey); }

    // ---- What it shows
    UpgradePanelState::State State() const;
    void SetState(UpgradePanelState::State state, bool updateContent = true, bool useAnimation = true);
    void ChangeState();
    /// Collapses it, to the bar alone.
    void DisableCollapseStateInfo();
    UpgradePanelState& ExpandedState() { return _expandedStatePreset; }
    UpgradePanelState& CollapsedState() { return _collapsedStatePreset; }

    /// To be called after any change of level, bag or conditions. Unless `instant`, a closed panel does nothing.
    void UpdateContent(std::optional<int> overrideLevel = {}, bool instant = false);
    void SetLabelText();
    void SetIcon(Sprite* sprite);
    std::string GetStatusAddLevelText(const StateStatus& status) const; ///< "2/5"
    std::string GetReplaceLabel(const StateStatus& status) const;
    UP_ResourcesPanel* RequiredResource() const { return _requiredResourcePanel.Get(); }
    SceneObject* LockContent() const { return _parentLockSlots.Get(); }
    UP_ResourceSlot* LockSlot() const { return _lockSlot.Get(); }

    // ---- For the offer of what he lacks
    bool ChangePosition() const override { return true; }
    bool IsEnableGetResource() const override;
    InventoryCollection Collection() const override { return GetRecipeCollection(); }
    Event<>& OnUpdate() override { return onUpdateContent; }
    Event<>& OnSMH() override { return onSMH; }

protected:
    void OnFirstFrame() override;
    void OnFrame() override;

private:
    class Sale;
    class Opening;
    class Face;

    void SetUp();
    void WireButtons();
    void TakeLevel(int level);
    void ReportLevel();
    const LevelInfo* FindLevel(int level) const;
    bool IsBlocked() const;
    bool OffersWhatHeLacks() const;

    void CompleteLevel();
    Routine RunByCode(int overrideTimer, bool needSettingCheck);
    Routine LoadWhenBound();
    void ResumeTimer(const SaveData& saved);

    SceneObject& Board() const; ///< all that opens and closes
    bool IsCollapsed() const { return State() == UpgradePanelState::State::Collapsed; }
    bool IsPopupShown() const;
    void ShowBar();

    // Authored
    UPEnumType _UPType = UPEnumType::None;
    UpgradePanelState _expandedStatePreset{UpgradePanelState::State::Expanded};
    UpgradePanelState _collapsedStatePreset{UpgradePanelState::State::Collapsed};
    UP_Settings _settings;
    bool _disableLoad = false;
    bool _disableInterstitial = false;
    bool _useDynamicPos = false; ///< while it is open it hangs before the camera
    bool _lockActivate = false, _isLocked = false;
    float _lockMessageDuration = 2; ///< seconds
    std::string _lockMessage, _lockLocalizationKey;
    Ref<UP_ResourcesPanel> _requiredResourcePanel; ///< stands on the board; the other widgets may be missing
    Ref<ButtonAccessController> _buttonUpgrade;
    Ref<Button> _buttonClaim;
    Ref<Button> _buttonDebug, _buttonSkipConditions; ///< seen only by developers
    bool _enableButtonSkipConditions = false;
    Ref<UP_ResourceSlot> _lockSlot; ///< a template
    Ref<SceneObject> _parentLockSlots;
    Ref<SceneObject> _horizontalSlots, _verticalSlots; ///< the price stands in the one that fits its slots
    Ref<UP_UIAdditionalInfo> _uiAdditionalInfoTemplate;
    Ref<SceneObject> _additionalInfoParent;
    std::vector<Ref<Group>> _slotsGroups;
    mutable Ref<UP_Timer> _up_Timer; ///< none = the first one on it or below
    int _levelInfoAdd = 0;
    int _currentLevel = 0;

    // Given by the holder
    Ref<IInventory> _inventory;
    std::shared_ptr<UpgradeRecipe> _recipe;
    std::vector<LevelInfo> _levelsInfo;
    bool _isInit = false, _isLoad = false;
    bool _judgesMaxAtBinding = false;
    float _timeStart = 0; ///< seconds for which it has waited to be bound

    bool _skipConditions = false;

    const std::unique_ptr<Sale> _sale;
    const std::unique_ptr<Opening> _opening;
    const std::unique_ptr<Face> _face;
    Ref<UP_Popup> _upgradePanelPopup;
};
