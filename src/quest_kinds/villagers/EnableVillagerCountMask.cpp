#include "engine/time/Sequence.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/actions/GameAction.hpp"
#include "quests/tutorials/UIMaskVillagerCount.hpp"

/// Draws the player's eye to the counter of villagers for a while.
class EnableVillagerCountMask final : public GameAction {
public:
    DESCRIBED(EnableVillagerCountMask);

    void OnStartAction(SceneObject&) override
    {
        _mask = DiNodeExternal::TryGet<UIMaskVillagerCount>();
        if (_atStart) Run();
    }
    void FireAction() override
    {
        if (!_atStart) Run();
    }

private:
    void Run() const
    {
        if (!_mask) return;
        Sequence(*_mask)
            .At(_showDelay, [mask = _mask] { mask->Show(); })
            .At(_showDelay + _delay, [mask = _mask] { mask->Hide(); })
            .Unscaled();
    }

    float _showDelay = 0, _delay = 0; ///< unscaled seconds until it comes, and for which it stays
    bool _atStart = false;            ///< acts when the step begins; false: when it is passed

    Ref<UIMaskVillagerCount> _mask;
};
DESCRIBE(EnableVillagerCountMask) { FIELDS(_showDelay, _delay, _atStart); }
