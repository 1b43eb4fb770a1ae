/*
 * Keeps two states of the flamethrower, out and firing, where firing requires being out. Taking it
 * out must be granted by `PriorityTools`; firing then starts the flame and blends the player's
 * speeds over to the flamethrower's own attributes, which `OnFrame` keeps up to date. The values
 * of the tier come from the inventory slot, which is looked for until it is found and read again
 * at each level-up.
 */
#include "obstacles/flamethrower/FlamethrowerController.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "items/equipment/CharacterEquipmentView.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/IDiNode.hpp"
#include "obstacles/flamethrower/EquipViewFx.hpp"
#include "player/movement/MovementEngine.hpp"
#include "player/movement/SyncInstruction.hpp"
#include "player/tools/PriorityTools.hpp"

DESCRIBE(FlamethrowerMovementCalculator)
{
    FIELDS(_enterDuration, _exitDuration, _useMultiplier, _multiplierPerVine, _multiplierMax);
}
DESCRIBE(FlamethrowerController) { FIELDS(_equipmentItem, _flamethrowerMovementCalculator); }

float FlamethrowerMovementCalculator::GetCalculateSpeed(float baseSpeed, int countVines) const
{
    if (!_useMultiplier) return baseSpeed;
    // Three vines at 0.05 each cost 0.15 and leave 0.85 of the speed. With a maximum of 1, twenty
    // vines or more bring him to a halt; the limit keeps the result from turning negative.
    return (1 - std::min(_multiplierPerVine * float(countVines), _multiplierMax)) * baseSpeed;
}

void FlamethrowerController::OnWake()
{
    _tapticBehaviour.emplace(TapticType::Flamethrower, HapticType::LightImpact, false, true);
    const IDiNode& node = IDiNode::Of(Owner());
    _inventory = node.Get<CharacterInventory>();
    _priorityTools = node.GetExternal<PriorityTools>();
    _characterEquipmentView = Owner().GetComponentInParent<CharacterEquipmentView>();
    _syncSpeedInstruction = Owner().GetComponentInParent<SyncSpeedInstruction>();
    _syncRotateInstruction = Owner().GetComponentInParent<SyncRotateInstruction>();
    _moveSpeedVar = node.Get<GameplayAttributes>()->Find(Attribute::FlamethrowerMovementSpeed);
    _rotateSpeedVar = node.Get<GameplayAttributes>()->Find(Attribute::FlamethrowerRotateSpeed);
}

// ---- Owning one

void FlamethrowerController::OnEnabled()
{
    // After a pause the known slot is only read again, as its level may have changed. If there is
    // none yet, this search also catches an item gained while the component was off.
    _equipmentItemSlot ? EquipmentSlotApplyParameters() : FindEquipmentSlot();
    _inventory->Collection().OnSlotChanged.Add(this, &FlamethrowerController::FindEquipmentSlot);
}

void FlamethrowerController::OnDisabled()
{
    _inventory->Collection().OnSlotChanged.Remove(this, &FlamethrowerController::FindEquipmentSlot);
}

void FlamethrowerController::FindEquipmentSlot()
{
    // Once found, the slot is kept, so the level-up handler is added a single time however often
    // the inventory changes.
    if (_equipmentItemSlot) return;
    _equipmentItemSlot = _inventory->Collection().GetSlot<EquipmentItemSlot>(_equipmentItem).get();
    if (!_equipmentItemSlot) return;
    _equipmentItemSlot->OnLevelUp.Add(this, &FlamethrowerController::EquipmentSlotApplyParameters);
    EquipmentSlotApplyParameters();
}

void FlamethrowerController::EquipmentSlotApplyParameters()
{
    using enum VariableMagnitude;
    EquipmentItemSlot& slot = *_equipmentItemSlot;
    _equipParameters = {.damage = slot.GetMagnitude(Weapon_Flamethrower_Damage),
                        .damagePerSecond = slot.GetMagnitude(Weapon_Flamethrower_DamageFrequency),
                        .movementSpeedMultiplier = slot.GetMagnitude(Weapon_Flamethrower_MovementSpeedMultiplier),
                        .rotationSpeedMultiplier = slot.GetMagnitude(Weapon_Flamethrower_RotationSpeedMultiplier)};
    // Raised after the new values are stored, so a listener that asks for `GetEquipParameters`
    // gets those of the new tier.
    onSlotApplyParameters(slot);
}

