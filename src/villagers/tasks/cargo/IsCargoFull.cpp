#include "engine/behaviour/Task.hpp"
#include "resources/stock/ResourcesCargo.hpp"

/// One that has not woken is not.
class IsCargoFull final : public ConditionTask<> {
public:
    DESCRIBED(IsCargoFull);

protected:
    bool OnCheck() override { return resourcesCargo && resourcesCargo->IsFull(); }

private:
    Required<Ref<ResourcesCargo>> resourcesCargo;
};
DESCRIBE(IsCargoFull) { FIELDS(resourcesCargo); }
