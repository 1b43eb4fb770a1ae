#include "engine/behaviour/Task.hpp"
#include "items/inventory/CharacterInventory.hpp"

/// Asks whether he can carry no more.
class IsInventoryFull final : public ConditionTask<CharacterInventory> {
public:
    DESCRIBED(IsInventoryFull);

protected:
    bool OnCheck() override { return Agent().GetInventoryCount() >= Agent().GetInventoryMaxCount(); }
};
DESCRIBE(IsInventoryFull) {}
