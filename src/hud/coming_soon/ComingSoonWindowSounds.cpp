/*
 * Reacts to the start and the end of the window's showing, while the described operations sound
 * its buttons. `OnShow` applies the sound filters after `_delayStartSound`, and `OnHide` cancels a
 * start still pending before it restores the defaults. The filters belong to the shared
 * `AudioManager`, so they outlast this component unless they are reset.
 */
#include "sounds/AudioManager.hpp"
#include "sounds/UISounds.hpp"
#include "ui/UIElement.hpp"

/// Muffles the world while its window is shown, and sounds its buttons.
class ComingSoonWindowSounds final : public Component {
public:
    DESCRIBED(ComingSoonWindowSounds);

    void PlayClaimSound()
    {
        UISounds::Instance().PlayClickSound1();
        UISounds::Instance().PlayGemsFlySound();
    }
    void PlayOkButtonSound() { UISounds::Instance().PlayClickSound1(); }

protected:
    void OnEnabled() override
    {
        if (!_window) return;
        _window->onScreenStartShow.Add(this, &ComingSoonWindowSounds::OnShow);
        _window->onScreenEndShow.Add(this, &ComingSoonWindowSounds::OnHide);
    }

    // Mirrors `OnEnabled`, or enabling the component again would subscribe it twice and double the
    // sounds.
    void OnDisabled() override
    {
        if (!_window) return;
        _window->onScreenStartShow.Remove(this, &ComingSoonWindowSounds::OnShow);
        _window->onScreenEndShow.Remove(this, &ComingSoonWindowSounds::OnHide);
    }

private:
    void OnShow()
    {
        // The lambda captures nothing, so filters and opening sound depend only on the shared
        // audio objects. If the window closes before the delay is over, neither happens.
        DelayCall(_delayStartSound, [] {
            if (const Ref audio = AudioManager::Instance()) {
                audio->SetSfxLowpassFilter();
                audio->SetMusicFilter();
            }
            UISounds::Instance().PlayExpeditionScreenInfoComingSoonSound();
        });
    }

    void OnHide()
    {
        StopAllRoutines(); // or the world would be muffled after the window has gone
        if (const Ref audio = AudioManager::Instance()) {
            audio->SetDefaultSfxLowpassFilter();
            audio->SetDefaultMusicLowpassFilter();
            audio->SetDefaultMusicFilter();
        }
        UISounds::Instance().PlayCloseSound();
    }

    Ref<UIElement> _window;
    float _delayStartSound = 0; ///< seconds
};
DESCRIBE(ComingSoonWindowSounds)
{
    FIELDS(_window, _delayStartSound);
    OPERATIONS(PlayClaimSound, PlayOkButtonSound);
}
