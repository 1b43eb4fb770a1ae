#pragma once
#include "engine/audio/AudioGroup.hpp"
#include "engine/audio/Mixdown.hpp"
#include <optional>

class AudioListener;

/// Brings all sounds to the player. Until `OpenDevice` or `MakeMixdown` is called, sounds only keep track of their
/// time, and no samples are made.
class Audio final : public Object {
public:
    static Audio& Get();
    Audio();
    ~Audio() override;
    std::string DebugName() const override { return "Audio"; }

    /// Starts playing through the sound card. Without a sound card, this is logged, and the game goes on in silence.
    void OpenDevice();
    /// Starts mixing all sounds. The sound card, or a test, gets them by calling `Mix` on the result.
    Mixdown& MakeMixdown();
    /// None before `OpenDevice` or `MakeMixdown`, and when `OpenDevice` has found no sound card.
    Mixdown* GetMixdown() { return _mixdown ? &*_mixdown : nullptr; }
    /// Number of a group in the mixdown.
    int GetGroup(AudioGroup* group);

    Ref<AudioListener> listener; ///< the one that was switched on last

private:
    void PassOnEffects();
    void OnFocus(bool hasFocus);

    std::optional<Mixdown> _mixdown;
    std::vector<Ref<AudioGroup>> _groups; ///< groups that were added to the mixdown, where the first one has number 1
    unsigned _device = 0;
};
