#include "kernel/world/KeyReferenceObject.hpp"
#include "quest_kinds/shared/SeekingCondition.hpp"
#include "villagers/people/VillagerState.hpp"

/// Waits until a villager enters his next phase, or a certain one. Passes at once if he has left that one behind, or is
/// in his last one.
class OnVillagerActionChange final : public SeekingCondition {
public:
    DESCRIBED(OnVillagerActionChange);

private:
    bool Seek() override
    {
        if (_needVillagerKey) _villager = _villagerKey.Reference();
        if (!_villager) return false;
        const auto awaited = _checkSpecificActionType ? _targetActionType : VillagerState::ActionType::Routine;
        if (_villager->Action() >= awaited) CompleteCondition();
        _villager->OnActionChanged.Add(this, [this](VillagerState::ActionType phase) {
            if (!_checkSpecificActionType || phase == _targetActionType) CompleteCondition();
        });
        return true;
    }

    Ref<VillagerState> _villager;
    bool _needVillagerKey = false; ///< takes him from `_villagerKey`, not from `_villager`
    KeyReferenceObject<VillagerState> _villagerKey;
    /// Waits until he is in the phase `_targetActionType`; false: until his phase changes.
    bool _checkSpecificActionType = false;
    VillagerState::ActionType _targetActionType = VillagerState::ActionType::NeedHelp;
};
DESCRIBE(OnVillagerActionChange)
{
    FIELDS(_villager, _needVillagerKey, _villagerKey, _checkSpecificActionType, _targetActionType);
}
