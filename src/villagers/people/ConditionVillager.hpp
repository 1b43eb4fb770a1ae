#pragma once
#include "engine/object/Component.hpp"

enum class VillagerType : int { None, Farmer, Plumber };
ENUM_NAMES(VillagerType, None, Farmer, Plumber)

/// A villager's trade, for which hints and the conditions of levels ask.
class ConditionVillager final : public Component {
public:
    DESCRIBED(ConditionVillager);
    ::VillagerType VillagerType() const { return _villagerType; }

private:
    ::VillagerType _villagerType = ::VillagerType::None;
};
