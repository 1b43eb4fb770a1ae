#pragma once
#include "engine/audio/Mixdown.hpp"
#include "engine/object/Component.hpp"

class AudioClip;
class AudioGroup;
class AudioListener;

/// Plays sounds at its object's place. They stop when the source ends or is switched off.
class AudioSource final : public Component {
public:
    DESCRIBED(AudioSource);
    Ref<AudioClip> clip;   ///< the sound that `Play` starts
    Ref<AudioGroup> group; ///< none = no group's settings apply
    bool isLooping = false;
    bool playsWhenEnabled = false;
    float volume = 1; ///< 0 to 1
    /// Factor for both pitch and speed; below 0 it counts as 0. A sound of `PlayOneShot` keeps the one it began with.
    float pitch = 1;
    float spatialBlend = 0; ///< 0 = equally loud everywhere, 1 = depends on where the listener is
    enum class Rolloff { Logarithmic, Linear };
    Rolloff rolloff = Rolloff::Logarithmic;
    float minDistance = 3;  ///< metres up to which it is at full volume
    float maxDistance = 30; ///< metres from which on it is silent

    /// Has `clip` made, so that it begins as soon as it is played. Returns whether it would do so by now.
    bool Prepare() const;
    /// Plays `clip` from the start, or goes on where it was paused, unless `clip` is another one by now.
    void Play();
    /// Plays `clip`, and ends the source's object when that is over.
    void PlayAndEnd();
    /// Plays nothing but `clip`, from the place that the other source's clip has come to. Both stay together, also
    /// after this one was out of earshot. Does nothing while one of them is still being made.
    void PlayAlongWith(const AudioSource& other);
    void Pause();
    /// Ends `clip` and all sounds of `PlayOneShot`.
    void Stop();
    /// Plays a sound once, together with the sounds that this source is still playing.
    void PlayOneShot(AudioClip* sound, float volumeScale = 1);
    /// Whether `clip` or any sound of `PlayOneShot` is playing.
    bool IsPlaying() const;
    float GetLoudness() const; ///< share of a sound's volume that reaches the listener, 0 to 1
    double GetTime() const;    ///< seconds from the start of `clip` to the place that is playing
    void SetTime(float seconds);

    /// Makes an object at this position that plays the sound once and then ends.
    static void PlayAt(Vector3 position, AudioClip* sound, float volume = 1);

protected:
    void OnEnabled() override;
    void OnFrame() override;
    void OnDisabled() override { Stop(); }

private:
    struct Sound {
        Ref<AudioClip> clip;
        bool isSingle;
        float volumeScale = 1;
        float pitch = 1;
        double time = 0;                         ///< seconds from the clip's start
        std::uint64_t firstFrame = 0;            ///< in which it was started
        Ref<const AudioSource> leader = nullptr; ///< plays what this one plays along with; may be none
        Mixdown::Voice* voice = nullptr;
    };
    void Start(Sound sound);
    void Sing(Sound& sound) const;
    static void Silence(Sound& sound);
    Stereo GetLoudness(const AudioListener* listener) const;
    const Sound* GetMain() const; ///< returns the sound that `Play` has started; none once it has ended
    Sound* GetMain() { return const_cast<Sound*>(std::as_const(*this).GetMain()); }

    std::vector<Sound> _sounds;
    bool _isPaused = false;
    bool _endsObject = false; ///< when no sound is left
    float _start = 0;         ///< where in the clip the next `Play` begins, in seconds
};
ENUM_NAMES(AudioSource::Rolloff, Logarithmic, Linear)
