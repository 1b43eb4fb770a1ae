#pragma once
#include "engine/object/Component.hpp"
#include "engine/render/Light.hpp"

/// Gives a scene its light. A scene without a sky has morning light.
class Sky final : public Component {
public:
    DESCRIBED(Sky);

    /// The light of the sky that was switched on last.
    static const Light& CurrentLight();

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    Ref<Light> _light;
};
