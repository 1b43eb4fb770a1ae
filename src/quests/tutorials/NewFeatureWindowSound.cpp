/*
 * Plays the opening and closing sounds of the announcement window and switches the effects'
 * low-pass filter with them. It hears the window's events only while enabled. Opening starts a
 * delayed routine, and closing cancels that before it restores the filter.
 */
#include "quests/tutorials/NewFeatureView.hpp"
#include "quests/tutorials/NewFeatureWindow.hpp"
#include "sounds/AudioManager.hpp"
#include "sounds/UISounds.hpp"

/// The sounds of a `NewFeatureWindow`. The world is muffled while that is open.
class NewFeatureWindowSound final : public Component {
public:
    DESCRIBED(NewFeatureWindowSound);

protected:
    void OnEnabled() override
    {
        if (!_newFeatureWindow) return;
        _newFeatureWindow->onShow.Add(this, &NewFeatureWindowSound::PlayShowSound);
        _newFeatureWindow->onHide.Add(this, &NewFeatureWindowSound::PlayHideSound);
    }

    void OnDisabled() override
    {
        if (!_newFeatureWindow) return;
        _newFeatureWindow->onShow.Remove(this, &NewFeatureWindowSound::PlayShowSound);
        _newFeatureWindow->onHide.Remove(this, &NewFeatureWindowSound::PlayHideSound);
    }

private:
    void PlayShowSound()
    {
        // A window shown again during the wait starts the wait anew, so the sound is not played
        // twice.
        StopAllRoutines();
        DelayCall(_delayStartSound, [this] {
            if (const Ref mixer = AudioManager::Instance()) mixer->SetSfxLowpassFilter();
            // Counted when the delay is over, from the card as it then is; any number but 4 takes
            // the second sound.
            if (newFeatureView->GetSlotCount() == 4)
                UISounds::Instance().PlayExpeditionScreenInfo4Sound();
            else
                UISounds::Instance().PlayExpeditionScreenInfo3Sound();
        });
    }

    void PlayHideSound()
    {
        StopAllRoutines(); // or a window that is closed early would muffle the world for good
        if (const Ref mixer = AudioManager::Instance()) mixer->SetDefaultSfxLowpassFilter();
        UISounds::Instance().PlayCloseSound();
    }

    // Also holds back the muffling, as both wait in one routine.
    float _delayStartSound = 0.78f; ///< seconds
    Ref<NewFeatureWindow> _newFeatureWindow;
    Ref<NewFeatureView> newFeatureView;
};

DESCRIBE(NewFeatureWindowSound) { FIELDS(_delayStartSound, _newFeatureWindow, newFeatureView); }
