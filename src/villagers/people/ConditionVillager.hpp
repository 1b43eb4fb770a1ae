#pragma once
#include "quests/search/CustomSMHService.hpp"

/// Names the trade of a villager. Hints and the conditions of levels look for villagers by trade.
class ConditionVillager final : public Component {
public:
    DESCRIBED(ConditionVillager);
    CustomSMHService::SMHType VillagerType() const { return _villagerType; }

private:
    CustomSMHService::SMHType _villagerType = CustomSMHService::SMHType::None;
};
