/*
 * Ties one thing's levels to a price, an inventory and a board in the scene. The holder calls
 * `SetInfo` once; until then the levels are empty, and most questions get an empty answer or wait
 * for `onInit`. A purchase goes to `_sale`, whose `onReady` comes back to `CompleteLevel`, which
 * raises the level and tells the listeners. `_currentLevel` is the state that prices, conditions
 * and display share: changes pass through `TakeLevel`, which limits it, and `UpdateContent` then
 * has the face redraw.
 */
#include "upgrades/panel/UpgradePanel.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/object/Guard.hpp"
#include "engine/physics/BoxCollider.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Time.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "ui/UIManager.hpp"
#include "ui/widgets/ButtonAccessController.hpp"
#include "upgrades/IShop.hpp"
#include "upgrades/LevelReplay.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include "upgrades/UpgradePanelInfos.hpp"
#include "upgrades/panel/UpgradePanelFace.hpp"
#include "upgrades/panel/UpgradePanelOpening.hpp"
#include "upgrades/panel/UpgradePanelSale.hpp"
#include "upgrades/popup/UP_Popup.hpp"
#include "upgrades/popup/UP_PopupSlot.hpp"
#include "upgrades/slots/UP_ResourceSlot.hpp"
#include "upgrades/slots/UP_ResourcesPanel.hpp"
#include "upgrades/slots/UP_UIAdditionalInfo.hpp"
#include "upgrades/timer/ProcessTimer.hpp"
#include "upgrades/timer/UP_Timer.hpp"

DESCRIBE(UP_Settings)
{
    FIELDS(addLevelInfo, instantDelayShow, delayShowAfterUpgradeFirstLevel, delayShowAfterUpgrade,
           delayShowAfterAnyUpgrade, updateOutOfScene, showLevelText, fadeSlots, showPopup, instantCollapse, popupSlot,
           popupDelayHide);
    FIELDS(disableLabelImage, disableCountPanelLockSlots, manaullyRun, noUpLevelOnUpgrade, additionalInfos,
           buttonLevelNames, labelLocalizationKey, buttonLocalizationKeys);
}

DESCRIBE(UpgradePanel)
{
    FIELDS(_UPType, _expandedStatePreset, _collapsedStatePreset, _settings, _disableLoad, _disableInterstitial,
           _useDynamicPos, _lockActivate, _isLocked, _lockMessageDuration, _lockMessage, _lockLocalizationKey);
    FIELDS(_requiredResourcePanel, _buttonUpgrade, _buttonClaim, _buttonDebug, _buttonSkipConditions,
           _enableButtonSkipConditions, _lockSlot, _parentLockSlots, _horizontalSlots, _verticalSlots,
           _uiAdditionalInfoTemplate, _additionalInfoParent, _slotsGroups, _up_Timer);
    FIELDS(onUpgradeEvent, onMaxUpgrade, _levelInfoAdd, _currentLevel);
    OPERATIONS(Buy, DebugBuy, ResetProcess, ResetLevel, Show, ShowDelay, Hide, InstantHide, ChangeState,
               SetLockActivate, SetLockState);
}

static constexpr const char* panelIsUnbound = "Панель не инициализирована!";

// ---- Its life

UpgradePanel::UpgradePanel()
    : _sale(std::make_unique<Sale>(*this)), _opening(std::make_unique<Opening>(*this)),
      _face(std::make_unique<Face>(*this, _expandedStatePreset, _collapsedStatePreset))
{
    _sale->onPaid.Add(this, [this] {
        // Not before: paying refreshes the price, which would show it again.
        if (_settings.fadeSlots) _face->FadePrice(0, true);
    });
    // The level rises in this handler, not in `Buy`, which only hands over to the sale.
    _sale->onReady.Add(this, &UpgradePanel::CompleteLevel);
    _opening->onHideStart.Add(this, [this] { onHideStart(); });
    // Listeners run before the redraw, so a level or condition that they change is already in the
    // content drawn here.
    _opening->onShow.Add(this, [this] {
        onShow();
        onShowFromPanel(*this);
        UpdateContent();
    });
    _opening->onHide.Add(this, [this] {
        onHide();
        onHideFromPanel(*this);
    });
}

// Defaulted here and not in the header, where the three parts are only declared: `unique_ptr`
// needs their full types to delete them.
UpgradePanel::~UpgradePanel() = default;

