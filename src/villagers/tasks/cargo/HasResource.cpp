#include "engine/behaviour/Task.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/CharacterInventory.hpp"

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
    Parameter<int> DynamicCount; ///< where given, in place of the count
    int count = 1;
};
DESCRIBE(HasResource) { FIELDS(Resource, DynamicCount, count); }
