#pragma once
#include "engine/audio/AudioGroup.hpp"
#include "engine/audio/Mixdown.hpp"
#include <optional>

class AudioListener;

/// The way out for all sounds. As long as nobody hears them they only keep their time, and none is made.
class Audio final : public Object {
public:
    static Audio& Get();
    Audio();
    ~Audio() override;
    std::string DebugName() const override { return "Audio"; }

    /// From now on the sound card plays. Without one the log tells it, and the game goes on in silence.
    void OpenDevice();
    /// From now on whoever calls `Mix` on the result hears everything: a test, or the sound card.
    Mixdown& MakeMixdown();
    /// None as long as nobody hears anything.
    Mixdown* GetMixdown() { return _mixdown ? &*_mixdown : nullptr; }
    /// Number of a group in the mixdown.
    int GetGroup(AudioGroup* group);

    Ref<AudioListener> listener; ///< the one that was switched on last

private:
    void PassOnEffects();
    void OnFocus(bool hasFocus);

    std::optional<Mixdown> _mixdown;
    std::vector<Ref<AudioGroup>> _groups; ///< of the mixdown, from number 1 on
    unsigned _device = 0;
};
