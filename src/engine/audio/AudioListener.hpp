#pragma once
#include "engine/object/Component.hpp"

/// The player's ears: the nearer a sound in the world is to this object, the louder it is. With a camera high above the
/// ground, put the listener where the camera looks, and turn it like the camera.
class AudioListener final : public Component {
public:
    DESCRIBED(AudioListener);

protected:
    void OnEnabled() override;
};
