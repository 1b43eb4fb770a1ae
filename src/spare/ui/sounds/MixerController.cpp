/*
 * Slides the mixer's lowpass value to a new one, a step each frame.
 */
#include "spare/ui/sounds/MixerController.hpp"
#include "engine/audio/AudioMixer.hpp"
#include "engine/math/Interpolation.hpp"
#include "engine/time/Time.hpp"

DESCRIBE(MixerController) { FIELDS(audioMixer); }

void MixerController::SetMusicLowpass(float value, float duration)
{
    StartRoutine(ChangeMusicLowpassOverTime(value, duration));
}

Routine MixerController::ChangeMusicLowpassOverTime(float value, float duration)
{
    static constexpr std::string_view parameter = "MusicLowpass";
    const float start = audioMixer->GetFloat(parameter);
    for (float elapsed = 0; elapsed < duration;) {
        elapsed += Time::Delta();
        // From 1000 to 500 in 1 second, 0.25 seconds give 875.
        audioMixer->SetFloat(parameter, Lerp(start, value, Clamp01(elapsed / duration)));
        co_await NextFrame{};
    }
    // With a duration of zero the loop is skipped, and this line alone makes the change.
    audioMixer->SetFloat(parameter, value);
}
