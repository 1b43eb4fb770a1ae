#pragma once
#include "engine/object/Component.hpp"

class ExpeditionTreasureType;

/// Says as which find of an expedition a villager counts.
class VillagerTreasure final : public Component {
public:
    DESCRIBED(VillagerTreasure);
    ExpeditionTreasureType* GetTreasure() const { return _treasure.Get(); } ///< may be none

private:
    Ref<ExpeditionTreasureType> _treasure;
};
