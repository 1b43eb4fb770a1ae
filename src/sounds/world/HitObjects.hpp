#pragma once

#include "engine/object/Component.hpp"
#include "sounds/AudioClips.hpp"

class AudioGroup;
class AudioSource;

/// The sound of what breaks off a resource node, by its material. No clip sounds twice at the same time. A
/// `DistanceAttenuation` beside it decides how loud.
class HitObjects final : public Component {
public:
    DESCRIBED(HitObjects);

    /// For the node's `onElementNameSent`. Silent out of view.
    void PlayBreakSound(const std::string& elementName);

private:
    const AudioClips& GetImpactSounds(std::string_view elementName) const;
    AudioClips WithoutSounding(AudioClips clips);
    void Play(AudioClip& clip);

    AudioClips MetalSounds, RubberSounds, ElectronicSounds, CornSounds, GlassSounds, ScrewSounds, ChemicalSounds;
    AudioClips WoodSounds; ///< and all that has no list of its own, such as stone
    Ref<AudioGroup> mixerGroup;
    float volume = 1, spatialBlend = 0;

    std::vector<Ref<AudioSource>> activeAudioSources; ///< each ends with its clip
};
