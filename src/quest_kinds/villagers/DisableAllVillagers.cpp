#include "engine/time/Tween.hpp"
#include "quests/actions/GameAction.hpp"
#include "villagers/people/VillagerState.hpp"
#include "world/World.hpp"

/// Switches all villagers of the scene off after the step is passed.
class DisableAllVillagers final : public GameAction {
public:
    DESCRIBED(DisableAllVillagers);

    void FireAction() override
    {
        Tween::Call(*this, _delay, [villagers = Ref(World::GetActualWorld())->All<VillagerState>()] {
            for (const Ref<VillagerState>& villager : villagers)
                if (villager) villager->Owner().SetActive(false);
        }).Unscaled();
    }

private:
    float _delay = 0; ///< unscaled seconds
};
DESCRIBE(DisableAllVillagers) { FIELDS(_delay); }