bool FlamethrowerController::HasEquipmentItemSlot() const { return bool(_equipmentItemSlot); }
Ref<EquipmentItem> FlamethrowerController::GetEquipmentItem() const { return _equipmentItem; }

int FlamethrowerController::GetLevelFlamethrower() const
{
    const auto slot = _inventory->Collection().GetSlot<EquipmentItemSlot>(_equipmentItem);
    // `TierLevel` counts from 0, so the first tier gives 1 and 0 is left to mean that he has none.
    return slot ? slot->TierLevel() + 1 : 0;
}

// ---- Out and away

void FlamethrowerController::SetShowEquipment(bool enable)
{
    // The second test also ends the arbiter's call back: by then `_isShow` already has the wanted
    // value.
    if (!_equipmentItemSlot || enable == _isShow) return;
    // Two different conditions: taking it out needs the arbiter's consent, putting it away needs
    // the fire to be off.
    if (enable ? !_priorityTools->IsCanAdd(Index()) : _isActivate) return;
    _isShow = enable; // first: the arbiter calls back from inside the next line
    enable ? _priorityTools->Add(Tag()) : _priorityTools->Remove(Tag());
    onShow(enable);
}

void FlamethrowerController::Deactivate()
{
    // Must come first, because `SetShowEquipment(false)` does nothing while the flamethrower
    // fires.
    SetActivateEquipment(false);
    SetShowEquipment(false);
}

// ---- Firing

void FlamethrowerController::SetActivateEquipment(bool enable)
{
    // This may be refused; `_isShow` then stays false and the next line gives up. Stopping the
    // fire leaves the tool in his hand.
    if (enable) SetShowEquipment(true);
    if (!_isShow || !_equipmentItemSlot || enable == _isActivate) return;
    _isActivate = enable;
    ShowFlame(enable);
    if (enable) {
        const float seconds = _flamethrowerMovementCalculator.EnterDuration();
        // Moves him over to the flamethrower's attribute rather than changing his normal speed, so
        // that stopping only has to lead back to the attribute he started from.
        _syncSpeedInstruction->SmoothTransition(Attribute::FlamethrowerMovementSpeed, seconds);
        _syncRotateInstruction->SmoothTransition(Attribute::FlamethrowerRotateSpeed, seconds);
    } else {
        const float seconds = _flamethrowerMovementCalculator.ExitDuration();
        _syncSpeedInstruction->SmoothTransitionToStartAttribute(seconds);
        _syncRotateInstruction->SmoothTransitionToStartAttribute(seconds);
    }
}

void FlamethrowerController::ShowFlame(bool isShown) const
{
    const auto& slots = _characterEquipmentView->Slots();
    const auto hand =
        std::ranges::find(slots, EquipmentItemType::Tool, &CharacterEquipmentView::EquipmentViewSlot::Type);
    // The hand may be empty or hold a model without `EquipViewFx`. Then no flame is seen, but the
    // firing state is unaffected.
    if (hand == slots.end() || !hand->View()) return;
    if (auto* const flame = hand->View()->GetComponent<EquipViewFx>()) isShown ? flame->Play() : flame->Stop();
}

void FlamethrowerController::OnFrame()
{
    constexpr float faintest = 0.05f;
    if (!_isActivate) return;
    // A base speed of 1 yields the bare share. `_countVines` is at least 1, so by default he loses
    // 5 percent even before a hit has touched vines. With two vines the share is 0.9, and a tier's
    // 3 metres a second become 2.7.
    const float share = _flamethrowerMovementCalculator.GetCalculateSpeed(1, _countVines);
    _moveSpeedVar->SetBaseValue(share * _equipParameters.movementSpeedMultiplier);
    _rotateSpeedVar->SetBaseValue(share * _equipParameters.rotationSpeedMultiplier);
    _tapticBehaviour->UpdateTimer();
    // The lower limit keeps the vibration from reaching zero when the vines have taken all of his
    // speed.
    _tapticBehaviour->RunTaptic(std::max(share, faintest));
}
