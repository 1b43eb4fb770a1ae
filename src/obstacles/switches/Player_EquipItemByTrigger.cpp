#include "engine/physics/Collider.hpp"
#include "engine/physics/ITriggerListener.hpp"
#include "obstacles/switches/WearEquipmentTrigger.hpp"

/// Tells the places in which he wears an item that the player has come or gone. It stands on a child with a trigger of
/// its own: beside his body it would hear for all his colliders.
class Player_EquipItemByTrigger final : public Component, public ITriggerListener {
public:
    DESCRIBED(Player_EquipItemByTrigger);

    void OnTriggerEnter(Collider& other) override
    {
        if (WearEquipmentTrigger* const place = AsWearTrigger(other)) place->WearEquipment();
    }
    void OnTriggerExit(Collider& other) override
    {
        if (WearEquipmentTrigger* const place = AsWearTrigger(other)) place->UnwearEquipment();
    }

private:
    static WearEquipmentTrigger* AsWearTrigger(const Collider& other)
    {
        return other.Owner().tag == "WearTrigger" ? other.GetComponent<WearEquipmentTrigger>() : nullptr;
    }
};
DESCRIBE(Player_EquipItemByTrigger) {}
