/*
 * Shows and hides a station's window, either by itself or on top of the list of all stations.
 * Showing with data prepares the look and the tabs first, then makes the window visible and raises
 * onShow for its parts. A delayed hide takes the window away and shows it again with the same
 * data; meanwhile _disableShow blocks other attempts to show it.
 */
#include "crafting/stations/window/UICraftStationPopup.hpp"
#include "config/ads/AdvertisingAdapter.hpp"
#include "config/ads/AdvertisingTags.hpp"
#include "crafting/radio/RadioWindow.hpp"
#include "crafting/radio/UICraftTableButton.hpp"
#include "crafting/stations/CraftStationInstanceData.hpp"
#include "crafting/stations/CraftStationVisualConfig.hpp"
#include "crafting/stations/window/UICraftStationRecipePopup.hpp"
#include "crafting/stations/window/UICraftStationToggleHandler.hpp"
#include "crafting/stations/window/UICraftStationUpdateVisual.hpp"
#include "engine/audio/AudioSource.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "ui/UIElementLoader.hpp"
#include "ui/UIManager.hpp"

DESCRIBE(UICraftStationPopup)
{
    FIELDS(_uiCraftStationUpdateVisual, _uiCraftStationToggleHandler, _radioImage, _openAudio, _closeAudio,
           _radioCloseAudio, _disableObjectsFromRadio);
    OPERATIONS(HideAndShowWitchDelay);
}

// ---- Showing

void UICraftStationPopup::OverrideShowAnimation(std::optional<float> seconds, std::optional<float> fromScale)
{
    // A value that is not given leaves the current setting as it is.
    showDuration = seconds.value_or(showDuration);
    showScaleFromValue = fromScale.value_or(showScaleFromValue);
}

void UICraftStationPopup::Show(CraftStationInstanceData& data, bool enableRadioImage)
{
    // Returning before _data is set keeps the station for which the delayed show is waiting.
    if (_disableShow) return;
    _data = &data;
    _radioImage->SetActive(enableRadioImage);

    const CraftStationVisualConfig& look = data.Config().GetVisualConfig();
    if (_uiCraftStationUpdateVisual) _uiCraftStationUpdateVisual->SetConfig(look);
    // The look and tabs must be ready before onShow, at which the window's parts build themselves.
    if (_uiCraftStationToggleHandler) _uiCraftStationToggleHandler->Init(look.orderToggles);
    Show();
    onShow(data);
}

void UICraftStationPopup::Show()
{
    if (_disableShow) return;
    if (auto* const loader = DiNodeExternal::TryGet<UIElementLoader>()) loader->Unload<UICraftStationRecipePopup>();
    UIElement::Show();
    // Each showing turns these objects on again, so a caller that wants them off must do so
    // afterwards.
    SetDisableObjects(true);
    _openAudio->Play();
}

void UICraftStationPopup::SetDisableObjects(bool enable)
{
    for (const Ref<SceneObject>& object : _disableObjectsFromRadio) object->SetActive(enable);
}

// ---- Hiding

void UICraftStationPopup::Hide()
{
    UIElement::Hide();
    (_radioCloseAudio && _radioImage->IsActive() ? _radioCloseAudio : _closeAudio)->Play();
    // During a delayed hide the window is coming back, so the player is not sent to the list.
    if (!_disableShow) RadioWindow::ReturnToList();
    AdvertisingAdapter::ShowInterstitialAd(AdvertisingTags::Interstitial_Upgrade);
}

void UICraftStationPopup::HideAndUnload()
{
    UIElement::HideAndUnload();
    _closeAudio->Play();
}

void UICraftStationPopup::HideAndShowWitchDelay(float delay)
{
    // A second call during the delay does nothing, and so cannot schedule a second return.
    if (!_data || _disableShow) return;
    const Ref radio = UIManager::GetModule<RadioWindow>();
    if (radio) radio->HideAndShowWitchDelay(delay);

    // The button is given back also when another window has taken the place of this one meanwhile.
    if (auto* const button = DiNodeExternal::TryGet<UICraftTableButton>()) {
        button->SetInteractableButton(false);
        Tween::Call(*button, delay, [button] { button->SetInteractableButton(true); }).Unscaled();
    }
    // This must be set before Hide, which reads it to decide about returning to the list.
    _disableShow = true;
    Hide();

    OpenLater(*this, delay, [this, withRadio = radio != nullptr] {
        // The flag is cleared first, since Show would otherwise return at once and the window
        // would stay hidden.
        _disableShow = false;
        Show(*_data, withRadio);
        SetDisableObjects(!withRadio);
    });
}
