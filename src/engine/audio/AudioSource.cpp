#include "engine/audio/AudioSource.hpp"
#include "engine/Engine.hpp"
#include "engine/audio/Audio.hpp"
#include "engine/audio/AudioClip.hpp"
#include "engine/audio/AudioListener.hpp"
#include "engine/time/Time.hpp"

namespace {
struct AudioSourceStarts {
    std::uint64_t frame = 0;
    std::vector<std::pair<const AudioClip*, float>> sounds; ///< that began in it, with their loudness
};
}

DESCRIBE(AudioSource)
{
    FIELDS(clip, group, isLooping, playsWhenEnabled, volume, pitch, spatialBlend, rolloff, minDistance, maxDistance);
    OPERATIONS(Play, Pause, Stop);
}

void AudioSource::OnEnabled()
{
    if (playsWhenEnabled) Play();
}

bool AudioSource::Prepare() const { return !clip || !Audio::Get().GetMixdown() || clip->GetSamples(); }

void AudioSource::Play()
{
    Sound* const main = GetMain();
    const bool isAnother = main && main->clip != clip;
    if (std::exchange(_isPaused, false) && !_sounds.empty() && !isAnother) return;
    if (main) {
        if (main->volumeScale > 0) // begun in this very frame, it would mute its own new start
            std::erase_if(Engine::Get().Shared<AudioSourceStarts>().sounds,
                          [main](const auto& begun) { return main->clip == begun.first; });
        Silence(*main);
        _sounds.erase(_sounds.begin() + (main - _sounds.data()));
    }
    if (clip) Start({.clip = clip, .isSingle = false, .time = std::exchange(_start, 0.0f)});
}

void AudioSource::PlayAlongWith(const AudioSource& other)
{
    const Sound* const leader = other.GetMain();
    if (!clip || !leader) return;
    const bool isMixed = Audio::Get().GetMixdown();
    if (isMixed && (!clip->GetSamples() || !leader->voice)) return;
    Stop();
    Start({.clip = clip, .isSingle = false, .time = other.GetTime(), .leader = &other});
}

void AudioSource::PlayOneShot(AudioClip* sound, float volumeScale)
{
    if (sound) Start({.clip = sound, .isSingle = true, .volumeScale = volumeScale});
}

void AudioSource::PlayAt(Vector3 position, AudioClip* sound, float volume)
{
    if (!sound) return;
    SceneObject& object = SceneObject::Create("One shot audio");
    object.SetPosition(position);
    auto& source = object.AddComponent<AudioSource>();
    source.clip = sound;
    source.spatialBlend = 1;
    source.volume = volume;
    source.PlayAndEnd();
}

void AudioSource::PlayAndEnd()
{
    _endsObject = true;
    Play();
}

void AudioSource::Pause()
{
    _isPaused = true;
    for (Sound& sound : _sounds) Silence(sound);
}

void AudioSource::Stop()
{
    Pause();
    _sounds.clear();
    _isPaused = false;
}

bool AudioSource::IsPlaying() const { return !_isPaused && !_sounds.empty(); }

const AudioSource::Sound* AudioSource::GetMain() const
{
    const auto main = std::ranges::find(_sounds, false, &Sound::isSingle);
    return main == _sounds.end() ? nullptr : &*main;
}

double AudioSource::GetTime() const
{
    const Sound* main = GetMain();
    if (!main) return _start;
    return main->voice ? main->voice->GetTime() : main->time; // the mixer's clock is not quite the game's
}

void AudioSource::SetTime(float seconds)
{
    Sound* main = GetMain();
    if (!main) {
        _start = seconds;
        return;
    }
    main->time = seconds;
    Silence(*main);
}

// ---- What sounds

/// Equal sounds that begin together would add up to one that is far too loud.
static bool RepeatsSoundOfThisFrame(const AudioClip& sound, float loudness)
{
    auto& starts = Engine::Get().Shared<AudioSourceStarts>();
    if (std::exchange(starts.frame, Time::Frame()) != Time::Frame()) starts.sounds.clear();
    constexpr float muchLouder = 2; // a far one must not silence a near one
    for (const auto& [begun, itsLoudness] : starts.sounds)
        if (begun == &sound && loudness <= itsLoudness * muchLouder) return true;
    starts.sounds.emplace_back(&sound, loudness);
    return false;
}

