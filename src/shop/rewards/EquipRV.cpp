/*
 * Lends the player a tool from a stand in the world, with the numbers taken from the tool's own
 * attributes. On waking it hooks into `GameplayReward`, which asks for the cooldown and the
 * duration when it needs them. `ReceiveReward` books the use there and puts the tool into the
 * inventory. The time of the use lies in the record shared by all rewards of the kind, so the
 * stand must also end a use whose tool is gone.
 */
#include "shop/rewards/EquipRV.hpp"
#include "engine/time/Tween.hpp"
#include "items/equipment/EquipmentItem.hpp"
#include "items/equipment/EquipmentItemSerialized.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "kernel/services/IDiNode.hpp"
#include "player/PlayerRoot.hpp"
#include "player/collecting/CharacterPickupAnimation.hpp"
#include "player/interaction/ShowComponent.hpp"
#include "shop/Shopper.hpp"
#include "shop/rewards/GameplayReward.hpp"
#include "sounds/UISounds.hpp"

DESCRIBE(EquipRV)
{
    FIELDS(_equipItem, _equipIapItem, _playPlayerPickupAnimation, _view, _showPopupComponent, _reward, _idleAnim);
    OPERATIONS(ClaimAdButton_OnClick, ReceiveReward, Show, Hide);
}

EquipmentItem& EquipRV::GetEquipmentItem() const { return *Ref(_equipItem.get())->Item; }

void EquipRV::OnWake()
{
    using enum VariableMagnitude;
    const auto number = [this](VariableMagnitude magnitude) { return GetEquipmentItem().GetMagnitude(0, magnitude); };
    // Such a tool switches its stand off before anything is hooked up.
    if (number(PickUpDiactivate) > 0.5f) return Owner().SetActive(false);

    // The attributes are read at each request, not once on waking. The lambdas copy `number`, a
    // local that is gone when they run.
    _reward->OnGetCooldown.Add(this, [=, this] { _reward->SetCooldown(number(GameplayReward_Cooldown)); });
    _reward->OnGetDuration.Add(this, [=, this] { _reward->SetDuration(number(GameplayReward_EffectDuration)); });
    _showPopupComponent->SetPlayerDistance(number(GameplayReward_ShowPopupRadius));
    _idleAnim.Play(*_view);
    // Comes after the handlers above: ending a use asks a reward for its cooldown, which would
    // otherwise be answered without the tool's attribute.
    EndUseOfLostTool();
}

/// Only the tool counts its time down: without it the stand would stay empty for ever. And it may have been taken away
/// before the stand was there.
void EquipRV::EndUseOfLostTool() const
{
    // Either variant will do, so a player who holds only the bought one does not have the use
    // ended.
    const bool holdsIt =
        Shopper::Holds(GetEquipmentItem()) > 0 || (_equipIapItem && Shopper::Holds(*_equipIapItem) > 0);
    const Ref data = _reward->SharedData();
    // For a use that ran out while the game was off, `OnAbilityEnded` counts the cooldown from
    // that moment, not from now.
    if (!holdsIt && (data->IsUse() || data->HasEndedUnseen())) data->OnAbilityEnded();
}

void EquipRV::Show()
{
    constexpr float growTime = 0.55f;
    Tween::CompleteAllOf(Owner()); // it may be on its way out
    if (Owner().IsActive()) return;
    Owner().SetActive(true);
    Tween::Scale(Owner(), 1, growTime).From(0).Ease(OutBack);
}

void EquipRV::Hide()
{
    constexpr float shrinkTime = 0.35f;
    Tween::Scale(Owner(), 0, shrinkTime).Ease(InBack).OnComplete([this] {
        Owner().SetActive(false);
        // The scale is restored once the stand is off, so that switching it on without `Show` does
        // not leave it at size 0.
        Owner().SetLocalScale(Vector3::one);
    });
}

// ---- Lending

void EquipRV::ClaimAdButton_OnClick()
{
    ReceiveReward();
    UISounds::Instance().PlayClaimSound();
}

void EquipRV::ReceiveReward()
{
    // Booked first, so the time is already running up in the shared record when the tool arrives.
    _reward->Use();
    Ref(_equipItem.get())->AddSlot(*Shopper::Inventory(), PlayerRoot::FindPart<IDiNode>().Get());
    const Ref gesture = PlayerRoot::FindPart<CharacterPickupAnimation>();
    if (_playPlayerPickupAnimation && gesture) gesture->PlayAnimation(); // last: he may close the game meanwhile
}
