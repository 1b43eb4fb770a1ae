#pragma once
#include "quests/search/CustomSMHService.hpp"

/// Says which job a villager has, such as plumber. Hints and the conditions of levels look for villagers by their job.
class ConditionVillager final : public Component {
public:
    DESCRIBED(ConditionVillager);
    CustomSMHService::SMHType VillagerType() const { return _villagerType; }

private:
    CustomSMHService::SMHType _villagerType = CustomSMHService::SMHType::None;
};
