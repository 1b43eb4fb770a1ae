#pragma once
#include "engine/object/Component.hpp"
#include "sounds/AudioDatabase.hpp"

class AudioMixer;
class AudioSource;

/// Plays music and sounds by the keys of the asset "AudioDatabase", and keeps the player's switches for both. Lives as
/// long as the game. Unknown keys are silent.
class AudioHandler final : public Component {
public:
    DESCRIBED(AudioHandler);
    static constexpr int order = -100;
    /// A separate source for sounds that must be stopped again, such as loops.
    struct Channel {
        std::string channelName;
        Ref<AudioSource> channelSource;
        DESCRIBED(Channel);
    };

    static AudioHandler& GetInstance();

    // The player's switches. A change is heard at once; `SaveAudioSettings` keeps it for the next start.
    static bool MusicOn();
    static void SetMusicOn(bool value);
    static bool SoundsOn();
    static void SetSoundsOn(bool value);
    /// Raised when the player's switch silences a volume of the mixer. Passes the name of that volume.
    static inline Event<const std::string&> OnMuted;
    void LoadAudioSettings();
    static void SaveAudioSettings();

    // Single sounds. `channel`: index in `channels`.
    static void PlayClip(const std::string& clipKey);
    static void PlayClip(const std::string& clipKey, float volume, float pitch);
    static void PlayClip(const std::string& clipKey, float volume, float pitch, int channel);
    static void PlayClip(const std::string& clipKey, float volume, Vector3 position);
    static void PlayClip(AudioClip* clip, float volume, Vector3 position);
    /// The sound fades evenly from `minDistance` to `maxDistance`, in metres.
    static void PlayClip(AudioClip* clip, float volume, Vector3 position, float minDistance, float maxDistance);
    /// The sound fades evenly from `distance.x` to `distance.y`, in metres.
    static void PlayClip(AudioClip* clip, float volume, Vector3 position, Vector2 distance);

    // Music, loops and repeated sounds
    static void LoadMusic(const std::string& musicKey);
    static void PauseMusic();
    static void ContinueMusic();
    /// Returns the loop's channel, to stop the loop later; none while sounds are off.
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
    static Ref<AudioHandler> Instance(); ///< none before the first call of `GetInstance`
    AudioClip* Find(Clips AudioDatabase::* kind, const std::string& key) const;
    void SetVolumes(std::initializer_list<std::string> parameters, bool isOn) const;
    Routine RepeatClip(std::string clipKey, float delay);
    void StopSources();
    void PauseSources();
    void ResumeSources();

    // Authored
    std::vector<Channel> channels;
    bool defaultSoundOnState = true, defaultMusicOnState = true; ///< used until the player has made his own choice
    Ref<AudioMixer> master;
    Ref<AudioSource> musicSource, soundSource;

    Ref<AudioDatabase> audioDatabase;
    RoutineId rapidVar = 0;
    std::vector<Ref<AudioSource>> _paused; ///< these fell silent when the game was paused, and go on after the pause
};