// May run before `SetInfo`. A language change in that time does no harm, because `UpdateContent`
// returns while there are no levels.
void UpgradePanel::OnFirstFrame()
{
    _opening->RememberPlace();
    WireButtons();
    LocalizationConfig::onLanguageChange.Add(this, [this](MoravixLanguage) { UpdateContent(); });
    ::StartRoutine(*this, LoadWhenBound());
}

void UpgradePanel::WireButtons()
{
    if (_buttonUpgrade) _buttonUpgrade->GetButton()->onClick.Add(this, &UpgradePanel::Buy);
    if (_buttonDebug) _buttonDebug->onClick.Add(this, &UpgradePanel::DebugBuy);
    // A lambda, because `SkipConditions` has an optional argument: called without it, each click
    // turns the skipping on or off.
    if (_buttonSkipConditions) _buttonSkipConditions->onClick.Add(this, [this] { SkipConditions(); });
    if (_buttonClaim) _buttonClaim->onClick.Add(this, [this] { onClaimClick(); });
}

void UpgradePanel::OnFrame()
{
    // Seconds that an active panel waits for `SetInfo`. The time is added up only while the panel
    // is unbound: with frames of 0.25 s, the fourth one reaches 1 and switches the object off.
    constexpr float patience = 1;
    if (!_isInit && (_timeStart += Time::Delta()) >= patience) {
        Log::Error(panelIsUnbound, this);
        return Owner().SetActive(false);
    }
    _opening->HideFromBusyCamera();
}

void UpgradePanel::OnDestroyed() { _opening->End(); }

// ---- Binding

void UpgradePanel::SetInfo(IInventory* inventory, const UpgradeRecipe* recipe, std::vector<LevelInfo> levelsInfo,
                           std::function<void()> onUpgrade, std::function<PopupInfo()> popupInfo)
{
    // Both checks stand before the first change, so a refused call leaves the panel as it was,
    // still waiting to be bound.
    if (!inventory) return Log::Error("Инвентарь null.", this);
    if (!recipe || levelsInfo.empty()) return Log::Error("Пустой рецепт.", this);
    // Must not run twice: it adds to `_levelInfoAdd` and destroys the children of the slot
    // containers.
    if (!_isInit) SetUp();

    _recipe = recipe->Copy();
    _levelsInfo = std::move(levelsInfo);
    // A level set before binding had no upper limit, as the number of levels was unknown. With 5
    // levels, an early 7 becomes 5 here.
    TakeLevel(_currentLevel);
    if (onUpgrade) onUpgradeEndAction.Add(this, std::move(onUpgrade));
    onUpgradeEndAction.Add(this, [this] { onUpgradeEvent(); });
    onPopup = std::move(popupInfo);
    _inventory = inventory;

    // No redraw yet: levels and inventory are there, but the face is set up only after the panel
    // is closed.
    SetState(UpgradePanelState::State::Expanded, false);
    InstantHide();
    _face->SetUp();
    // Set before the events below, so that a listener which calls `WhenInit` gets its action run
    // at once and does not wait for an event already being raised.
    _isInit = true;
    // Makes up for a `SetLevel` that came before the levels, when `IsMaxLevel` could only be
    // false. The exchange clears the request, so it is answered once; `replay` lives just as long
    // as the event is raised.
    if (std::exchange(_judgesMaxAtBinding, false) && IsMaxLevel()) {
        const LevelReplay replay;
        onMaxUpgrade();
    }
    onInit();
}

void UpgradePanel::SetUp()
{
    // Added to the authored number, not put in its place: with 0 authored and 1 in the settings,
    // level 0 is shown as 1.
    _levelInfoAdd += _settings.addLevelInfo;
    _opening->SetUp();
    _upgradePanelPopup = UIManager::GetModule<UP_Popup>();

    const bool isHorizontal = _requiredResourcePanel->Slot()->GetSide() == UP_ResourceSlot::Side::Horizontal;
    SetActiveIfAny(_horizontalSlots, isHorizontal);
    SetActiveIfAny(_verticalSlots, !isHorizontal);
    if (const auto& container = isHorizontal ? _horizontalSlots : _verticalSlots)
        _requiredResourcePanel->SetContent(container.Get());
    // Empties both slot containers, the inactive one too. Slots made for prices later would be
    // lost if this ran again.
    for (const auto& container : {_parentLockSlots, _horizontalSlots, _verticalSlots})
        if (container) container->DestroyChildrenNow();
}

void UpgradePanel::WhenInit(const Object* owner, std::function<void()> action)
{
    // For a bound panel the action runs before this function returns, and `owner` is not used.
    if (_isInit)
        action();
    else
        onInit.Add(owner, std::move(action));
}

