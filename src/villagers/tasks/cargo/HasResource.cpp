#include "engine/behaviour/Task.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/CharacterInventory.hpp"

/// Asks whether he carries so many pieces of an item.
class HasResource final : public ConditionTask<CharacterInventory> {
public:
    DESCRIBED(HasResource);

protected:
    bool OnCheck() override
    {
        return Agent().Collection().Has(Resource.Get(), DynamicCount.isGiven ? DynamicCount.Get() : count);
    }

private:
    Required<Ref<CommonItem>> Resource;
    Parameter<int> DynamicCount; ///< replaces `count`, where it is given
    int count = 1;
};
DESCRIBE(HasResource) { FIELDS(Resource, DynamicCount, count); }
