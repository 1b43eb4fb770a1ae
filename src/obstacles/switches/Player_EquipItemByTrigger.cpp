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
        WearEquipmentTrigger* const place = AsWearTrigger(other);
        if (!place) return;
        _entered.emplace_back(place);
        place->WearEquipment();
    }
    void OnTriggerExit(Collider& other) override
    {
        WearEquipmentTrigger* const place = AsWearTrigger(other);
        const auto entry = std::ranges::find(_entered, Ref(place));
        if (!place || entry == _entered.end()) return;
        _entered.erase(entry);
        if (std::ranges::count(_entered, Ref(place)) == 0) place->UnwearEquipment();
    }

protected:
    /// Who is switched off inside a place is not told that he has left it.
    void OnDisabled() override
    {
        for (const Ref<WearEquipmentTrigger>& place : std::exchange(_entered, {}))
            if (place) place->UnwearEquipment();
    }

private:
    static WearEquipmentTrigger* AsWearTrigger(const Collider& other)
    {
        return other.Owner().tag == "WearTrigger" ? other.GetComponent<WearEquipmentTrigger>() : nullptr;
    }

    std::vector<Ref<WearEquipmentTrigger>> _entered; ///< one for each box of a place in which he is
};
DESCRIBE(Player_EquipItemByTrigger) {}
