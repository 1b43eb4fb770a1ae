#include "kernel/services/DiNodeExternal.hpp"
#include "quest_kinds/shared/StartOrCompleteAction.hpp"
#include "villagers/needs/VillagersStateService.hpp"

/// Switches the timer that gives villagers a need, such as illness.
class SetEnableVillagersStateServiceModule final : public StartOrCompleteAction {
public:
    DESCRIBED(SetEnableVillagersStateServiceModule);

protected:
    void Work() override
    {
        if (const Ref needs = DiNodeExternal::Get<VillagersStateService>()) needs->SetEnable(_stateType, _enable);
    }

private:
    StateType _stateType = StateType::ThirstFromTimer;
    bool _enable = true; ///< switches the timer on; false: off
};
DESCRIBE(SetEnableVillagersStateServiceModule) { FIELDS(_stateType, _enable); }
