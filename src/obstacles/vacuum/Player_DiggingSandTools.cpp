// Which vacuum gun the player has, and the one in his hand.
#include "items/equipment/VisualEffect.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "obstacles/vacuum/Player_DiggingSand.hpp"
#include "obstacles/vacuum/VG_EquipView.hpp"

// ---- In his bag

EquipmentItemSlot* Player_DiggingSand::FindSlot(const Ref<EquipmentItem>& item) const
{
    return item && _inventory ? _inventory->Collection().GetSlot<EquipmentItemSlot>(item->name).get() : nullptr;
}

EquipmentItemSlot* Player_DiggingSand::FindVgTool(bool findCommon, bool findReward) const
{
    // When he has both super guns, the one from `_requiredIapTool` wins, as it is looked up first.
    if (findReward)
        for (const Ref<EquipmentItem>& item : {_requiredIapTool, _requiredRewardTool})
            if (EquipmentItemSlot* const slot = FindSlot(item)) return slot;
    return findCommon ? FindSlot(_requiredTool) : nullptr;
}

Ref<EquipmentItem> Player_DiggingSand::GetEquipmentItem() const
{
    const EquipmentItemSlot* const super = FindVgTool(false, true);
    return super ? super->Data() : RequiredTool();
}

// A super gun doesn't count here, however strong it is: `_vgSlot` holds his own gun only.
bool Player_DiggingSand::HasRequiredTool(int level) const { return _vgSlot && _vgSlot->TierLevel() >= level; }

float Player_DiggingSand::Magnitude(VariableMagnitude magnitude) const
{
    // While the super gun is in use, its values replace those of his own gun. If its slot can't be
    // found, his own gun is used, and without any gun the result is 0, so callers that divide by a
    // magnitude must check it.
    const EquipmentItemSlot* const super = IsUsingSuperHoover ? FindVgTool(false, true) : nullptr;
    const EquipmentItemSlot* const gun = super ? super : _vgSlot.Get();
    return gun ? gun->GetMagnitude(magnitude) : 0;
}

void Player_DiggingSand::TakeSlot(EquipmentItemSlot* slot)
{
    // The old slot must be let go before `_vgSlot` changes, or its level-ups would go on refilling
    // the energy of a gun that is no longer used.
    if (_vgSlot) _vgSlot->OnLevelUp.Remove(this, &Player_DiggingSand::ApplyParameters);
    _vgSlot = slot;
    if (!slot) return;
    slot->OnLevelUp.Add(this, &Player_DiggingSand::ApplyParameters);
    ApplyParameters();
}

void Player_DiggingSand::ApplyParameters()
{
    // Besides setting the new maximum, this fills the energy up, so a level-up or a change of
    // super gun also recharges. The heat isn't touched here; `UpdateHeat` ends a lack of energy
    // later.
    _maxEnergy = _energy = Magnitude(VariableMagnitude::Weapon_VG_EnergyCapacity);
}

void Player_DiggingSand::OnSlotChanged(const ChangeArgs& change)
{
    const auto concerns = [&](const Ref<EquipmentItem>& item) { return change.element.Get() == item.Get(); };
    if (!_vgSlot && concerns(_requiredTool) && change.IsSlotAdded())
        TakeSlot(dynamic_cast<EquipmentItemSlot*>(change.slot.get()));
    if (concerns(_requiredIapTool) || concerns(_requiredRewardTool)) {
        const Ref<EquipmentItem>& other = concerns(_requiredIapTool) ? _requiredRewardTool : _requiredIapTool;
        // He may have both super guns: losing one keeps the mode on while the other is still in
        // the bag. The flag must be set before `ApplyParameters`, because `Magnitude` uses it to
        // choose the gun.
        IsUsingSuperHoover = !change.IsSlotRemoved() || FindSlot(other);
        ApplyParameters();
    }
    if (_isDiggind) SetSucking(true); // he may hold another gun now
}

// ---- In his hand

const CharacterEquipmentView::EquipmentViewSlot* Player_DiggingSand::HandSlot() const
{
    if (!_hasHandSlot) return nullptr;
    for (const auto& slot : _equipmentView->Slots())
        if (slot.Type() == EquipmentItemType::Tool) return &slot;
    return nullptr;
}

VG_EquipView* Player_DiggingSand::ViewInHand() const
{
    const auto* const hand = HandSlot();
    return hand && hand->View() ? hand->View()->GetComponent<VG_EquipView>() : nullptr;
}

bool Player_DiggingSand::HasRequiredToolInHand() const
{
    const auto* const hand = HandSlot();
    // False while the super gun is in his hand, since the item is compared with his own gun.
    return hand && hand->View() && hand->ItemSlot()->Data() == RequiredTool();
}

void Player_DiggingSand::ShowWeapon()
{
    if (++_showWeaponCounter == 1) _hasHandSlot = true;
}

void Player_DiggingSand::HideWeapon()
{
    // A call without a matching `ShowWeapon` is ignored, so the counter can't fall below 0. If he
    // digs inside an area, it stands at 2: leaving the area makes it 1 and he keeps the gun, and
    // only the end of digging makes it 0 and puts the gun away.
    if (_showWeaponCounter == 0 || --_showWeaponCounter > 0 || !_clearSlotWhenDone) return;
    TakeSlot(nullptr);
    _hasHandSlot = false;
}

void Player_DiggingSand::SetSucking(bool isSucking) const
{
    const VG_EquipView* const view = ViewInHand();
    if (!view || !view->SuckingFx()) return;
    if (isSucking)
        view->SuckingFx()->Play();
    else
        view->SuckingFx()->Stop();
}

void Player_DiggingSand::OnAreaEnter()
{
    ShowWeapon();
    if (_vgAreaCameraPreset) _vgAreaCameraPreset->SetActive(true);
}

void Player_DiggingSand::OnAreaExit()
{
    HideWeapon();
    if (_vgAreaCameraPreset) _vgAreaCameraPreset->SetActive(false);
}
