/*
 * Sets the volume and spatial blend of an audio source from the distance to the player. The first
 * frame finds the player by tag, and without him later frames change nothing.
 */
#include "sounds/world/DistanceAttenuation.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/platform/Log.hpp"
#include "engine/render/Visual.hpp"
#include "engine/time/Time.hpp"

DESCRIBE(DistanceAttenuation) { FIELDS(playerTag, maxVolumeDistance, maxSpatialBlend); }

void DistanceAttenuation::OnFirstFrame()
{
    if (const auto tagged = Scenes::FindTagged(playerTag); !tagged.empty())
        playerTransform = tagged.front();
    else
        Log::Warning("Player not found in the scene. Make sure you have assigned the correct tag to the player object.",
                     this);
}

void DistanceAttenuation::OnFrame()
{
    constexpr int framesApart = 10;
    if (Time::Frame() % framesApart != 0 || !playerTransform) return;

    const auto* const visual = GetComponent<Visual>();
    const float distance = Distance(playerTransform->GetPosition(), Owner().GetPosition());
    // The strict comparison also keeps a `maxVolumeDistance` of 0 out of the division below.
    const bool isHeard = distance < maxVolumeDistance && (!visual || visual->IsSeen());
    // With the defaults, a player 4 metres away gives a farness of 0.4, so the volume is 0.6 and
    // the blend 0.24. Unheard counts as 1, which is silence.
    const float farness = isHeard ? distance / maxVolumeDistance : 1;
    _currentVolume = 1 - farness;
    _currentSpatialBlend = farness * maxSpatialBlend;

    if (auto* const source = GetComponent<AudioSource>()) {
        source->volume = _currentVolume;
        source->spatialBlend = _currentSpatialBlend;
    }
}
