#pragma once
#include "engine/object/Component.hpp"
#include "engine/physics/ITriggerListener.hpp"

class CharacterInventory;

/// Collects for a character all pickups that touch the trigger beside it. A pickup for which he has no room hops and
/// stays where it is.
class CharacterPickUpTrigger : public Component, public ITriggerListener {
public:
    DESCRIBED(CharacterPickUpTrigger);

protected:
    void OnTriggerEnter(Collider& other) override;
    /// Called when the pickup is about to fly to the character.
    virtual void OnPickUp(SceneObject& /*pickup*/) {}

private:
    Ref<SceneObject> _pickUpTweenTarget; ///< where the pickups fly to
    Ref<CharacterInventory> _inventory;
};
