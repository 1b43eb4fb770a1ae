#pragma once
#include "items/equipment/VisualEffect.hpp"

/// Shows the flame. Stands on the model of the flamethrower.
class EquipViewFx final : public Component {
public:
    DESCRIBED(EquipViewFx);
    void Play() { _fx->Play(); }
    void Stop() { _fx->Stop(); }

private:
    Ref<VisualEffect> _fx;
};
