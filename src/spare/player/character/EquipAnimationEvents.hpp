#pragma once
#include "engine/object/Component.hpp"

class CharacterEquipment;
class EquipmentItem;

/// Lets an animation clip or a scene put things on a character and take them off again, such as the bowl that he eats
/// from.
class EquipAnimationEvents final : public Component {
public:
    DESCRIBED(EquipAnimationEvents);
    /// Finds the `CharacterEquipment` on `character` or on an object below.
    void SetEquipment(SceneObject* character);
    /// 0 = takes the things off, otherwise puts them on.
    void Equip(int state);

private:
    Ref<CharacterEquipment> _equipment;
    std::vector<Ref<EquipmentItem>> _equips;
};
