#pragma once

#include "engine/object/Component.hpp"
#include "engine/object/SceneEvent.hpp"
#include "resources/pickups/ItemIdleAnimation.hpp"
#include "resources/pickups/PickUpAnimation.hpp"

class AudioSource;
class CharacterEquipment;
class CharacterInventoryCollection;
class EquipmentItem;

/// A piece of equipment that lies in the world and flies to whoever touches it. If the player owns that equipment
/// already, his own piece gets the level of the pickup.
class EquipPickup final : public Component {
public:
    DESCRIBED(EquipPickup);

    enum class DestroyAction : int { Destroy, Diactivate };

    SceneEvent<> onAdd; ///< raised when the collector has the equipment

    Ref<EquipmentItem> equipmentItem() const { return _equipItem; }
    int Level() const { return _level; }

    /// While any object in this list exists, the pickup can't be collected.
    std::vector<Ref<Object>> PickupConstraints;
    bool LockPickup() const;

    /// Flies to `tweenTarget`, then puts the equipment into `inventory`. Without a target the pickup stays where it is.
    void TweenTo(CharacterInventoryCollection& inventory, CharacterEquipment& equipment, SceneObject* tweenTarget);

protected:
    void OnWake() override;
    void OnEnabled() override;

private:
    void CreateView();
    void Arrive(CharacterInventoryCollection& inventory, CharacterEquipment& equipment);
    void LieDownAgain();

    Ref<EquipmentItem> _equipItem;
    int _level = 0;       ///< tier of the equipment; 0 = the lowest
    float _viewScale = 1; ///< size of the model
    bool _wearEquipAtPickup = false;
    /// Plays when somebody has collected the pickup. Put it on another object, as this one is gone by then. May be
    /// missing.
    Ref<AudioSource> _pickupSound;
    Ref<SceneObject> _holder;       ///< parent of the model
    Ref<SceneObject> _viewInstance; ///< the model; none = the pickup makes the model of its item
    ItemIdleAnimation _idleAnimation;
    PickUpAnimation _pickUpAnimation;
    bool _dontCreaterView = false;
    DestroyAction _destroyAction = DestroyAction::Destroy;

    Vector3 _place, _scale; ///< where its flight began, and its size then
};
ENUM_NAMES(EquipPickup::DestroyAction, Destroy, Diactivate)
