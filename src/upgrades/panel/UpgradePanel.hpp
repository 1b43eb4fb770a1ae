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

/// Sells the levels of one thing: it shows the price, takes the payment, waits for the level's time and tells its
/// holder. The holder provides the levels and saves how many are bought; the panel saves only a level-up that is under
/// way.
///
/// The panel itself knows only levels and prices. Three parts, with a file each, do the rest: `Sale`, `Opening` and
/// `Face`. They read the panel, and report their changes to it by events.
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
        std::string timestamp; ///< when this was saved
        std::string timestampTimerString;
        bool skipConditions = false;
        DESCRIBED(SaveData);
    };

    // Events and hooks, in the order of a panel's life
    Event<> onInit; ///< raised when the panel is bound, and so knows its levels
    Event<> OnLoad; ///< raised when the saved level and the panel's own record are restored
    Event<> onShow, onHideStart, onHide;
    Event<UpgradePanel&> onShowFromPanel, onHideFromPanel;
    Event<> onUpdateContent;
    Event<> onLockMessgageShow, onLockMessgageDisable;
    Event<> onSMH; ///< raised when the player asks where to find what he lacks
    Event<> onBuyClick, onClaimClick;
    /// Raised when a level-up begins, before the price is paid. Also raised when a level-up from the save goes on.
    Event<> onUpgradeStartAction;
    std::function<bool()> conditionUpgrade; ///< the level-up waits until this returns true; may be empty
    std::function<PopupInfo()> onPopup;
    SceneEvent<> onMaxUpgrade;
    Event<> onUpgradeEndAction;  ///< raised when the level has risen, and by `SetLevel` with `isUpgrade`
    SceneEvent<> onUpgradeEvent; ///< the same event for scenes; raised after the holder's `OnUpgrade`
    /// Both are raised right after `onUpgradeEndAction`, except by `SetLevel`.
    Event<> onOnlyUpgradeEndAction, onNotInstantUpgradeEndAction;

    // ---- Binding. All this works even if the panel is switched off.
    /// Binds the panel: gives it its levels, and the inventory from which they are paid. To be called once. The
    /// inventory must be an `Object`.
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
    UpgradeRecipe* GetRecipe() const { return _recipe.get(); } ///< the panel's own copy of the recipe
    Ref<UP_Timer> Up_Timer() const;                            ///< may be none

    // ---- Levels. The current level is the one on sale. When all are bought, the functions below return the price,
    // name and icon of the last level.
    int CurrentLevel() const { return _currentLevel; } ///< how many levels are bought, and the index of the next
    /// What the holder saves: where `noUpLevelOnUpgrade` keeps one level on sale, too, he has what he has bought.
    int LevelToSave() const { return _settings.noUpLevelOnUpgrade ? _resoldLevel : _currentLevel; }
    bool IsMaxLevel() const { return !_levelsInfo.empty() && _currentLevel >= int(_levelsInfo.size()); }
    /// The player sees `CurrentLevel` plus this number. 0 while the panel's object is switched off.
    int LevelInfoAdd() const { return Owner().IsActive() ? _levelInfoAdd : 0; }
    /// `isUpgrade`: also raises `onUpgradeEndAction`. `isMaxUpgrade`: also raises `onMaxUpgrade` if all levels are
    /// bought. If the panel is not bound yet, `onMaxUpgrade` is raised when it is bound.
    void SetLevel(int level, bool isUpgrade, bool isMaxUpgrade);
    /// Sets the level that the holder has saved. Raises only `onMaxUpgrade`, if all levels are bought.
    void Restore(int level);
    void SetOnlyDataLevel(int level);
    void ResetLevel() { SetOnlyDataLevel(0); }

    const LevelInfo* CurrentLevelInfo() const; ///< returns none until the panel is bound
    UpgradeRecipe::Info GetRecipeInfoCurrentLevel() const;
    std::string GetLabelName(int level) const;
    Ref<Sprite> GetLevelIcon(int level) const;
    Ref<Sprite> GetCurrentLevelIcon() const { return GetLevelIcon(_currentLevel); }

    // ---- Prices and conditions
    InventoryCollection GetRecipeCollection() const { return GetRecipeLevelCollection(_currentLevel); }
    InventoryCollection GetRecipeLevelCollection(int level) const;
    /// What the player lacks for a level; 0 stands for the current one.
    InventoryCollection GetRemainingCollection(int level) const;
    bool HasItems() const; ///< whether the player has the whole price; false if there is no price
    /// Whether something that the player lacks for the current level can be had for videos or gems.
    bool IsRecipeHasResourceToBuy() const;
    void AddConditions(int level, std::vector<std::shared_ptr<IUP_Condition>> conditions);
    /// For developers. True: levels can be bought even if their conditions are not met. Without an argument, changes
    /// between true and false.
    void SkipConditions(std::optional<bool> overrideEnable = {});

    // ---- Buying
    void Buy();
    void DebugBuy(); ///< buys without paying, even if conditions are not met
    /// Opens the panel and presses its button for the player, as soon as the panel has loaded. `overrideTimer`: seconds
    /// that the level takes; 0 = its usual time. `needSettingCheck`: does so only if `manaullyRun` is set.
    void RunManaully(int overrideTimer, bool needSettingCheck);
    /// Cancels the level-up. Nothing is paid back.
    void ResetProcess();
    bool IsProcessUpdate() const;
    bool IsNeedManuallyActivate() const { return _settings.manaullyRun; }

    // ---- The record
    std::string Save() override;
    std::string Category() const override { return "upgrade_panel"; }
    void Load();
    /// Despite the name, called when the game loads: goes on with a level-up that the player has paid for in an earlier
    /// run.
    void OnClickInstantActions();

    // ---- Opening and closing
    void Show(bool instant = false); ///< with `instant`, only a locked panel stays closed
    /// Opens the panel for `delay` unscaled seconds, wherever the player is.
    void ShowDelay(float delay);
    void Hide();
    void HideCollapsedState();
    void InstantHide();
    bool IsShow() const;
    /// Whether all levels are bought, and the panel has nothing to show after the last one.
    bool HasNothingToShow() const
    {
        return IsMaxLevel() && _expandedStatePreset.GetStateStatus(Status::MaxLevel).isDisable;
    }
    bool IsDisable = false; ///< while true, only an instant `Show` opens the panel

    /// Whether a player at this point is close enough to open the panel.
    bool InBounds(Vector3 point) const;
    bool IsEnableCollider() const;
    /// While this is true, the panel does not open when the player comes near.
    bool LockActivate() const { return _lockActivate; }
    void SetLockActivate(bool state);
    /// While this is true, the player sees a message in place of the panel.
    bool IsLocked() const { return _isLocked; }
    void SetLockState(bool lockState);
    void SetLockLockMessage(std::string message) { _lockMessage = std::move(message); }
    void SetLockLockLocalizationKey(std::string localizationKey) { _lockLocalizationKey = std::move(localizationKey); }

    // ---- What it shows
    UpgradePanelState::State State() const;
    void SetState(UpgradePanelState::State state, bool updateContent = true, bool useAnimation = true);
    void ChangeState();
    /// Shows the progress bar in place of the offer, without the bar's `infos` (see `UpgradePanelState`).
    void DisableCollapseStateInfo();
    UpgradePanelState& ExpandedState() { return _expandedStatePreset; }
    UpgradePanelState& CollapsedState() { return _collapsedStatePreset; }

    /// To be called after any change of the level, the player's inventory or the conditions. `instant`: also updates a
    /// closed panel.
    void UpdateContent(std::optional<int> overrideLevel = {}, bool instant = false);
    void SetLabelText();
    void SetIcon(const Ref<Sprite>& sprite);
    std::string GetStatusAddLevelText(const StateStatus& status) const; ///< such as "2/5"
    std::string GetReplaceLabel(const StateStatus& status) const;
    Ref<UP_ResourcesPanel> RequiredResource() const { return _requiredResourcePanel; }
    Ref<SceneObject> LockContent() const { return _parentLockSlots; }
    Ref<UP_ResourceSlot> LockSlot() const { return _lockSlot; }

    // ---- For the button that offers the player what he lacks
    bool ChangePosition() const override { return true; }
    bool IsEnableGetResource() const override;
    InventoryCollection Collection() const override { return GetRecipeCollection(); }
    Event<>& OnUpdate() override { return onUpdateContent; }
    Event<>& OnSMH() override { return onSMH; }

