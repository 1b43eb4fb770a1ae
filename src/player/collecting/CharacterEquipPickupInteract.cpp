/*
 * Sends equipment that touches the trigger on its way into the character's inventory. A contact
 * has to pass one gate, the pickup's own lock, and then has three effects: an `OnPickUpAction` on
 * the event bus, the flight to the tween target, and a vibration. `OnWake` has to run before the
 * first contact, since it builds the vibration that the handler uses without a check.
 */
#include "engine/physics/Collider.hpp"
#include "engine/physics/ITriggerListener.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/EventBus.hpp"
#include "player/collecting/PickUpTarget.hpp"
#include "resources/pickups/EquipPickup.hpp"
#include "ui/haptics/TapticBehaviour.hpp"

/// Equipment that lies in the world flies to the character when it comes into this trigger.
class CharacterEquipPickupInteract final : public Component, public ITriggerListener {
public:
    DESCRIBED(CharacterEquipPickupInteract);

    void OnTriggerEnter(Collider& other) override
    {
        auto* const pickup = other.GetComponent<EquipPickup>();
        // A true result from `LockPickup` ends the contact here, before anything is announced or
        // moved.
        if (!pickup || pickup->LockPickup()) return;
        PickUpTarget::OnPickUpAction action;
        action.SetTarget(other.Owner());
        if (_bus) _bus->EventInvoke(action);
        pickup->TweenTo(_inventory->Collection(), *_equipment, _pickUpTweenTarget.Get());
        _tapticBehaviour->RunTaptic();
    }

protected:
    void OnWake() override
    {
        _tapticBehaviour.emplace(TapticType::Default, HapticType::MediumImpact, true, true);
        _bus = Owner().GetComponentInParent<EventBus>();
    }

private:
    Ref<SceneObject> _pickUpTweenTarget;
    Ref<CharacterEquipment> _equipment;
    Ref<CharacterInventory> _inventory;

    Ref<EventBus> _bus;
    std::optional<TapticBehaviour> _tapticBehaviour;
};
DESCRIBE(CharacterEquipPickupInteract) { FIELDS(_pickUpTweenTarget, _equipment, _inventory); }
