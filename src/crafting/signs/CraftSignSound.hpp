#pragma once
#include "crafting/signs/CraftSign.hpp"

class AudioSource;

/// The noise of work, and the chime when something is ready. Either may be missing.
class CraftSignSound : public Component {
public:
    DESCRIBED(CraftSignSound);

protected:
    /// The chime only sounds while `sign` is shown at its full size.
    void Play(CraftSign::State state, const SceneObject& sign) const;
    void StartProgress() const;

private:
    Ref<AudioSource> _progressSound, _completeSound;
};

class UICraftTableProcessSound final : public CraftSignSound {
public:
    DESCRIBED(UICraftTableProcessSound);

    void PlaySound(CraftSign::State state) const { Play(state, Owner()); }
};