Ref<UP_Timer> UpgradePanel::Up_Timer() const
{
    // Found once and then kept. If there is none, each call searches again, so a timer added later
    // is still found.
    if (!_up_Timer) _up_Timer = Owner().GetComponentInChildren<UP_Timer>(SceneObject::Search::All);
    return _up_Timer;
}

// ---- Levels

void UpgradePanel::SetLevel(int level, bool isUpgrade, bool isMaxUpgrade)
{
    TakeLevel(level);
    UpdateContent();
    if (isUpgrade) onUpgradeEndAction.RaiseGuarded();
    // The last call before binding decides: `Restore(3)` followed by `SetLevel(2, false, false)`
    // withdraws the request. The next line cannot raise the event as well, because without levels
    // `IsMaxLevel` is false.
    if (!_isInit) _judgesMaxAtBinding = isMaxUpgrade;
    if (isMaxUpgrade && IsMaxLevel()) onMaxUpgrade();
    ReportLevel();
}

// With `noUpLevelOnUpgrade` the saved number goes only to `_resoldLevel`: after `Restore(3)` on a
// fresh panel, level 0 is still on sale, and `LevelToSave` returns 3.
void UpgradePanel::Restore(int level)
{
    _resoldLevel = level;
    SetLevel(_settings.noUpLevelOnUpgrade ? _currentLevel : level, false, true);
}

// Neither redraws nor raises the upgrade events; a caller who wants the new level to be seen must
// call `UpdateContent`.
void UpgradePanel::SetOnlyDataLevel(int level)
{
    TakeLevel(level);
    ReportLevel();
}

// Keeps the level between 0 and the number of levels, where that number itself means that all are
// bought. With 5 levels, -2 becomes 0 and 9 becomes 5. Without levels only the lower limit holds,
// and `SetInfo` applies the upper one.
void UpgradePanel::TakeLevel(int level)
{
    _currentLevel = std::max(level, 0);
    if (IsMaxLevel()) _currentLevel = int(_levelsInfo.size());
}

void UpgradePanel::ReportLevel()
{
    if (auto* const registry = DiNodeExternal::TryGet<UpgradePanelInfos>()) registry->SetData(*this);
}

const LevelInfo* UpgradePanel::CurrentLevelInfo() const { return FindLevel(_currentLevel); }

// Having no levels is normal before binding and gives none silently; a negative level is a
// caller's mistake and is logged.
const LevelInfo* UpgradePanel::FindLevel(int level) const
{
    if (_levelsInfo.empty()) return nullptr;
    if (level >= 0) return &AtLevel(_levelsInfo, level);
    Log::Error("Error: there is no level " + std::to_string(level), this);
    return nullptr;
}

UpgradeRecipe::Info UpgradePanel::GetRecipeInfoCurrentLevel() const
{
    // When all 5 levels are bought, the index 5 becomes 4, the last level. It cannot fall to -1,
    // since `SetInfo` accepts a recipe only together with levels.
    if (_recipe) return AtLevel(_recipe->Slots(), std::min(_currentLevel, int(_levelsInfo.size()) - 1)).info;
    Log::Error(panelIsUnbound, this);
    return {};
}

std::string UpgradePanel::GetLabelName(int level) const
{
    const LevelInfo* const found = FindLevel(level);
    return found ? found->labelName : "";
}

Ref<Sprite> UpgradePanel::GetLevelIcon(int level) const
{
    const LevelInfo* const found = FindLevel(level);
    return found ? found->icon : nullptr;
}

// ---- Prices and conditions

InventoryCollection UpgradePanel::GetRecipeLevelCollection(int level) const
{
    if (!_levelsInfo.empty()) return AtLevel(_levelsInfo, level).recipe.Clone();
    Log::Warning("LevelInfo = null! " + (_recipe ? _recipe->name : "null recipe"), this);
    return {};
}

InventoryCollection UpgradePanel::GetRemainingCollection(int level) const
{
    // Any number below 1 means the current level, so the first level's price cannot be asked for
    // once a later one is on sale. Without an inventory the whole price counts as lacking.
    InventoryCollection price = GetRecipeLevelCollection(level < 1 ? _currentLevel : level);
    return _inventory ? UpgradeRecipe::GetLacking(*_inventory, price) : std::move(price);
}

// Entries with an amount of 0 or less are passed over. A price of 5 and 0 is met by having the 5;
// a price of only 0 gives false, as nothing would be paid.
bool UpgradePanel::HasItems() const
{
    if (!_inventory || _levelsInfo.empty()) return false;
    bool costsAnything = false;
    for (const auto& entry : CurrentLevelInfo()->recipe.GetSlots()) {
        if (entry->amount <= 0) continue;
        if (!_inventory->Has(entry->element, entry->amount)) return false;
        costsAnything = true;
    }
    return costsAnything;
}

