/*
 * Copies three values set up in the task into three parameters and ends at once. FindVillageCargo
 * and FindExtractableResource take values of the same types, so the three must describe the same
 * crop.
 */
#include "engine/behaviour/Task.hpp"
#include "items/elements/CommonItem.hpp"
#include "resources/nodes/ResourceType.hpp"
#include "villagers/village/VillageMarkers.hpp"

/// Chooses a crop for the tasks that follow: writes its stockpile, its plant and its item.
class SetVillageResourceTypeFind final : public ActionTask<> {
public:
    DESCRIBED(SetVillageResourceTypeFind);

protected:
    void OnExecute() override
    {
        typeVillageCargo.Set(setTypeVillageCargo);
        extractableResourceType.Set(setExtractableResourceType);
        item.Set(setItem.Get());
        EndAction(true);
    }

private:
    // The fields with "set" are the source and the parameters below are the target. Left at their
    // defaults, they write None, Junk and an empty item.
    TypeVillageCargo setTypeVillageCargo = TypeVillageCargo::None;
    ResourceType setExtractableResourceType = ResourceType::Junk;
    Ref<CommonItem> setItem;
    Parameter<TypeVillageCargo> typeVillageCargo;
    Parameter<ResourceType> extractableResourceType;
    Parameter<Ref<CommonItem>> item;
};
DESCRIBE(SetVillageResourceTypeFind)
{
    FIELDS(setTypeVillageCargo, setExtractableResourceType, setItem, typeVillageCargo, extractableResourceType, item);
}
