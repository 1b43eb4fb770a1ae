/*
 * Plays a break sound that suits the material of a piece. The element name selects a list, clips
 * that still sound are taken out of it, and one of the rest plays on a temporary object of its
 * own. The list of active sources links one call to the next: it tells which clips are busy.
 */
#include "sounds/world/HitObjects.hpp"
#include "camera/CameraHandler.hpp"
#include "engine/audio/AudioGroup.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Tween.hpp"
#include "kernel/space/CameraExtensions.hpp"
#include "sounds/world/DestroyDelayed.hpp"
#include "sounds/world/DistanceAttenuation.hpp"
#include <algorithm>

DESCRIBE(HitObjects)
{
    FIELDS(MetalSounds, WoodSounds, RubberSounds, ElectronicSounds, CornSounds, GlassSounds, ScrewSounds,
           ChemicalSounds, mixerGroup, volume, spatialBlend);
    OPERATIONS(PlayBreakSound);
}

void HitObjects::PlayBreakSound(const std::string& elementName)
{
    const AudioClips& impactSounds = GetImpactSounds(elementName);
    if (impactSounds.empty()) return Log::Warning("No impact sounds assigned for element: " + elementName, this);
    if (!CameraExtensions::IsInFrustum(Owner().GetPosition(), CameraHandler::GetInstance().mainCamera.Get())) return;

    if (AudioClip* const clip = PickClip(WithoutSounding(impactSounds)))
        Play(*clip);
    else
        Log::Info("All impact sounds for " + elementName + " have recently been played.");
}

const AudioClips& HitObjects::GetImpactSounds(std::string_view elementName) const
{
    // Names must match exactly, including case and spaces. A name found in none of the groups
    // below, such as "Stone", falls through to the wood sounds.
    const auto isOneOf = [elementName](std::initializer_list<std::string_view> names) {
        return std::ranges::count(names, elementName) > 0;
    };
    if (isOneOf({"Capacitor", "Resistor", "Microchip", "Diode"})) return ElectronicSounds;
    if (isOneOf({"Bolt", "Gears", "Screw"})) return ScrewSounds;
    if (isOneOf({"Corn", "Hay", "Tomato", "Aloe"})) return CornSounds;
    if (isOneOf({"Metal Plate", "Metal", "Nails"})) return MetalSounds;
    if (isOneOf({"Rubber", "Wires"})) return RubberSounds;
    if (isOneOf({"Chemicals"})) return ChemicalSounds;
    if (isOneOf({"Glass"})) return GlassSounds;
    return WoodSounds;
}

/// A clip that is listed twice may sound twice at once.
AudioClips HitObjects::WithoutSounding(AudioClips clips)
{
    // Ended sources must go first, since the loop below reads the clip of each one that is left.
    std::erase(activeAudioSources, nullptr);
    for (const auto& source : activeAudioSources)
        if (const auto sounding = std::ranges::find(clips, source->clip); sounding != clips.end())
            clips.erase(sounding);
    return clips;
}

void HitObjects::Play(AudioClip& clip)
{
    // When the component is there, its latest values replace the configured volume and blend.
    if (const auto* const distance = GetComponent<DistanceAttenuation>()) {
        volume = distance->CurrentVolume();
        spatialBlend = distance->CurrentSpatialBlend();
    }

    SceneObject& object = SceneObject::Create("break sfx");
    object.SetPosition(Owner().GetPosition());
    // The object outlives its source by a second: for a clip of 2 seconds the source ends after 2
    // and the object after 3.
    object.AddComponent<DestroyDelayed>().SetDestroyDelay(clip.length + 1);

    auto& source = object.AddComponent<AudioSource>();
    source.clip = &clip;
    source.group = mixerGroup;
    source.volume = volume;
    source.spatialBlend = spatialBlend;
    source.Play();
    activeAudioSources.push_back(&source);
    // Ending the source empties its entry in `activeAudioSources`, which frees the clip for the
    // next call.
    Tween::Call(source, clip.length, [&source] { source.DestroyNow(); });
}
