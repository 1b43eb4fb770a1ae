/*
 * Sends music and sounds to audio sources and applies the player's switches to the mixer. Calls
 * that play something new go through `GetInstance`, which creates the handler on demand; the
 * switches, `PauseMusic`, `ContinueMusic` and `StopRapidPlay` use `Instance` and do not create
 * one. A key is looked up in the database, and its clip goes to the shared source, a channel or a
 * place in the world. A scene change stops the music and the channels, and a pause remembers which
 * of them were playing.
 */
#include "sounds/AudioHandler.hpp"
#include "engine/audio/AudioMixer.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/data/Templates.hpp"
#include "engine/object/Live.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/user/User.hpp"
#include "save/user/UserSession.hpp"

DESCRIBE(AudioHandler::Channel) { FIELDS(channelName, channelSource); }
DESCRIBE(AudioHandler) { FIELDS(channels, defaultSoundOnState, defaultMusicOnState, master, musicSource, soundSource); }

// ---- The one of the game

Ref<AudioHandler> AudioHandler::Instance() { return Live<AudioHandler>(); }

// Copying the template has to run `OnWake`, which registers the copy, before the last line reads
// the registered handler.
AudioHandler& AudioHandler::GetInstance()
{
    if (!Instance()) Engine::Get().ActiveScene().Adopt(Templates::Copy("Audio Handler"));
    return *Live<AudioHandler>();
}

void AudioHandler::OnWake()
{
    if (Instance()) return;
    Live<AudioHandler>() = this;
    Scenes::Keep(Owner());
    audioDatabase = Assets::Find<AudioDatabase>("AudioDatabase");
}

void AudioHandler::OnFirstFrame()
{
    if (Instance() != this) return;
    LoadAudioSettings();
    Scenes::OnLoaded().Add(this, &AudioHandler::StopSources);
    User::GetSession().onGamePaused.Add(this, &AudioHandler::PauseSources);
    User::GetSession().onGameResume.Add(this, &AudioHandler::ResumeSources);
}

// ---- Switches

struct AudioHandler::Switches {
    // Held by the engine and not by the handler, so the switches can be read and set before a
    // handler exists.
    bool music = true, sounds = true;
    static Switches& Get() { return Engine::Get().Shared<Switches>(); }
};

bool AudioHandler::MusicOn() { return Switches::Get().music; }
bool AudioHandler::SoundsOn() { return Switches::Get().sounds; }

void AudioHandler::SetMusicOn(bool value)
{
    Switches::Get().music = value;
    const Ref handler = Instance();
    if (!handler) return;
    handler->SetVolumes({"music volume"}, value);
    if (value && !handler->musicSource->IsPlaying()) handler->musicSource->Play();
    if (!value) handler->musicSource->Stop();
}

void AudioHandler::SetSoundsOn(bool value)
{
    Switches::Get().sounds = value;
    if (const Ref handler = Instance()) handler->SetVolumes({"sfx volume", "ui volume", "ambient volume"}, value);
}

void AudioHandler::SetVolumes(std::initializer_list<std::string> parameters, bool isOn) const
{
    constexpr float full = 0, silent = -80; // decibels
    for (const std::string& parameter : parameters) {
        master->SetFloat(parameter, isOn ? full : silent);
        // `AudioManager` ends its fade of this volume here; the fade would otherwise raise the
        // volume again in its next step.
        if (!isOn) OnMuted(parameter);
    }
}

void AudioHandler::LoadAudioSettings()
{
    SetMusicOn(SaveServicePrefs::GetInt("music", defaultMusicOnState) == 1);
    SetSoundsOn(SaveServicePrefs::GetInt("sounds", defaultSoundOnState) == 1);
}

void AudioHandler::SaveAudioSettings()
{
    SaveServicePrefs::SetInt("music", MusicOn());
    SaveServicePrefs::SetInt("sounds", SoundsOn());
}

// ---- Single sounds

AudioClip* AudioHandler::Find(Clips AudioDatabase::* kind, const std::string& key) const
{
    // `kind` picks the dictionary, `music` or `clips`, so one lookup serves both. An unknown key
    // gives null.
    const Ref<AudioClip>* clip = ((*audioDatabase).*kind).Find(key);
    return clip ? clip->Get() : nullptr;
}

static void PlayAudioClip(AudioSource& source, AudioClip* clip, float volume, float pitch)
{
    if (!clip || !AudioHandler::SoundsOn()) return;
    // The pitch stays on the source after the sound, which is why the short `PlayClip` passes 1
    // and does not leave it alone.
    source.pitch = pitch;
    source.PlayOneShot(clip, volume);
}

void AudioHandler::PlayClip(const std::string& clipKey) { PlayClip(clipKey, 1, 1); }

void AudioHandler::PlayClip(const std::string& clipKey, float volume, float pitch)
{
    const AudioHandler& handler = GetInstance();
    PlayAudioClip(*handler.soundSource, handler.Find(&AudioDatabase::clips, clipKey), volume, pitch);
}