void AudioSource::Start(Sound sound)
{
    if (!IsLive()) return;
    if (!isLooping && RepeatsSoundOfThisFrame(*sound.clip, GetLoudness())) sound.volumeScale = 0;
    sound.pitch = std::max(pitch, 0.0f);
    sound.firstFrame = Time::Frame();
    Sing(sound);
    _sounds.push_back(sound);
}

void AudioSource::OnFrame()
{
    if (_isPaused) return;
    std::erase_if(_sounds, [&](Sound& sound) {
        if (!sound.isSingle) sound.pitch = std::max(pitch, 0.0f);
        const float passed = sound.voice ? Time::RealDelta() : Time::UnscaledDelta();
        sound.time += passed * sound.pitch; // until it is heard, it keeps to the picture
        const bool goesRound = isLooping && !sound.isSingle;
        if (goesRound) sound.time = std::fmod(sound.time, double(sound.clip->length));
        const bool isOver = sound.time >= sound.clip->length;
        if (isOver && sound.voice) sound.voice->LetGo();
        if (!isOver) Sing(sound);
        return isOver;
    });
    if (_endsObject && _sounds.empty()) Owner().Destroy();
}

/// Lets it be heard as it should be now.
void AudioSource::Sing(Sound& sound) const
{
    Audio& audio = Audio::Get();
    if (!audio.GetMixdown()) return;
    const Stereo loudness = GetLoudness(audio.listener.Get());
    const Stereo scaled{loudness.left * sound.volumeScale, loudness.right * sound.volumeScale};
    const bool goesRound = isLooping && !sound.isSingle;
    if (goesRound && scaled.left + scaled.right == 0) return Silence(sound); // others need its voice
    if (sound.voice) return sound.voice->Set(scaled, sound.pitch);

    static constexpr double mayBeLate = 0.2; ///< seconds that it may need to be made, without losing its beginning
    if (const Sound* const leader = sound.leader ? sound.leader->GetMain() : nullptr) {
        if (!leader->voice) return; // it begins a moment later, and this one would be off the beat
        sound.time = leader->voice->GetTime();
    }
    const double start = !goesRound && sound.time < mayBeLate ? 0 : sound.time;
    const auto samples = sound.clip->GetSamples();
    // The next frame may be as long, as when a scene wakes and is then drawn: the sound would run ahead of the picture.
    const bool waitsForPicture = sound.firstFrame == Time::Frame() && Time::RealDelta() > Clock::longestFrame;
    if (!samples || waitsForPicture) return;
    sound.voice = audio.GetMixdown()->Play(samples, start, goesRound, audio.GetGroup(group.Get()), scaled, sound.pitch);
}

void AudioSource::Silence(Sound& sound)
{
    if (!sound.voice) return;
    sound.voice->Stop();
    sound.voice->LetGo();
    sound.voice = nullptr;
}

float AudioSource::GetLoudness() const
{
    const Stereo heard = GetLoudness(Audio::Get().listener.Get());
    return (heard.left + heard.right) / 2;
}

Stereo AudioSource::GetLoudness(const AudioListener* listener) const
{
    if (!listener || spatialBlend == 0) return {volume, volume};
    const Vector3 way = Owner().GetPosition() - listener->Owner().GetPosition();
    const float distance = way.Length();
    const float fullUpTo = std::min(minDistance, maxDistance);
    float share = distance < maxDistance ? 1 - InverseLerp(fullUpTo, maxDistance, distance) : 0;
    if (rolloff == Rolloff::Logarithmic && distance > fullUpTo) share *= fullUpTo / distance;

    static constexpr float widest = 0.7f; ///< a sound from the side reaches the other ear, too
    const float side = Dot(way.Normalized(), listener->Owner().Right()) * widest * spatialBlend *
                       (distance < fullUpTo ? distance / fullUpTo : 1);
    const float loudness = volume * Lerp(1, share, spatialBlend);
    return {loudness * std::sqrt(1 - side), loudness * std::sqrt(1 + side)};
}
