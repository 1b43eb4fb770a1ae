#pragma once
#include "engine/object/Component.hpp"
#include "sounds/AudioDatabase.hpp"

class AudioMixer;
class AudioSource;

/// Plays music and short sounds by the keys of the asset "AudioDatabase", and keeps the player's two switches. Made
/// from its template at first use, it lives as long as the game. While a switch is off, its operations do nothing; so
/// do unknown keys.
class AudioHandler final : public Component {
public:
    DESCRIBED(AudioHandler);
    static constexpr int order = -100;
    /// A source of its own for sounds that are stopped again, such as loops.
    struct Channel {
        std::string channelName;
        Ref<AudioSource> channelSource;
        DESCRIBED(Channel);
    };

    static AudioHandler& GetInstance();

    // The switches. They are heard at once and outlast the game after `SaveAudioSettings`.
    static bool MusicOn();
    static void SetMusicOn(bool value);
    static bool SoundsOn();
    static void SetSoundsOn(bool value);
    /// A parameter of the mixer has just fallen silent, because its switch is off.
    static inline Event<const std::string&> OnMuted;
    void LoadAudioSettings();
    static void SaveAudioSettings();

    // Single sounds. `channel`: index in `channels`.
    static void PlayClip(const std::string& clipKey);
    static void PlayClip(const std::string& clipKey, float volume, float pitch);
    static void PlayClip(const std::string& clipKey, float volume, float pitch, int channel);
    static void PlayClip(const std::string& clipKey, float volume, Vector3 position);
    static void PlayClip(AudioClip* clip, float volume, Vector3 position);
    /// The sound grows quieter evenly between the distances, in metres.
    static void PlayClip(AudioClip* clip, float volume, Vector3 position, float minDistance, float maxDistance);
    /// The sound grows quieter evenly, too; x is the least, y the greatest distance.
    static void PlayClip(AudioClip* clip, float volume, Vector3 position, Vector2 distance);

    // Longer ones
    static void LoadMusic(const std::string& musicKey);
    static void PauseMusic();
    static void ContinueMusic();
    /// Gives the channel on which the loop plays, so that it can be stopped; none while sounds are off.
    static const Channel* PlayClipLoop(const std::string& clipKey, int channel);
    /// Plays a clip again and again, until it is stopped or another one begins.
    static void PlayRapid(const std::string& clipKey, float delay);
    static void StopRapidPlay();

protected:
    void OnWake() override;
    void OnFirstFrame() override;

private:
    using Clips = EngineSerializedDictionary<std::string, Ref<AudioClip>>;
    struct Switches;
    static AudioHandler* Instance(); ///< none until somebody has needed it
    AudioClip* Find(Clips AudioDatabase::*kind, const std::string& key) const;
    void SetVolumes(std::initializer_list<std::string> parameters, bool isOn) const;
    Routine RepeatClip(std::string clipKey, float delay);
    void StopSources();
    void PauseSources();
    void ResumeSources();

    // Authored
    std::vector<Channel> channels;
    bool defaultSoundOnState = true, defaultMusicOnState = true; ///< as long as nothing is saved
    Ref<AudioMixer> master;
    Ref<AudioSource> musicSource, soundSource;

    Ref<AudioDatabase> audioDatabase;
    RoutineId rapidVar = 0;
    std::vector<Ref<AudioSource>> _paused; ///< those that the pause of the session has stopped
};
