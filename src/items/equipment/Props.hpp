#pragma once
#include "items/equipment/CharacterEquipment.hpp"

/// Things that somebody wears only for a while, such as at a spot. What he wore in their place is put away first, and
/// is on again afterwards.
class Props {
public:
    using Items = std::vector<Ref<EquipmentItem>>;
    void Wear(CharacterEquipment& equipment, const Items& items);
    void TakeOff(CharacterEquipment& equipment);

private:
    std::vector<CharacterEquipment::Slot> _worn, _own;
};
