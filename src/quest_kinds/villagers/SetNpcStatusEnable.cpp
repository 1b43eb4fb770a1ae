#include "quest_kinds/villagers/QuestVillagers.hpp"
#include "quests/actions/GameAction.hpp"
#include "villagers/people/VillagerState.hpp"

/// Switches a need of villagers when the step is passed. Its meter is set only if the game was not restarted since the
/// step began.
class SetNpcStatusEnable final : public GameAction {
public:
    DESCRIBED(SetNpcStatusEnable);

    enum class Status : int { Thirsty, Starve, TomatoDesire };

    void OnStartAction(SceneObject&) override
    {
        if (_allVillagers) _villagers = QuestVillagers::FindActive();
        if (!IsFirstRun()) _setValue = false;
    }

    void FireAction() override
    {
        for (const Ref<VillagerState>& villager : _villagers) {
            if (!villager) continue;
            villager->IsInit() ? Apply(*villager) : void(villager->OnInit.Add(this, &SetNpcStatusEnable::Apply));
        }
    }

private:
    void Apply(VillagerState& villager)
    {
        if (_status == Status::Thirsty) villager.SetThirstState(_enabled, _setValue, _value);
        if (_status == Status::Starve) villager.SetStarveState(_enabled, _setValue, _value);
        if (_status == Status::TomatoDesire) villager.SetTomatoDesireState(_enabled, _setValue, _value);
    }

    Status _status = Status::Thirsty;
    /// `_enabled` switches the need on; false: off. `_setValue` sets its meter to `_value`.
    bool _enabled = false, _setValue = false;
    float _value = 0;
    bool _allVillagers = false; ///< takes all who are on when the step begins, not `_villagers`
    std::vector<Ref<VillagerState>> _villagers;
};
ENUM_NAMES(SetNpcStatusEnable::Status, Thirsty, Starve, TomatoDesire)
DESCRIBE(SetNpcStatusEnable) { FIELDS(_status, _enabled, _setValue, _value, _allVillagers, _villagers); }
