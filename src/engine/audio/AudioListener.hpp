#pragma once
#include "engine/object/Component.hpp"

/// The ears of the player: sounds in the world are as loud as they are near to its object. For a view from far above it
/// belongs where the camera looks, turned like the camera.
class AudioListener final : public Component {
public:
    DESCRIBED(AudioListener);

protected:
    void OnEnabled() override;
};
