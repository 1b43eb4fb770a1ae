#include "engine/time/Tween.hpp"
#include "quests/conditions/Condition.hpp"
#include "villagers/people/VillagerState.hpp"

/// Waits until one of several villagers is in a phase. Passes at once if one of them has left that behind, or is off or
/// follows the player already, whatever the phase.
class CheckVillagerActionType final : public Condition {
public:
    DESCRIBED(CheckVillagerActionType);

    void InitCondition(SceneObject&) override
    {
        constexpr float untilTheyHaveLoaded = 0.01f;
        _start = Tween::Call(*this, untilTheyHaveLoaded, [this] { Watch(); });
    }
    void OnDisable() override { _start.Kill(); }

private:
    void Watch()
    {
        for (const Ref<VillagerState>& villager : _villagers) {
            if (villager->Action() >= _actionType || villager->Action() == VillagerState::ActionType::FollowPlayer ||
                !villager->Owner().IsActiveInHierarchy())
                return CompleteCondition();
            villager->OnActionChanged.Add(this, [this](VillagerState::ActionType phase) {
                if (phase == _actionType) CompleteCondition();
            });
        }
    }

    VillagerState::ActionType _actionType = VillagerState::ActionType::NeedHelp; ///< the phase to wait for
    std::vector<Ref<VillagerState>> _villagers;

    Tween _start;
};
DESCRIBE(CheckVillagerActionType) { FIELDS(_actionType, _villagers); }
