/*
 * Opens and closes the travel popup. `Show` stores what it was asked for, quiets the surroundings,
 * fills in the content and then listens for energy changes; `Hide` undoes this, and `_isShow`
 * keeps the two in pairs. The panel and its backdrop move by tweens, and the closing ones switch
 * their objects off at the end, so each move first kills the one before.
 */
#include "expeditions/windows/UIExpeditionPopup.hpp"
#include "engine/audio/AudioClip.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/canvas/controls/Slider.hpp"
#include "expeditions/map/ExpeditionMap3d.hpp"
#include "expeditions/map/indicators/UIOffscreenIndicatorScreen.hpp"
#include "expeditions/progress/ExpeditionData.hpp"
#include "expeditions/progress/ExpeditionEnergy.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/scenes/SceneLoadUtility.hpp"
#include "shop/videos/RewardVipButtonStateController.hpp"
#include "shop/window/OfferMood.hpp"
#include "sounds/AudioManager.hpp"
#include "sounds/UISounds.hpp"
#include "ui/UIManager.hpp"
#include "ui/loading/AsyncLoadScene.hpp"
#include "ui/widgets/UIResourceSlots.hpp"

DESCRIBE(UIExpeditionPopup)
{
    FIELDS(_energy, _resourceSlots, _mainPanel, _tutorial, _fade, _back, _goalGroup, _goalComplete, _goalNotComplete,
           _progressBar, _icon, _slider, _targetText, _questsCompleteText, _sliderText, _expeditionLevel, _label,
           _resourceText, _requiredEnergyText, _energyRVText);
    FIELDS(_enterButton, _enterFreeButton, _completeButton, _leaveButton, _leaveEarlyButton, _closeButton, _stayButton,
           _getEnergyButton, _completeContent, _titleDefaultPos, _titleCompletePos, _AppearSound, _enterGridSettings,
           _exitGridSettings);
    OPERATIONS(Leave, InstantLeave, LeaveHome, RestoreEnergy_Click, RestoreEnergyForGems_Click);
}

void UIExpeditionPopup::OnWake()
{
    constexpr float delay = 1; // seconds in which he sees the energy go
    // Taken before any tween shrinks the panel, since each opening grows it back to this scale.
    _mainPanelStartScale = _mainPanel->GetLocalScale();
    _enterButton->onClick.Add(this, [this] { Land(/*spendEnergy*/ true, delay); });
    _enterFreeButton->onClick.Add(this, [this] { Land(/*spendEnergy*/ false, delay); });
}

void UIExpeditionPopup::Show(const std::string& sceneName, TypeScreen type, ExpeditionData& data)
{
    // The trip is asked first, so `_isShow` stays false when nothing opens, and a later `Hide` has
    // nothing to undo.
    if (_trip.HasBegun() || std::exchange(_isShow, true)) return;
    _sceneName = sceneName;
    _typeScreen = type;
    _data = &data;

    OfferMood::LiftCounters(true);
    ShowMapAround(false);
    Require<AudioSource>().PlayOneShot(_AppearSound.Get());
    if (const Ref audio = AudioManager::Instance()) {
        audio->SetMusicFilter();
        audio->SetSFXLowVolume();
    }
    PanelAnimation(true);
    Fade(true);

    UpdatePlace();
    UpdateGoal();
    UpdateText();
    UpdateSlots();
    UpdateButtons();
    // Follows `UpdateButtons`, because the offer is read from the energy button.
    _offer.UpdateState(*_getEnergyButton);
    _energy->OnChangeEnergy.Add(this, &UIExpeditionPopup::UpdateButtons);
}

void UIExpeditionPopup::Hide()
{
    if (std::exchange(_isShow, false)) {
        const Ref audio = AudioManager::Instance();
        // On the map the sound stays low, because `UIExpedition::Show` has lowered it for the
        // whole scene.
        if (audio && SceneLoadUtility::GetSceneName() != AsyncLoadScene::MapScene) {
            audio->SetDefaultMusicFilter();
            audio->SetDefaultSFXVolume();
        }
        UISounds::Instance().PlayCloseSound();
        ShowMapAround(true);
        Fade(false);
        PanelAnimation(false);
        _energy->OnChangeEnergy.Remove(this, &UIExpeditionPopup::UpdateButtons);
        _offer.Close();
    }
    // Raised even if the popup was closed already, so listeners must bear repeated calls.
    onScreenClose();
}

// ---- Energy

void UIExpeditionPopup::RestoreEnergy_Click()
{
    _energy->RestoreRV();
    // Comes before `UpdateState`, which may replace the offer just used with `HasEnergy`; then
    // nothing would be reported.
    _offer.ReportUse();
    UpdateButtons();
    _offer.UpdateState(*_getEnergyButton);
}

void UIExpeditionPopup::RestoreEnergyForGems_Click()
{
    _energy->RestoreGems();
    UpdateButtons();
}

// ---- Its moves

void UIExpeditionPopup::ShowMapAround(bool isShown)
{
    // The flag is inverted for the map, which is told to fade its locations, while the indicators
    // are told to be visible. Either may be missing and is then skipped.
    if (auto* map = DiNodeExternal::TryGet<ExpeditionMap3d>()) map->FadeLocations(!isShown);
    if (const Ref indicators = UIManager::GetModule<UIOffscreenIndicatorScreen>()) indicators->SetVisible(isShown);
}

void UIExpeditionPopup::PanelAnimation(bool enable)
{
    FindParts();
    canvas->SetInteractive(enable);
    // If the popup reopens within 0.15 seconds, the closing tween would otherwise still switch the
    // panel off.
    Tween::KillAllOf(*_mainPanel);
    if (!enable) {
        Tween::Scale(*_mainPanel, 0, 0.15f).From(1).Ease(Linear).OnComplete([panel = _mainPanel] {
            panel->SetActive(false);
        });
        return;
    }
    _mainPanel->SetActive(true);
    Tween::Scale(*_mainPanel, _mainPanelStartScale, 0.25f).From(0).Ease(OutBack);
}

void UIExpeditionPopup::Fade(bool isFade)
{
    Tween::KillAllOf(*_fade);
    Tween fade = Tween::Alpha(*_fade, isFade ? 1 : 0, 0.1f);
    if (isFade) return _fade->Owner().SetActive(true);
    // The counters stay lifted until the backdrop has faded. If the popup reopens within these 0.1
    // seconds, the tween is killed and they stay up.
    fade.OnComplete([backdrop = _fade] {
        OfferMood::LiftCounters(false);
        backdrop->Owner().SetActive(false);
    });
}
