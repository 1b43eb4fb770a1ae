#pragma once
#include "engine/object/Component.hpp"

class ExpeditionTreasureType;

/// Makes a villager count as a treasure of an expedition.
class VillagerTreasure final : public Component {
public:
    DESCRIBED(VillagerTreasure);
    Ref<ExpeditionTreasureType> GetTreasure() const { return _treasure; } ///< may be none

private:
    Ref<ExpeditionTreasureType> _treasure;
};
