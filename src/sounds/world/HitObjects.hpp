#pragma once

#include "engine/object/Component.hpp"
#include "sounds/AudioClips.hpp"

class AudioGroup;
class AudioSource;

/// The sound of a piece that breaks off a resource node. Each material has its own list of sounds. No clip sounds twice
/// at the same time. The `DistanceAttenuation` on the same object sets the volume.
class HitObjects final : public Component {
public:
    DESCRIBED(HitObjects);

    /// Handles the node's `onElementNameSent`. Silent while the node is out of view.
    void PlayBreakSound(const std::string& elementName);

private:
    const AudioClips& GetImpactSounds(std::string_view elementName) const;
    AudioClips WithoutSounding(AudioClips clips);
    void Play(AudioClip& clip);

    AudioClips MetalSounds, RubberSounds, ElectronicSounds, CornSounds, GlassSounds, ScrewSounds, ChemicalSounds;
    AudioClips WoodSounds; ///< also used for materials without a list of their own, such as stone
    Ref<AudioGroup> mixerGroup;
    float volume = 1, spatialBlend = 0;

    std::vector<Ref<AudioSource>> activeAudioSources;
};
