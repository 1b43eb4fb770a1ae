/*
 * Moves the mixer's parameters over time, with one current fade for each parameter. Most setters
 * choose a parameter, a target and a duration and pass them to `FadeTo`; `EnableMixer` and
 * `ResetMusicFilter` wait first, and `SetMixerGroupVolume` writes directly. `AudioHandler` sets
 * some of the same volumes at once, so its `OnMuted` event ends a fade that would work against the
 * player's switch. Scene loads bring volumes and filters back to their defaults, apart from the
 * music filter of the world map.
 */
#include "sounds/AudioManager.hpp"
#include "engine/audio/AudioMixer.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/object/Live.hpp"
#include "sounds/AudioHandler.hpp"

DESCRIBE(AudioManager)
{
    FIELDS(audioMixer, groupName, switchParameter, defaultLowPass, defaultHighPass, LowPass, HighPass);
    OPERATIONS(SetMusicVolumeLow, SetMusicDefaultVolume, SetAmbianceVolumeLow, SetAmbianceDefaultVolume,
               SetSFXLowVolume, SetDefaultSFXVolume, SetMasterVolumeLow, SetDefaultMasterVolume, EnableMixer,
               SetMixerGroupVolume, SetMusicFilter, SetDefaultMusicFilter, SetMusicLowpassFilter,
               SetDefaultMusicLowpassFilter, ResetMusicFilter, SetSfxLowpassFilter, SetDefaultSfxLowpassFilter,
               SetAmbientLowPassLow, SetAmbientLowPassDefault);
}

static const std::string masterVolume = "master volume", musicVolume = "music volume", sfxVolume = "sfx volume",
                         ambientVolume = "ambient volume", musicLowPass = "MusicLowpass",
                         musicHighPass = "MusicHighPass", musicDistortion = "MusicDistortion",
                         sfxLowPass = "sfx lowpass", ambientLowPass = "AmbientLowPass";
static constexpr float silentVolume = -80, fullVolume = 0; // decibels

// ---- Life

Ref<AudioManager> AudioManager::Instance() { return Live<AudioManager>(); }

void AudioManager::OnWake()
{
    // A second manager goes before it subscribes, so a scene load is handled once.
    if (Instance()) return Owner().DestroyNow();
    Live<AudioManager>() = this;
    Scenes::Keep(Owner());
    Scenes::OnLoaded().Add(this, &AudioManager::OnSceneLoaded);
    AudioHandler::OnMuted.Add(this, &AudioManager::StopFade);
}

void AudioManager::OnFirstFrame()
{
    if (AudioHandler::SoundsOn())
        for (const std::string& volume : {sfxVolume, ambientVolume}) audioMixer->SetFloat(volume, fullVolume);
    audioMixer->SetFloat(musicLowPass, defaultLowPass);
    audioMixer->SetFloat(musicHighPass, defaultHighPass);
    audioMixer->SetFloat(sfxLowPass, defaultLowPass);
    audioMixer->SetFloat(musicDistortion, 0);
}

void AudioManager::OnSceneLoaded(std::string name)
{
    // A camera flight that ended with its scene has left these low.
    if (audioMixer->GetFloat(musicVolume) < fullVolume) SetMusicDefaultVolume();
    // Also true at -80, when the player has switched the sounds off, but the function then does
    // nothing.
    if (audioMixer->GetFloat(ambientVolume) < fullVolume) SetAmbianceDefaultVolume();
    // A radio that was open has left the sounds muffled, or is still at it.
    Tween::KillAllOf(*audioMixer);
    // The volume fades begun above outlast `KillAllOf`, as they belong to this manager and not to
    // the mixer.
    audioMixer->SetFloat(musicDistortion, 0);
    SetDefaultSfxLowpassFilter();

    const bool isMap = name == "3D Expedition World Map";
    if (isMap) SetMusicFilter();
    // The map keeps the filter it has just been given; the steps below would end it.
    if (isMap || name == "Preload") return;
    ResetMusicFilter();
    SetDefaultSFXVolume();
    if (audioMixer->GetFloat(masterVolume) < fullVolume) SetDefaultMasterVolume();
}

// ---- Fades

