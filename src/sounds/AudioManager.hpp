#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"
#include <unordered_map>

class AudioMixer;

/// Moves the parameters of the mixer over time: music steps back for a camera flight, a window muffles the world, and
/// each scene begins with everything restored. One lives as long as the game. What belongs to a switch of the player
/// (see `AudioHandler`) stays silent while that is off.
class AudioManager final : public Component {
public:
    DESCRIBED(AudioManager);
    static constexpr int order = -100000;
    static AudioManager* Instance();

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
    /// Sets the parameter `groupName` + `switchParameter` at once. `volume`: decibels.
    void SetMixerGroupVolume(float volume);

    // Filters
    void SetMusicFilter();
    void SetDefaultMusicFilter();
    void SetMusicLowpassFilter();
    void SetDefaultMusicLowpassFilter();
    void ResetMusicFilter(); ///< after 2 s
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
    float LowPass = 1000; ///< of muffled sound; `SetMusicLowpassFilter` and its counterpart change it
    float HighPass = 650;

    std::unordered_map<std::string, Tween> _fades; ///< the latest of each parameter
};
