#pragma once

#include "engine/object/Component.hpp"
#include "engine/object/SceneEvent.hpp"
#include "resources/pickups/ItemIdleAnimation.hpp"
#include "resources/pickups/PickUpAnimation.hpp"

class AudioSource;
class CharacterEquipment;
class CharacterInventoryCollection;
class EquipmentItem;

/// A piece of equipment that lies in the world and flies to whoever touches it. One that he has already is raised to
/// its level.
class EquipPickup final : public Component {
public:
    DESCRIBED(EquipPickup);

    enum class DestroyAction : int { Destroy, Diactivate };

    SceneEvent<> onAdd; ///< it has arrived, and is his

    EquipmentItem* equipmentItem() const { return _equipItem.Get(); }
    int Level() const { return _level; }

    /// Whoever stands in this list keeps it from being collected, as long as he lives.
    std::vector<Ref<Object>> PickupConstraints;
    bool LockPickup() const;

    /// Flies to the target; without one it stays where it is.
    void TweenTo(CharacterInventoryCollection& inventory, CharacterEquipment& equipment, SceneObject* tweenTarget);

protected:
    void OnWake() override;

private:
    void CreateView();
    void Arrive(CharacterInventoryCollection& inventory, CharacterEquipment& equipment);

    Ref<EquipmentItem> _equipItem;
    int _level = 0; ///< tier, from 0
    float _viewScale = 100;
    bool _wearEquipAtPickup = false;
    Ref<AudioSource> _pickupSound;  ///< may be missing; it is heard only if it outlasts the pickup
    Ref<SceneObject> _holder;       ///< of the model
    Ref<SceneObject> _viewInstance; ///< none = that of the item
    ItemIdleAnimation _idleAnimation;
    PickUpAnimation _pickUpAnimation;
    bool _dontCreaterView = false;
    DestroyAction _destroyAction = DestroyAction::Destroy;
};
ENUM_NAMES(EquipPickup::DestroyAction, Destroy, Diactivate)