/// The latest one counts, however long those before it would still run.
Tween AudioManager::FadeTo(const std::string& parameter, float target, float seconds)
{
    StopFade(parameter);
    const auto set = [this, parameter](float value) { audioMixer->SetFloat(parameter, value); };
    // Starts from the mixer's present value, so a reversal makes no jump: if the music is being
    // lowered from 0 to -10 in 1 s and is restored after 0.5 s, it rises from -5.
    return _fades[parameter] = Tween::Value(*this, audioMixer->GetFloat(parameter), target, seconds, set).Ease(Linear);
}

void AudioManager::StopFade(const std::string& parameter) { _fades[parameter].Kill(); }

// ---- Volumes

void AudioManager::SetMusicVolumeLow()
{
    // Music that is switched off stands at -80, so a fade to -10 would make it audible.
    if (AudioHandler::MusicOn()) FadeTo(musicVolume, -10, 1);
}
void AudioManager::SetMusicDefaultVolume()
{
    if (AudioHandler::MusicOn()) FadeTo(musicVolume, fullVolume, 2);
}
void AudioManager::SetAmbianceVolumeLow()
{
    if (AudioHandler::SoundsOn()) FadeTo(ambientVolume, silentVolume, 0.5f);
}
void AudioManager::SetAmbianceDefaultVolume()
{
    if (AudioHandler::SoundsOn()) FadeTo(ambientVolume, fullVolume, 2);
}
// Needs no look at the switch: a fade to silence cannot make muted sounds heard.
void AudioManager::SetSFXLowVolume() { FadeTo(sfxVolume, silentVolume, 1); }
void AudioManager::SetDefaultSFXVolume()
{
    if (AudioHandler::SoundsOn()) FadeTo(sfxVolume, fullVolume, 1);
}

void AudioManager::SetMasterVolumeLow() { FadeTo(masterVolume, silentVolume, 2); }
void AudioManager::SetDefaultMasterVolume() { FadeTo(masterVolume, fullVolume, 1); }
void AudioManager::EnableMixer()
{
    // The returned tween is the stored fade, so `OutQuad` replaces the linear ease that `FadeTo`
    // has set.
    Tween::Call(*this, 1, [this] { FadeTo(masterVolume, fullVolume, 1).Ease(OutQuad); }).Unscaled();
}

void AudioManager::SetMixerGroupVolume(float volume) { audioMixer->SetFloat(groupName + switchParameter, volume); }

// ---- Filters

void AudioManager::SetMusicFilter()
{
    // With the initial values, what remains is roughly the band from 650 to 1000 Hz.
    FadeTo(musicLowPass, LowPass, 1);
    FadeTo(musicHighPass, HighPass, 1);
}

void AudioManager::SetDefaultMusicFilter()
{
    FadeTo(musicLowPass, defaultLowPass, 1);
    FadeTo(musicHighPass, defaultHighPass, 1);
}

void AudioManager::SetMusicLowpassFilter()
{
    // Stored in the field, so `SetMusicFilter` and `SetSfxLowpassFilter` aim at this frequency too
    // from now on.
    LowPass = 500;
    FadeTo(musicLowPass, LowPass, 1);
}

void AudioManager::SetDefaultMusicLowpassFilter()
{
    LowPass = defaultLowPass;
    FadeTo(musicLowPass, LowPass, 2);
}

void AudioManager::ResetMusicFilter()
{
    // These values are written back after the wait, so the fade to the defaults starts from them
    // whatever has happened in between. With 1000 and 650 Hz now, both filters are fully open
    // after about 3 s.
    const float low = audioMixer->GetFloat(musicLowPass), high = audioMixer->GetFloat(musicHighPass);
    Tween::Call(*this, 2, [this, low, high] {
        audioMixer->SetFloat(musicLowPass, low);
        audioMixer->SetFloat(musicHighPass, high);
        SetDefaultMusicFilter();
    }).Unscaled();
}

void AudioManager::SetSfxLowpassFilter() { FadeTo(sfxLowPass, LowPass, 1); }
void AudioManager::SetDefaultSfxLowpassFilter() { FadeTo(sfxLowPass, defaultLowPass, 1); }
void AudioManager::SetAmbientLowPassLow() { FadeTo(ambientLowPass, 2000, 1); }
// People hear up to about 20000 Hz, so at 22000 the filter takes away nothing audible.
void AudioManager::SetAmbientLowPassDefault() { FadeTo(ambientLowPass, 22000, 1); }
