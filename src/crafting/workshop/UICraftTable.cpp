/*
 * Runs the workshop window's opening and closing, and presents the workshop as a row in the list
 * of stations. `Init` sets up the parts once and ends by raising `OnUpdate`, which `InitRadioSlot`
 * has already subscribed to. `_isShow` makes repeated calls of `Open` or `Hide` harmless, while
 * `_disableShow` holds back openings during a temporary hide. The state of recipes and crafts
 * flows into `_radioSlotModel`, whose button events lead back to `Open` and `Hide`.
 */
#include "crafting/workshop/UICraftTable.hpp"
#include "analytics/CustomEventsService.hpp"
#include "config/ads/AdvertisingAdapter.hpp"
#include "config/ads/AdvertisingTags.hpp"
#include "crafting/radio/RadioWindow.hpp"
#include "crafting/shared/Craft.hpp"
#include "crafting/shared/CraftViews.hpp"
#include "crafting/shared/ShopObjectsService.hpp"
#include "crafting/workshop/window/UICraftTableRecipeSlot.hpp"
#include "crafting/workshop/window/UICraftTableSlot.hpp"
#include "crafting/workshop/window/UICraftTableToggle.hpp"
#include "crafting/workshop/window/UIPopupUnlockRecipe.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/canvas/controls/ScrollView.hpp"
#include "items/elements/CommonItem.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "sounds/AudioManager.hpp"
#include "ui/UIManager.hpp"
#include "upgrades/UpgradePanelInfos.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"
#include "upgrades/timer/ProcessTimer.hpp"
#include "upgrades/timer/UpgradeRecipeTimerConfig.hpp"
#include <algorithm>

DESCRIBE(UICraftTable)
{
    FIELDS(_slots, _recipeSlots, _maxCraftCount, _upgradeTimerConfig, _radioSlotModel);
    FIELDS(_slotsContent, _slotTemplate, _sizeSlot, _scrollRect, _toggleGroup, _toggles);
    FIELDS(_mainPanel, _maxCraftText, _closeButton, _backButton, _blackoutFade, _radioImage, _uiPopupUnlockRecipe,
           _closeSound, _openSound, _radioCloseSound, _clickSlotSound, _toggleSelectSound);
    OPERATIONS(UnlockAll, HideAndShowWitchDelay);
}

void UICraftTable::Init()
{
    if (std::exchange(_isInit, true)) return;
    InitRadioSlot();
    InitRecipeSlots();
    InitList();
    CheckIdenticalPlacements();
    OnUpdate();
}

// ---- Showing and hiding

void UICraftTable::Open(bool isFromRadio)
{
    constexpr float bounceTime = 0.3f, scaleAfterRadio = 0.9f, slideTime = 0.25f;
    if (_isShow || _disableShow) return;
    _isShow = true;
    Owner().SetActive(true);
    _closeButton->SetInteractive(true);
    FadeBackdrop(true);
    // This must follow `FadeBackdrop`, which switches the backdrop on; when opened from the list,
    // it is switched off again here.
    DisableRadioObjects(isFromRadio);
    _uiPopupUnlockRecipe->Hide();
    UpdateShowNewMarkerSlots();
    onShow();

    _radioImage->SetActive(isFromRadio);
    if (_openSound) _openSound->Play();
    if (const Ref audio = AudioManager::Instance()) audio->SetSFXLowVolume();

    UpdateMaxCraftCountText();
    SelectAll();
    // Crafts with less than a second left are not counted as a video offer.
    for (const auto& slot : _recipeSlots)
        if (const ProcessTimer& timer = slot->Timer(); timer.IsProcess() && timer.RemainingTime() >= 1)
            CraftViews::TrackVideoOffer(timer.AdPlacementKey);
    Tween::Call(*this, slideTime, [this] { _scrollRect->SetHorizontal(false); }).Unscaled();
    UpdateCraftOrder();

    PlayBounceAnimation(true, *_mainPanel, bounceTime, {}, isFromRadio ? scaleAfterRadio : 0);
    // Listeners run after the crafts have been put in order, but before `UIElement::Show`.
    onShowEnd();
    UIElement::Show();
}

void UICraftTable::Hide()
{
    if (!std::exchange(_isShow, false)) return;
    _scrollRect->SetHorizontal(true);
    _closeButton->SetInteractive(false);
    UpdateShowNewMarkerSlots();

    (_radioCloseSound && _radioImage->IsActive() ? _radioCloseSound : _closeSound)->Play();
    if (const Ref audio = AudioManager::Instance()) audio->SetDefaultSFXVolume();
    FadeBackdrop(false);
    PlayBounceAnimation(false, *_mainPanel);
    // During a temporary hide the list is hidden as well, so it must not be brought back here.
    if (!_disableShow) RadioWindow::ReturnToList();

    AdvertisingAdapter::ShowInterstitialAd(AdvertisingTags::Interstitial_Upgrade);
    UpdateEnablePointAnimation();
    onHide();
    UIElement::Hide();
}

