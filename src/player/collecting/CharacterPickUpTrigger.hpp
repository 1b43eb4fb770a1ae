#pragma once
#include "engine/object/Component.hpp"
#include "engine/physics/ITriggerListener.hpp"

class CharacterInventory;

/// Draws the pickups that come into the trigger beside it into a character's inventory. Those for which there is no
/// room hop and stay.
class CharacterPickUpTrigger : public Component, public ITriggerListener {
public:
    DESCRIBED(CharacterPickUpTrigger);

protected:
    void OnTriggerEnter(Collider& other) override;
    /// Called when the pickup is about to fly.
    virtual void OnPickUp(SceneObject& /*pickup*/) {}

private:
    Ref<SceneObject> _pickUpTweenTarget; ///< where they fly
    Ref<CharacterInventory> _inventory;
};
