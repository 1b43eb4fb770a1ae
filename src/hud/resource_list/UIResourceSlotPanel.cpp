/*
 * Keeps one row in step with the amount of its item. `InitPanel` ties the row to the item and
 * shows the first amount; later ones come from the collection's event. Both end in `UpdateSlot`,
 * which writes the number with a bounce or removes the row.
 */
#include "hud/resource_list/UIResourceSlotPanel.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/time/Sequence.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"

DESCRIBE(UIResourceSlotPanel) { FIELDS(_resourceIcon, _backSelect, _resourceCount); }

void UIResourceSlotPanel::InitPanel(CharacterInventoryCollection& collection, CommonItem& element)
{
    _element = &element;
    _resourceIcon->SetSprite(element.icon());
    collection.OnSlotChanged.Add(this, &UIResourceSlotPanel::OnSlotChanged);
    // Comes last, because an amount below 1 destroys the row within this call.
    UpdateSlot(collection.GetAmount(&element));
}

void UIResourceSlotPanel::OnSlotChanged(const ChangeArgs& change)
{
    if (change.element == _element) UpdateSlot(change.newAmount);
}

void UIResourceSlotPanel::UpdateSlot(int amount)
{
    if (amount < 1) return RemoveSlot();
    _resourceCount->SetText(std::to_string(amount));
    PlayBounceAnimation();
}

void UIResourceSlotPanel::RemoveSlot()
{
    // Listeners hear of it while the row still exists. Nothing may follow `DestroyNow`, which ends
    // this component too.
    onSlotRemoved(this);
    Owner().DestroyNow();
}

void UIResourceSlotPanel::PlayBounceAnimation()
{
    Tween::KillAllOf(Owner());
    // A bounce that was cut short leaves the row at some scale between, so the next one has to
    // start from 1.
    Owner().SetLocalScale(Vector3::one);
    Sequence(Owner())
        .Append(Tween::Scale(Owner(), 1.05f, 0.15f).Ease(OutBack))
        .Append(Tween::Scale(Owner(), 1, 0.1f).Ease(Linear));
}

void UIResourceSlotPanel::EnableSelect(bool isSelected)
{
    // Without this, each renewal of a pin would play the animation again.
    if (_backSelect->IsActive() == isSelected) return;
    Tween::KillAllOf(*_backSelect);
    _backSelect->SetActive(isSelected);
    if (isSelected) Tween::Scale(*_backSelect, {1.1f, 1.2f, 1.1f}, 0.15f).From(1).Ease(OutBack);
}
