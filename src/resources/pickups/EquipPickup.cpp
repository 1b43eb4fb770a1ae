/*
 * Shows a piece of equipment in the world and hands it over when it is collected. `TweenTo` stores
 * place and size and starts the flight, whose end calls `Arrive`. That updates or adds the
 * equipment, tells the listeners, and then destroys the object or lays it down again, switched
 * off, with the stored values.
 */
#include "resources/pickups/EquipPickup.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/time/Tween.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "items/equipment/EquipView.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include <algorithm>

DESCRIBE(EquipPickup)
{
    FIELDS(_equipItem, _level, _viewScale, _wearEquipAtPickup, _pickupSound, _holder, _viewInstance, _idleAnimation,
           _pickUpAnimation, _dontCreaterView, _destroyAction, onAdd);
}

void EquipPickup::OnWake()
{
    // The model is made before the loop, so that the loop can reach it too. An authored model is
    // kept.
    if (!_dontCreaterView && !_viewInstance) CreateView();
    for (const auto* view : Owner().GetComponentsInChildren<EquipView>(SceneObject::Search::All)) view->ShowAsPickup();
}

void EquipPickup::OnEnabled()
{
    if (_holder) _idleAnimation.Play(*_holder);
}

void EquipPickup::CreateView()
{
    const auto* const model = _equipItem->FindTemplate<EquipView>(_level);
    if (!model || !_holder) return;
    _viewInstance = &model->Owner().Copy(&*_holder);
    _viewInstance->SetLocalScale(Vector3::one * _viewScale);
}

bool EquipPickup::LockPickup() const
{
    return std::ranges::any_of(PickupConstraints, [](const auto& holder) { return bool(holder); });
}

void EquipPickup::TweenTo(CharacterInventoryCollection& inventory, CharacterEquipment& equipment,
                          SceneObject* tweenTarget)
{
    if (!tweenTarget) return;

    Tween::KillAllOf(Owner());
    // The idle tweens run on the holder, so ending those of the pickup does not stop them.
    if (_holder) Tween::KillAllOf(*_holder);
    StopAllRoutines();
    if (auto* const collider = GetComponent<Collider>()) collider->SetEnabled(false);

    // Read before the flight starts, as the flight changes both.
    _place = Owner().GetPosition();
    _scale = Owner().GetLocalScale();
    // Any of the three may be gone when the flight ends; then nothing is handed over.
    _pickUpAnimation.Play(Owner(), *tweenTarget, [self = Ref(this), bag = Ref(&inventory), worn = Ref(&equipment)] {
        if (self && bag && worn) self->Arrive(*bag, *worn);
    });
}

void EquipPickup::Arrive(CharacterInventoryCollection& inventory, CharacterEquipment& equipment)
{
    const auto owned = inventory.GetSlot<EquipmentItemSlot>(_equipItem);
    const auto copy = owned ? owned : MakeOwned<EquipmentItemSlot>(_equipItem);
    // A new slot gets its level before the inventory receives it; an owned slot is changed in
    // place.
    copy->SetLevel(_level);
    if (!owned) inventory.AddAnyway(copy);
    if (_wearEquipAtPickup) equipment.WearEquipment(copy);

    onAdd();
    if (_pickupSound) _pickupSound->Play();
    _destroyAction == DestroyAction::Diactivate ? LieDownAgain() : Owner().Destroy();
}

/// Switched off, until the scene wants it there once more.
void EquipPickup::LieDownAgain()
{
    // Switched off first, so that the jump back is not seen.
    Owner().SetActive(false);
    Owner().SetPosition(_place);
    Owner().SetLocalScale(_scale);
    if (auto* const collider = GetComponent<Collider>()) collider->SetEnabled(true);
}
