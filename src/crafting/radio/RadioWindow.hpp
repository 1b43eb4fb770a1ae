#pragma once
#include "crafting/radio/RadioViewModel.hpp"
#include "ui/UIElement.hpp"

class AudioMixer;
class AudioSource;

/// Lists the places to craft at. When the player chooses one, its window opens on top of the list. While the list is
/// open, the music sounds as if it came from an old radio.
class RadioWindow final : public UIElement {
public:
    DESCRIBED(RadioWindow);

    void ShowWindow(RadioModel model);
    /// Lets a hand point at the place with this key, or takes the hand away.
    void SetTutorialState(bool isEnabled, const std::string& workshopKey);
    /// Moves the window out of view for `delay` unscaled seconds.
    void HideAndShowWitchDelay(float delay);

    /// Call this when the window of a place has closed by itself. Shows the list again if the window was opened from
    /// there.
    static void ReturnToList();

    void Show() override;
    void Hide() override;

private:
    void Filter(const std::string& parameter, float target, float seconds = 1) const;

    RadioView _view;
    Ref<RadioViewModel> _viewModel;
    Ref<AudioSource> OpenSound, CloseSound;
    Ref<AudioMixer> audioMixer;
    float defaultLowPass = 22000, defaultHighPass = 10, LowPass = 2400, HighPass = 2000; ///< Hz

    bool _disableShow = false;
};
