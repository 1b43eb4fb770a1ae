#pragma once
#include "engine/object/Component.hpp"

class CharacterEquipment;
class EquipmentItem;

/// Lets a clip or a scene put things on a character and take them off again, such as the bowl that he eats from.
class EquipAnimationEvents final : public Component {
public:
    DESCRIBED(EquipAnimationEvents);
    /// Takes the equipment of this object or of one below it.
    void SetEquipment(SceneObject* character);
    /// 0 takes them off.
    void Equip(int state);

private:
    Ref<CharacterEquipment> _equipment;
    std::vector<Ref<EquipmentItem>> _equips;
};
