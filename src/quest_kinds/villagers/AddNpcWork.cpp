#include "quest_kinds/villagers/QuestVillagers.hpp"
#include "quests/actions/GameAction.hpp"
#include "villagers/people/VillagerState.hpp"

/// When the step is passed, teaches one more kind of work to the villagers who were on as it began. They
/// forget it at the next start, unless the step has `_validateOnLoadIfDone`.
class AddNpcWork final : public GameAction {
public:
    DESCRIBED(AddNpcWork);

    void OnStartAction(SceneObject&) override { _villagers = QuestVillagers::FindActive(); }
    void FireAction() override
    {
        for (const Ref<VillagerState>& villager : _villagers)
            if (villager) villager->AddAvailableWork(_workTag);
    }

private:
    SmartObjectTag _workTag = SmartObjectTag::Default;

    std::vector<Ref<VillagerState>> _villagers;
};
DESCRIBE(AddNpcWork) { FIELDS(_workTag); }