void UpgradePanel::AddConditions(int level, std::vector<std::shared_ptr<IUP_Condition>> conditions)
{
    WhenInit(this, [this, level, conditions = std::move(conditions)] {
        // Checked inside the action, because the number of levels is known only after binding.
        // Conditions for a level that does not exist are dropped without `Init`.
        if (level < 0 || level >= int(_levelsInfo.size())) return;
        for (const auto& condition : conditions) {
            condition->Init();
            _levelsInfo[level].conditions.push_back(condition);
        }
    });
}

void UpgradePanel::SkipConditions(std::optional<bool> overrideEnable)
{
    _skipConditions = overrideEnable.value_or(!_skipConditions);
    UpdateContent();
}

// Needs a bound panel, as the level is used without a check. A level without conditions is not
// blocked; after the last level, that level's conditions still count.
bool UpgradePanel::IsBlocked() const
{
    const auto isMet = [](const auto& condition) { return condition->condition(); };
    return !_skipConditions && !std::ranges::all_of(CurrentLevelInfo()->conditions, isMet);
}

bool UpgradePanel::IsEnableGetResource() const
{
    const bool isPaid = IsProcessUpdate();
    // The recipe is tested first, because `GetRecipeInfoCurrentLevel` logs an error without one.
    return _recipe && !isPaid && GetRecipeInfoCurrentLevel().showGetResources;
}

bool UpgradePanel::IsRecipeHasResourceToBuy() const
{
    return !_levelsInfo.empty() && IShop::Get().SellsAnyOf(GetRemainingCollection(0));
}

bool UpgradePanel::OffersWhatHeLacks() const
{
    return IShop::Get().MayOffer(IsEnableGetResource()) && IsRecipeHasResourceToBuy();
}

// ---- Buying

void UpgradePanel::Buy() { _sale->Buy(); }
bool UpgradePanel::IsProcessUpdate() const { return _sale->IsUnderWay(); }

void UpgradePanel::DebugBuy()
{
    _sale->BuyForNothing();
    // The purchase may not have started anything. If it has, and the panel is already collapsed,
    // this puts the bar back to its default status.
    if (IsProcessUpdate() && IsCollapsed()) ShowBar();
}

void UpgradePanel::RunManaully(int overrideTimer, bool needSettingCheck)
{
    StartRoutine(RunByCode(overrideTimer, needSettingCheck));
}

Routine UpgradePanel::RunByCode(int overrideTimer, bool needSettingCheck)
{
    constexpr float pause = 0.1f;
    while (!_isLoad) co_await NextFrame{};
    if (needSettingCheck && !_settings.manaullyRun) co_return;
    if (const Ref timer = Up_Timer()) {
        // A running timer belongs to a level-up under way: its time must not be overridden, nor
        // the button pressed again. The override has to be in place before that press.
        if (timer->processTimer().IsProcess()) co_return;
        timer->OverrideTimer = float(overrideTimer);
    }
    co_await Seconds{pause};
    Show(true);
    ShowBar();
    co_await Seconds{pause};
    _sale->PressButton();
}

void UpgradePanel::CompleteLevel()
{
    if (!_settings.manaullyRun) {
        // Or he would see the card of the next level for a moment.
        _opening->InstantHideIfLeft();
        if (IsCollapsed()) Board().SetLocalScale({});
        // No redraw here, since `_currentLevel` is still the level just paid for. The redraw is
        // left to the callback given to `Bounce`.
        SetState(UpgradePanelState::State::Expanded, false, false);
    }
    Guard(*this, [this] { ShowPopup(); }); // he has paid, whatever the news lack
    _opening->Bounce([this] { UpdateContent(); });

    // Counted under every setting, but never above the number of levels: with 3 levels, 2 becomes
    // 3 and then stays 3.
    _resoldLevel = std::min(_resoldLevel + 1, int(_levelsInfo.size()));
    if (!_settings.noUpLevelOnUpgrade) TakeLevel(_currentLevel + 1);
    // Stands after the rise and before the events, so that listeners meet the new level and a sale
    // that is over.
    _sale->End();
    if (IsMaxLevel()) onMaxUpgrade();
    onUpgradeEndAction.RaiseGuarded();
    onOnlyUpgradeEndAction.RaiseGuarded();
    onNotInstantUpgradeEndAction.RaiseGuarded();
    // Last, so that the registry also gets what the listeners have changed.
    ReportLevel();
}

