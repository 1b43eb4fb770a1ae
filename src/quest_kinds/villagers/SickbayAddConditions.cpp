#include "kernel/services/DiNodeExternal.hpp"
#include "quest_kinds/shared/StartOrCompleteAction.hpp"
#include "villagers/sickbay/MedicalBed.hpp"
#include "villagers/sickbay/Sickbay.hpp"

/// From now on each bed's heal waits for that bed's conditions.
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