void AudioHandler::PlayClip(const std::string& clipKey, float volume, float pitch, int channel)
{
    const AudioHandler& handler = GetInstance();
    // `at` throws for an index outside `channels`, even while sounds are off, because the
    // arguments are evaluated first.
    PlayAudioClip(*handler.channels.at(channel).channelSource, handler.Find(&AudioDatabase::clips, clipKey), volume,
                  pitch);
}

void AudioHandler::PlayClip(const std::string& clipKey, float volume, Vector3 position)
{
    PlayClip(GetInstance().Find(&AudioDatabase::clips, clipKey), volume, position);
}

void AudioHandler::PlayClip(AudioClip* clip, float volume, Vector3 position)
{
    // Called for its effect alone: the handler exists from now on, and loads the saved switches in
    // its first frame.
    GetInstance();
    if (SoundsOn()) AudioSource::PlayAt(position, clip, volume);
}

void AudioHandler::PlayClip(AudioClip* clip, float volume, Vector3 position, Vector2 distance)
{
    PlayClip(clip, volume, position, distance.x, distance.y);
}

void AudioHandler::PlayClip(AudioClip* clip, float volume, Vector3 position, float minDistance, float maxDistance)
{
    GetInstance();
    if (!clip || !SoundsOn()) return;
    SceneObject& object = SceneObject::Create("one shot audio");
    object.SetPosition(position);
    auto& source = object.AddComponent<AudioSource>();
    source.clip = clip;
    source.volume = volume;
    source.spatialBlend = 1;
    // With the distances 5 and 25, a listener 15 m away hears half the volume: (25 - 15) / (25 -
    // 5).
    source.rolloff = AudioSource::Rolloff::Linear;
    source.minDistance = minDistance;
    source.maxDistance = maxDistance;
    source.PlayAndEnd();
}

// ---- Music and loops

void AudioHandler::LoadMusic(const std::string& musicKey)
{
    const AudioHandler& handler = GetInstance();
    AudioClip* const clip = handler.Find(&AudioDatabase::music, musicKey);
    // An unknown key leaves the current music as it is.
    if (!clip || !MusicOn()) return;
    handler.musicSource->clip = clip;
    handler.musicSource->Play();
}

void AudioHandler::PauseMusic()
{
    if (const Ref handler = Instance(); handler && handler->musicSource->IsPlaying()) handler->musicSource->Pause();
}

void AudioHandler::ContinueMusic()
{
    if (const Ref handler = Instance(); handler && MusicOn() && !handler->musicSource->IsPlaying())
        handler->musicSource->Play();
}

const AudioHandler::Channel* AudioHandler::PlayClipLoop(const std::string& clipKey, int channel)
{
    const AudioHandler& handler = GetInstance();
    if (!SoundsOn()) return nullptr;
    const Channel& played = handler.channels.at(channel);
    // For an unknown key the channel keeps its old clip and is still returned.
    if (AudioClip* const clip = handler.Find(&AudioDatabase::clips, clipKey)) {
        played.channelSource->clip = clip;
        played.channelSource->Play();
    }
    return &played;
}

void AudioHandler::PlayRapid(const std::string& clipKey, float delay)
{
    AudioHandler& handler = GetInstance();
    // `rapidVar` holds the id of one routine, so the old one must be stopped before its id is
    // overwritten.
    StopRapidPlay();
    handler.rapidVar = handler.StartRoutine(handler.RepeatClip(clipKey, delay));
}

void AudioHandler::StopRapidPlay()
{
    if (const Ref handler = Instance()) handler->StopRoutine(handler->rapidVar);
}

// The key is taken by value, because the routine outlives the caller's string.
Routine AudioHandler::RepeatClip(std::string clipKey, float delay)
{
    for (;;) {
        PlayClip(clipKey);
        co_await Seconds{delay};
    }
}

// ---- Scene changes and pauses

void AudioHandler::StopSources()
{
    // Without this, a resume after the scene change would bring back sounds of the scene before.
    _paused.clear();
    musicSource->Stop();
    for (const Channel& channel : channels) channel.channelSource->Stop();
}

void AudioHandler::PauseSources()
{
    std::vector<Ref<AudioSource>> sources{musicSource};
    for (const Channel& channel : channels) sources.push_back(channel.channelSource);
    for (const Ref<AudioSource>& source : sources) {
        // Sources that were silent before the pause are left out, so the resume does not start
        // them.
        if (!source->IsPlaying()) continue;
        source->Pause();
        _paused.push_back(source);
    }
}

void AudioHandler::ResumeSources()
{
    // The list is emptied as it is taken. A source that already plays again is not restarted, and
    // music that was switched off during the pause stays silent.
    for (const Ref<AudioSource>& source : std::exchange(_paused, {}))
        if (!source->IsPlaying() && (source != musicSource || MusicOn())) source->Play();
}
