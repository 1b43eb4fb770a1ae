/*
 * Hands the item set in the task's own field to the agent's `CharacterEquipment`, and ends with
 * success in the same call.
 */
#include "engine/behaviour/Task.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "items/equipment/EquipmentItem.hpp"

/// Puts a thing into his hand.
class WearEquipment final : public ActionTask<CharacterEquipment> {
public:
    DESCRIBED(WearEquipment);

protected:
    void OnExecute() override
    {
        Agent().WearEquipment(*item, 0);
        EndAction(true);
    }

private:
    Ref<EquipmentItem> item;
};
DESCRIBE(WearEquipment) { FIELDS(item); }
