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

    /// Starts playing through the sound card. Without a sound card, this is logged, and the game goes on in silence. It
    /// tries again when the player comes back to the window.
    void OpenDevice();
    /// A sound card or the system's sound server is gone. When the player comes back to the window, the sound card is
    /// opened anew.
    void LoseDevice() { _needsDevice = true; }
    /// Starts mixing all sounds. The sound card, or a test, gets them by calling `Mix` on the result.
    Mixdown& MakeMixdown();
    /// None until `OpenDevice` has found a sound card, or `MakeMixdown` is called.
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
    bool _needsDevice = false; ///< as there was none, or it may be gone
};
