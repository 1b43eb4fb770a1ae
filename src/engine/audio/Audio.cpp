/*
 * Feeds the sound device from a mixdown and keeps the effects of the sound groups up to date. SDL
 * calls back on its own thread whenever it needs samples, while groups and effects are set from
 * the engine's side, the effects anew at each draw.
 */
#include "engine/audio/Audio.hpp"
#include "engine/Engine.hpp"
#include "engine/platform/Log.hpp"
#include <SDL.h>

static constexpr int samplesAtOnce = 2048; ///< with half of them, the sound has gaps when other programs are busy

Audio& Audio::Get() { return Engine::Get().Shared<Audio>(); }

Audio::Audio()
{
    Engine::Get().onDraw.Add(this, &Audio::PassOnEffects);
    Engine::Get().onFocus.Add(this, &Audio::OnFocus);
}

Audio::~Audio()
{
    if (!_device) return;
    _mixdown->SetPaused(true);
    // Waits for two buffers' time; at a rate of 48000 this would be 85 milliseconds.
    SDL_Delay(2 * samplesAtOnce * 1000 / Mixdown::rate); // it must still be asked for the end of the sound
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void Audio::OpenDevice()
{
    if (SDL_WasInit(SDL_INIT_AUDIO)) SDL_QuitSubSystem(SDL_INIT_AUDIO); // it holds on to a sound server that has ended
    SDL_AudioSpec wanted{};
    wanted.freq = Mixdown::rate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = samplesAtOnce;
    wanted.userdata = this;
    wanted.callback = [](void* audio, Uint8* bytes, int size) {
        // `size` counts bytes: 2048 pairs of 4-byte floats come as 16384.
        const std::span output(reinterpret_cast<Stereo*>(bytes), std::size_t(size) / sizeof(Stereo));
        static_cast<Audio*>(audio)->_mixdown->Mix(output);
    };
    const bool isReady = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0;
    _device = isReady ? SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0) : 0;
    // After a failure, `OnFocus` tries again the next time the game gains focus.
    _needsDevice = !_device;
    if (!_device) return Log::Warning(std::string("No sound: ") + SDL_GetError());
    // Must come before the device is unpaused, because the callback uses the mixdown without a
    // check. SDL opens devices paused. A mixdown that exists is kept, along with its groups.
    MakeMixdown();
    SDL_PauseAudioDevice(_device, 0);
}

Mixdown& Audio::MakeMixdown() { return _mixdown ? *_mixdown : _mixdown.emplace(); }

/// While the game has no focus no frames run, and its sounds wait, too.
void Audio::OnFocus(bool hasFocus)
{
    if (hasFocus && _needsDevice) OpenDevice();
    if (_mixdown) _mixdown->SetPaused(!hasFocus || _needsDevice);
}

// Returns 0 for no group, otherwise the place in `_groups` plus 1. Parents are entered first: a
// new group with a new parent gets 2 if the list was empty, and the parent 1.
int Audio::GetGroup(AudioGroup* group)
{
    if (!group) return 0;
    const auto known = std::ranges::find(_groups, group);
    if (known != _groups.end()) return int(known - _groups.begin()) + 1;
    const int parent = GetGroup(group->parent.Get());
    _groups.push_back(group);
    // Groups must be added here in the order of `_groups`, since `PassOnEffects` works out their
    // numbers from that order.
    const int number = _mixdown->AddGroup(parent);
    PassOnEffects();
    return number;
}

void Audio::PassOnEffects()
{
    static constexpr float silence = -80; ///< decibels
    for (std::size_t i = 0; i < _groups.size(); ++i) {
        const AudioGroup& group = *_groups[i];
        const float decibels = group.volume.value;
        // Decibels become a factor: 0 gives 1, and -20 gives 0.1. From -80 down it is exactly 0
        // instead of a tiny rest.
        _mixdown->SetEffects(int(i) + 1, {.volume = decibels > silence ? std::pow(10.0f, decibels / 20) : 0,
                                          .lowPass = group.lowPass.value,
                                          .highPass = group.highPass.value,
                                          .distortion = group.distortion.value});
    }
}
