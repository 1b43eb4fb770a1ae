#include "engine/behaviour/Task.hpp"
#include "resources/stock/ResourcesCargo.hpp"

/// Asks whether a stockpile is full. One that is off counts as not full.
class IsCargoFull final : public ConditionTask<> {
public:
    DESCRIBED(IsCargoFull);

protected:
    bool OnCheck() override { return resourcesCargo && resourcesCargo->IsFull(); }

private:
    Required<Ref<ResourcesCargo>> resourcesCargo;
};
DESCRIBE(IsCargoFull) { FIELDS(resourcesCargo); }