protected:
    void OnFirstFrame() override;
    void OnFrame() override;
    void OnDestroyed() override;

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
    void ShowPopup();
    Routine RunByCode(int overrideTimer, bool needSettingCheck);
    Routine LoadWhenBound();
    void ResumeTimer(const SaveData& saved);

    SceneObject& Board() const; ///< the part that opens and closes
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
    bool _useDynamicPos = false; ///< keeps the open panel in front of the camera
    bool _lockActivate = false, _isLocked = false;
    float _lockMessageDuration = 2; ///< seconds
    std::string _lockMessage, _lockLocalizationKey;
    Ref<UP_ResourcesPanel> _requiredResourcePanel; ///< its object is the board; all other widgets may be missing
    Ref<ButtonAccessController> _buttonUpgrade;
    Ref<Button> _buttonClaim;
    Ref<Button> _buttonDebug, _buttonSkipConditions; ///< only developers see these
    bool _enableButtonSkipConditions = false;
    Ref<UP_ResourceSlot> _lockSlot; ///< a template
    Ref<SceneObject> _parentLockSlots;
    Ref<SceneObject> _horizontalSlots, _verticalSlots; ///< one of these two holds the slots of the price
    Ref<UP_UIAdditionalInfo> _uiAdditionalInfoTemplate;
    Ref<SceneObject> _additionalInfoParent;
    std::vector<Ref<Group>> _slotsGroups;
    mutable Ref<UP_Timer> _up_Timer; ///< none = the first one on the panel's object or below
    int _levelInfoAdd = 0;
    int _currentLevel = 0;
    int _resoldLevel = 0; ///< with `noUpLevelOnUpgrade`: how many levels its holder has risen

    // Given by the holder
    Ref<IInventory> _inventory;
    std::shared_ptr<UpgradeRecipe> _recipe;
    std::vector<LevelInfo> _levelsInfo;
    bool _isInit = false, _isLoad = false;
    bool _judgesMaxAtBinding = false;
    float _timeStart = 0; ///< seconds for which the panel has waited for `SetInfo`

    bool _skipConditions = false;

    const std::unique_ptr<Sale> _sale;
    const std::unique_ptr<Opening> _opening;
    const std::unique_ptr<Face> _face;
    Ref<UP_Popup> _upgradePanelPopup;
};
