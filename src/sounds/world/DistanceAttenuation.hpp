#pragma once

#include "engine/object/Component.hpp"

/// Makes the `AudioSource` on the same object quieter the further away the player is, and silent while the object is
/// out of view.
class DistanceAttenuation final : public Component {
public:
    DESCRIBED(DistanceAttenuation);

    // Updated every tenth frame
    float CurrentVolume() const { return _currentVolume; }
    float CurrentSpatialBlend() const { return _currentSpatialBlend; }

protected:
    void OnFirstFrame() override;
    void OnFrame() override;

private:
    std::string playerTag = "Player";
    float maxVolumeDistance = 10; ///< metres; the source is silent if the player is further away
    float maxSpatialBlend = 0.6f;

    Ref<SceneObject> playerTransform;
    float _currentVolume = 0, _currentSpatialBlend = 0;
};
