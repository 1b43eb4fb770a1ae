#pragma once
#include "items/equipment/VisualEffect.hpp"

/// On the model of the flamethrower: its flame.
class EquipViewFx final : public Component {
public:
    DESCRIBED(EquipViewFx);
    void Play() { _fx->Play(); }
    void Stop() { _fx->Stop(); }

private:
    Ref<VisualEffect> _fx;
};
