#include "engine/behaviour/Task.hpp"
#include "resources/stock/ResourcesCargo.hpp"

/// Asks whether a stockpile has room for so many pieces.
class IsCargoHasFreeSlotsCount final : public ConditionTask<> {
public:
    DESCRIBED(IsCargoHasFreeSlotsCount);

protected:
    bool OnCheck() override { return ResourcesCargo && ResourcesCargo->CanAddSlots(Count.Get()); }

private:
    Required<Ref<::ResourcesCargo>> ResourcesCargo;
    Required<int> Count;
};
DESCRIBE(IsCargoHasFreeSlotsCount) { FIELDS(ResourcesCargo, Count); }