void UICraftTable::FadeBackdrop(bool isShow) const
{
    constexpr float showTime = 0.3f, hideTime = 0.1f;
    if (!_blackoutFade) return;
    Image& backdrop = *_blackoutFade;
    // A fade-out still running would switch the backdrop off at its end, even if the window had
    // been opened again meanwhile.
    Tween::KillAllOf(backdrop);
    if (isShow) {
        backdrop.Owner().SetActive(true);
        Tween::Alpha(backdrop, 1, showTime).Ease(OutBack).Unscaled();
    } else {
        // The object stays active until the fade has ended, or the fade could not be seen.
        Tween::Alpha(backdrop, 0, hideTime).Ease(Linear).Unscaled().OnComplete([&backdrop] {
            backdrop.Owner().SetActive(false);
        });
    }
}

void UICraftTable::HideAndShowWitchDelay(float delay)
{
    const Ref radio = UIManager::GetModule<RadioWindow>();
    if (radio) radio->HideAndShowWitchDelay(delay);
    // Set before `Hide`, which reads it to decide about returning to the list. Until the delay is
    // over, it also makes `Open` return at once.
    _disableShow = true;
    Hide();

    OpenLater(*this, delay, [this, withRadio = radio != nullptr] {
        // Cleared first, as `Open` would otherwise do nothing.
        _disableShow = false;
        Open(withRadio);
    });
}

UIPopupUnlockRecipe& UICraftTable::Popup() const { return *_uiPopupUnlockRecipe; }

// ---- Its row in the list of all stations

void UICraftTable::InitRadioSlot()
{
    _radioSlotModel.ShowButtonAction.Add(this, [this] {
        Open(/*isFromRadio*/ true);
        CustomEventsService::TrackEvent("open_radio_shop", "workshop");
    });
    _radioSlotModel.CloseButtonAction.Add(this, &UICraftTable::Hide);
    OnUpdate.Add(this, &UICraftTable::UpdateEnablePointAnimation);
    // Without the registry the workshop is simply not added to the list, and the window still
    // works.
    if (auto* const registry = DiNodeExternal::TryGet<ShopObjectsService>()) registry->AddShopObject(*this);
}

/// While the list of stations is open, its backdrop is enough, and another button leads back there.
void UICraftTable::DisableRadioObjects(bool disable)
{
    _closeButton->Owner().SetActive(!disable);
    _backButton->SetActive(disable);
    if (_blackoutFade) _blackoutFade->Owner().SetActive(!disable);
}

RadioSlotModel& UICraftTable::GetRadioSlotModel()
{
    // The model is refreshed at each request, so the caller gets the current unlock state and
    // markers.
    _radioSlotModel.IsUnlock = IsUnlock();
    _radioSlotModel.WorkshopKey = KeyName();
    UpdateEnablePointAnimation();
    return _radioSlotModel;
}

void UICraftTable::UpdateEnablePointAnimation()
{
    // A recipe stops counting as new with its first craft: marked and unlocked with `countCraft` 0
    // it lights the row, with 1 it doesn't.
    const auto isNew = [](const auto& slot) { return slot->showNewMarker && slot->isUnlock && slot->countCraft == 0; };
    _radioSlotModel.HasProduct = CountCompleteCraft() > 0;
    _radioSlotModel.EnablePointAnimation = _radioSlotModel.HasProduct || std::ranges::any_of(_slots, isNew);
}

bool UICraftTable::IsUnlock()
{
    const auto* const panels = DiNodeExternal::TryGet<UpgradePanelInfos>();
    // Having crafted here is enough, even if the panel data is absent or shows level 0.
    return (panels && panels->GetData(UPEnumType::Workshop).level > 0) ||
           std::ranges::any_of(_slots, [](const auto& slot) { return slot->countCraft > 0; });
}

ShopObjectCollection UICraftTable::Collection() const
{
    ShopObjectCollection products;
    // Locked recipes are listed too, with their flag false. A product that is no `CommonItem`
    // gives a null pointer, because the cast is on a pointer and doesn't throw.
    for (const auto& slot : _slots)
        products.Collection.push_back({slot->isUnlock, dynamic_cast<CommonItem*>(&Craft(*slot->recipe).Product())});
    return products;
}
