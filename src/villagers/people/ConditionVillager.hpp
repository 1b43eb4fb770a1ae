#pragma once
#include "quests/search/CustomSMHService.hpp"

/// A villager's trade, for which hints and the conditions of levels ask.
class ConditionVillager final : public Component {
public:
    DESCRIBED(ConditionVillager);
    CustomSMHService::SMHType VillagerType() const { return _villagerType; }

private:
    CustomSMHService::SMHType _villagerType = CustomSMHService::SMHType::None;
};
