#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"
#include <unordered_map>

class AudioMixer;

/// Changes the parameters of the mixer over time: it lowers the music during a camera flight, muffles the world behind
/// some windows, and restores everything when a scene begins. There is one for the whole game. What the player has
/// switched off (see `AudioHandler`) stays silent.
class AudioManager final : public Component {
public:
    DESCRIBED(AudioManager);
    static constexpr int order = -100000;
    static Ref<AudioManager> Instance();

    // Volumes
    void SetMusicVolumeLow();
    void SetMusicDefaultVolume();
    void SetAmbianceVolumeLow();
    void SetAmbianceDefaultVolume();
    void SetSFXLowVolume();
    void SetDefaultSFXVolume();
    void SetMasterVolumeLow();
    void SetDefaultMasterVolume();
    void EnableMixer();
    /// Sets a parameter of the mixer, without a fade. The parameter's name is `groupName` followed by
    /// `switchParameter`. `volume`: decibels.
    void SetMixerGroupVolume(float volume);

    // Filters
    void SetMusicFilter();
    void SetDefaultMusicFilter();
    void SetMusicLowpassFilter();
    void SetDefaultMusicLowpassFilter();
    void ResetMusicFilter(); ///< waits 2 s, then ends the filter
    void SetSfxLowpassFilter();
    void SetDefaultSfxLowpassFilter();
    void SetAmbientLowPassLow();
    void SetAmbientLowPassDefault();

protected:
    void OnWake() override;
    void OnFirstFrame() override;

private:
    void OnSceneLoaded(std::string name);
    Tween FadeTo(const std::string& parameter, float target, float seconds);
    void StopFade(const std::string& parameter);

    Ref<AudioMixer> audioMixer;
    std::string groupName, switchParameter;
    // Hz
    float defaultLowPass = 22000, defaultHighPass = 10;
    /// Muffled sound loses everything above this frequency. The two functions for the music's lowpass filter change it.
    float LowPass = 1000;
    float HighPass = 650;

    std::unordered_map<std::string, Tween> _fades; ///< the latest fade of each parameter
};
