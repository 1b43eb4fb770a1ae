/*
 * Plays one sound for each animated step, on an object created for that sound. It listens only
 * while enabled, and only to `onUpLevelNotInstance`, so instant steps stay silent.
 */
#include "buildings/work_places/BuildingAnimations.hpp"
#include "engine/audio/AudioClip.hpp"
#include "engine/audio/AudioGroup.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/platform/Log.hpp"

/// Lets the steps of the `BuildingAnimations` beside it be heard.
class BuildingAnimationsSound final : public Component {
public:
    DESCRIBED(BuildingAnimationsSound);
    static constexpr const char* SoundObjectName = "Repair Sound";

protected:
    void OnEnabled() override
    {
        Require<BuildingAnimations>().onUpLevelNotInstance.Add(this, &BuildingAnimationsSound::Play);
    }
    void OnDisabled() override
    {
        Require<BuildingAnimations>().onUpLevelNotInstance.Remove(this, &BuildingAnimationsSound::Play);
    }

private:
    void Play(int step)
    {
        // An empty list ends here too, as step 0 is not below a size of 0.
        if (step >= int(_clipLevels.size()))
            return Log::Warning("BuildingAnimationsSound: No Repair clips assigned.", this);
        if (!_audioMixerGroup) return Log::Error("BuildingAnimationsSound: AudioMixerGroup is not assigned!", this);
        // An empty entry keeps its step silent without a message, unlike the two checks above.
        if (!_clipLevels[std::size_t(step)]) return;
        // Each sound has its own source, so a later step does not replace the clip of one that is
        // still playing.
        auto& source = SceneObject::Create(SoundObjectName).AddComponent<AudioSource>();
        source.group = _audioMixerGroup;
        source.clip = _clipLevels[std::size_t(step)];
        source.PlayAndEnd();
    }

    Ref<AudioGroup> _audioMixerGroup;
    std::vector<Ref<AudioClip>> _clipLevels; ///< one sound for each step
};
DESCRIBE(BuildingAnimationsSound) { FIELDS(_audioMixerGroup, _clipLevels); }
