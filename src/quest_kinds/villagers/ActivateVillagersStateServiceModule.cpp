#include "kernel/services/DiNodeExternal.hpp"
#include "quest_kinds/shared/StartOrCompleteAction.hpp"
#include "villagers/needs/VillagersStateService.hpp"

/// Gives some villagers a need at once, such as illness.
class ActivateVillagersStateServiceModule final : public StartOrCompleteAction {
public:
    DESCRIBED(ActivateVillagersStateServiceModule);

protected:
    void Work() override
    {
        if (const Ref needs = DiNodeExternal::Get<VillagersStateService>())
            for (int i = 0; i < _countActivate; ++i) needs->InstantActivate(_stateType);
    }

private:
    StateType _stateType = StateType::ThirstFromTimer;
    int _countActivate = 1; ///< how many times in a row
};
DESCRIBE(ActivateVillagersStateServiceModule) { FIELDS(_stateType, _countActivate); }
