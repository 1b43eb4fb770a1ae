#pragma once
#include "items/equipment/Props.hpp"

/// Lets an animation clip or a scene put things on a character and take them off again, such as the bowl that he eats
/// from.
class EquipAnimationEvents final : public Component {
public:
    DESCRIBED(EquipAnimationEvents);
    /// Finds the `CharacterEquipment` on `character` or on an object below.
    void SetEquipment(SceneObject* character);
    /// 0 = takes the things off, otherwise puts them on. What he wore in their place is back afterwards.
    void Equip(int state);

private:
    Ref<CharacterEquipment> _equipment;
    Props::Items _equips;

    Props _props;
};
