#include "kernel/services/DiNodeExternal.hpp"
#include "quest_kinds/shared/StartOrCompleteAction.hpp"
#include "villagers/sickbay/MedicalBed.hpp"
#include "villagers/sickbay/Sickbay.hpp"

/// From now on nobody is cured in a bed of the sickbay before the conditions of that bed are met. That ends with the
/// next start, unless the step is still open or has `_validateOnLoadIfDone`.
class SickbayAddConditions final : public StartOrCompleteAction {
public:
    DESCRIBED(SickbayAddConditions);

protected:
    void Work() override
    {
        if (const Ref sickbay = DiNodeExternal::Get<Sickbay>())
            for (const Ref<MedicalBed>& bed : sickbay->Beds()) bed->AddConditions();
    }
};
DESCRIBE(SickbayAddConditions) {}