void UpgradePanel::ShowPopup()
{
    if (!_settings.showPopup || !_upgradePanelPopup || _upgradePanelPopup->IsActive()) return;
    const PopupInfo news = onPopup();
    if (news.title.empty() && news.popupSlots.empty()) return; // most buildings have nothing to tell
    _upgradePanelPopup->Show(news, 0, _settings.popupDelayHide, *_settings.popupSlot);
    Hide();
}

void UpgradePanel::ResetProcess()
{
    _sale->Stop();
    if (const Ref timer = Up_Timer()) timer->processTimer().Cancel();
    // `ChangeState` asks for a redraw itself; the call below serves the panel that was already
    // expanded.
    if (IsCollapsed()) ChangeState();
    UpdateContent();
}

// ---- Opening and closing

SceneObject& UpgradePanel::Board() const { return _requiredResourcePanel->Owner(); }

void UpgradePanel::Show(bool instant) { _opening->Show(instant); }
void UpgradePanel::ShowDelay(float delay) { _opening->ShowDelay(delay); }
void UpgradePanel::Hide() { _opening->Hide(); }
void UpgradePanel::HideCollapsedState() { _opening->HideCollapsedState(); }
void UpgradePanel::InstantHide() { _opening->InstantHide(); }
bool UpgradePanel::IsShow() const { return _opening->IsShow(); }

bool UpgradePanel::IsPopupShown() const
{
    return _settings.showPopup && _upgradePanelPopup && _upgradePanelPopup->IsActive();
}

bool UpgradePanel::IsEnableCollider() const
{
    const auto* const box = GetComponent<BoxCollider>();
    return box && box->IsEnabled();
}

bool UpgradePanel::InBounds(Vector3 point) const
{
    const auto* const box = GetComponent<BoxCollider>();
    if (!box) return false;
    // Measured in the owner's local space, from the centre of the box. With a size of 4 and a
    // centre of 1 on one axis, 2.9 is inside (1.9 < 2) and 3 is outside. Whether the box is
    // enabled is not asked here.
    const Vector3 offset = Owner().ToLocal(point) - box->GetCenter(), reach = box->GetSize() * 0.5f;
    return std::abs(offset.x) < reach.x && std::abs(offset.y) < reach.y && std::abs(offset.z) < reach.z;
}

void UpgradePanel::SetLockActivate(bool state)
{
    _lockActivate = state;
    // Locking closes an open panel; unlocking does not open it again.
    if (state && _isInit) Hide();
}

void UpgradePanel::SetLockState(bool lockState)
{
    _isLocked = lockState;
    if (!lockState) onLockMessgageDisable();
}

// ---- What it shows

UpgradePanelState::State UpgradePanel::State() const { return _face->State(); }

void UpgradePanel::SetState(UpgradePanelState::State state, bool updateContent, bool useAnimation)
{
    // `updateContent` alone is not enough: the face must also return true, and `UpdateContent`
    // still skips a closed panel.
    if (_face->SetState(state, useAnimation) && updateContent) UpdateContent();
}

void UpgradePanel::ChangeState()
{
    SetState(IsCollapsed() ? UpgradePanelState::State::Expanded : UpgradePanelState::State::Collapsed);
}

void UpgradePanel::ShowBar()
{
    SetState(UpgradePanelState::State::Collapsed);
    // Set after the redraw that `SetState` may cause, which could otherwise choose another status.
    _collapsedStatePreset.SetStatus(Status::Default);
}

void UpgradePanel::DisableCollapseStateInfo()
{
    SetState(UpgradePanelState::State::Collapsed);
    _face->HideInfosOfBar();
}

void UpgradePanel::UpdateContent(std::optional<int> overrideLevel, bool instant)
{
    if ((!IsShow() && !instant) || _levelsInfo.empty() || !_inventory) return;
    // Not just for this redraw: the level stays changed afterwards. If the line above returns, the
    // override is dropped.
    if (overrideLevel) TakeLevel(*overrideLevel);
    _face->Refresh();
    onUpdateContent();
}

void UpgradePanel::SetLabelText() { _face->SetLabelText(); }
void UpgradePanel::SetIcon(const Ref<Sprite>& sprite) { _face->SetIcon(sprite); }
std::string UpgradePanel::GetStatusAddLevelText(const StateStatus& status) const
{
    return _face->GetStatusAddLevelText(status);
}
std::string UpgradePanel::GetReplaceLabel(const StateStatus& status) const { return _face->GetReplaceLabel(status); }
