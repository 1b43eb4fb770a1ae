/*
 * Shows and hides the radio window together with its sounds, its filters on the mixer, an
 * analytics event and an ad. The rows are the work of `_viewModel`, which is filled before the
 * window appears. `Show` and `Hide` each stop the mixer's running tweens first, so the latest call
 * decides where the filters end.
 */
#include "crafting/radio/RadioWindow.hpp"
#include "analytics/CustomEventsService.hpp"
#include "config/ads/AdvertisingAdapter.hpp"
#include "config/ads/AdvertisingTags.hpp"
#include "engine/audio/AudioMixer.hpp"
#include "engine/audio/AudioSource.hpp"
#include "ui/UIManager.hpp"

DESCRIBE(RadioWindow)
{
    FIELDS(_view, _viewModel, OpenSound, CloseSound, audioMixer, defaultLowPass, defaultHighPass, LowPass, HighPass);
}

void RadioWindow::ShowWindow(RadioModel model)
{
    _viewModel->Init(std::move(model), _view, *this);
    Show();
}

void RadioWindow::SetTutorialState(bool isEnabled, const std::string& workshopKey)
{
    _viewModel->SetTutorialState(isEnabled, workshopKey);
}

void RadioWindow::HideAndShowWitchDelay(float delay)
{
    // While this is set, `Show` returns at once, whoever calls it. The delayed call therefore
    // clears it just before showing.
    _disableShow = true;
    Hide();
    OpenLater(*this, delay, [this] {
        _disableShow = false;
        Show();
    });
}

void RadioWindow::ReturnToList()
{
    if (const Ref window = UIManager::GetModule<RadioWindow>()) window->_viewModel->OnStationGone();
}

void RadioWindow::Show()
{
    constexpr float distortion = 0.4f, effectsLowPass = 500;
    if (_disableShow) return;
    UIElement::Show();
    CustomEventsService::TrackEvent("open_radio");
    OpenSound->Play();

    Tween::KillAllOf(*audioMixer);
    Filter("MusicLowpass", LowPass);
    Filter("MusicHighPass", HighPass);
    Filter("MusicDistortion", distortion);
    Filter("sfx lowpass", effectsLowPass);
}

void RadioWindow::Hide()
{
    UIElement::Hide();
    AdvertisingAdapter::ShowInterstitialAd(AdvertisingTags::Interstitial_Upgrade);
    CloseSound->Play();

    Tween::KillAllOf(*audioMixer);
    Filter("MusicLowpass", defaultLowPass);
    Filter("MusicHighPass", defaultHighPass);
    // Zero seconds: the distortion goes at once, while the other filters take the default second.
    Filter("MusicDistortion", 0, 0);
    Filter("sfx lowpass", defaultLowPass);
}

/// The change belongs to the mixer: it takes longer than this window lives.
void RadioWindow::Filter(const std::string& parameter, float target, float seconds) const
{
    AudioMixer& mixer = *audioMixer;
    // Starts from the current value, so a change that was cut short goes on without a jump.
    // `parameter` is copied because the caller's string is gone by then.
    Tween::Value(mixer, mixer.GetFloat(parameter), target, seconds,
                 [&mixer, parameter](float value) { mixer.SetFloat(parameter, value); })
        .Ease(Linear)
        .Unscaled();
}
