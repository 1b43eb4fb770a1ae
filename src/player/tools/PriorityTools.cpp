/*
 * Decides which hand tool the player holds and keeps the worn equipment, the tool's tag and the
 * animator's pose in step with it. Add and Remove go through SetActivate, and Add leaves at most
 * one tool active. OnAddActionTag puts all of them away, and until OnRemoveActionTag the event
 * handlers leave his hand alone. The default tool is merely worn: it gets no tag and no Activate
 * call.
 */
#include "player/tools/PriorityTools.hpp"
#include "engine/animation/Animator.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/IDiNode.hpp"
#include <algorithm>

DESCRIBE(PriorityTools::PriorityItem) { FIELDS(item, createSlot, toolsTypeValue); }
DESCRIBE(PriorityTools) { FIELDS(_defaultTool, _priorityItems); }

void PriorityTools::OnWake()
{
    const IDiNode& node = IDiNode::Of(Owner());
    _gameplayAttributes = node.Get<GameplayAttributes>();
    _animator = node.Get<Animator>();
    _characterInventory = node.Get<CharacterInventory>();
    _characterEquipment = node.Get<CharacterEquipment>();
    // Lowest index first; tools with the same index keep their authored order.
    std::ranges::stable_sort(_priorityItems, {}, &PriorityItem::Index);
}

void PriorityTools::OnEnabled()
{
    _characterEquipment->OnEquipmentAdded.Add(this, &PriorityTools::OnEquipmentAdded);
    _characterEquipment->OnEquipmentRemoved.Add(this, &PriorityTools::OnEquipmentRemoved);
    _gameplayAttributes->onTagsChangedDeffered.Add(this, &PriorityTools::OnTagsChanged);
}
void PriorityTools::OnDisabled()
{
    _characterEquipment->OnEquipmentAdded.Remove(this, &PriorityTools::OnEquipmentAdded);
    _characterEquipment->OnEquipmentRemoved.Remove(this, &PriorityTools::OnEquipmentRemoved);
    _gameplayAttributes->onTagsChangedDeffered.Remove(this, &PriorityTools::OnTagsChanged);
}

void PriorityTools::OnEquipmentAdded()
{
    if (!AreHandsBusy()) ShowPose(); // what he is given for an action keeps its own
}

void PriorityTools::OnEquipmentRemoved()
{
    if (IsLive()) UpdateView();
}

/// An action that has ended leaves his hand empty, or gives him something.
void PriorityTools::OnTagsChanged()
{
    if (AreHandsBusy()) return;
    ShowPose();
    if (!_characterEquipment->GetSlot(EquipmentItemType::Tool)) UpdateView();
}

// ---- Out and away

bool PriorityTools::IsCanAdd(int index) const
{
    const PriorityItem* const active = FindActive();
    // Only a strictly lower index wins: against an active 3, a 2 may come out but another 3 may
    // not. Add does not repeat this test, so ask here first.
    return !_isDisable && (!active || active->Index() > index);
}

void PriorityTools::Add(GameplayTag tag)
{
    PriorityItem* wanted = nullptr;
    for (PriorityItem& tool : _priorityItems) {
        if (tool.Tag() != tag)
            SetActivate(tool, false);
        else if (tool.item)
            wanted = &tool;
    }
    // Comes after the loop, so that the old tool is off before the new one is put on, wherever the
    // two stand in the list.
    if (wanted) SetActivate(*wanted, true);
}

void PriorityTools::Remove(GameplayTag tag)
{
    const auto active = std::ranges::find_if(
        _priorityItems, [tag](const PriorityItem& tool) { return tool.isActivate && tool.Tag() == tag; });
    // Removing a tool that is not out changes nothing, so the default tool is not put on again.
    if (active == _priorityItems.end()) return;
    SetActivate(*active, false);
    CheckTakeDefaultTool();
}

void PriorityTools::OnAddActionTag()
{
    // Set before the tools go, so that handlers called on the way find the hands busy and put
    // nothing back.
    _isDisable = true;
    for (PriorityItem& tool : _priorityItems) SetActivate(tool, false);
}

void PriorityTools::OnRemoveActionTag()
{
    // Cleared first, because CheckTakeDefaultTool does nothing while the hands are busy. The tool
    // he had before the action does not come back by itself.
    _isDisable = false;
    CheckTakeDefaultTool();
}

const PriorityTools::PriorityItem* PriorityTools::FindActive() const
{
    const auto active = std::ranges::find_if(_priorityItems, &PriorityItem::isActivate);
    return active == _priorityItems.end() ? nullptr : &*active;
}

void PriorityTools::SetActivate(PriorityItem& tool, bool enable)
{
    // An entry without an item leaves here as well: Add never enables it, so there is nothing to
    // disable.
    if (tool.isActivate == enable) return;
    // Changed before the calls below, so that a handler they set off already sees the new state in
    // FindActive.
    tool.isActivate = enable;
    if (enable) {
        WearEquipment(tool);
        _gameplayAttributes->AddTag(tool.Tag());
        tool.item->Activate();
    } else {
        UnWearEquipment(tool);
        _gameplayAttributes->RemoveTag(tool.Tag());
        tool.item->Deactivate();
    }
    ShowPose();
}

// ---- What is in his hand

/// An item may have set a pose as he got it.
void PriorityTools::ShowPose()
{
    const PriorityItem* const active = FindActive();
    _animator->SetFloat("tools_type", active ? active->toolsTypeValue : 0);
}

/// Whoever took something off may be about to put something else on, so this waits a moment.
void PriorityTools::UpdateView()
{
    constexpr float delay = 0.1f; // seconds
    DelayCall(delay, [this] {
        // Everything is looked up after the wait, since an action or another tool may have begun
        // meanwhile.
        if (AreHandsBusy()) return;
        const PriorityItem* const active = FindActive();
        WearEquipment(active ? *active : _defaultTool);
    });
}

void PriorityTools::CheckTakeDefaultTool()
{
    if (!AreHandsBusy() && !HasActivate()) WearEquipment(_defaultTool);
}

bool PriorityTools::AreHandsBusy() const
{
    return _isDisable || _gameplayAttributes->HasTag(GameplayTag::CharacterInAction);
}

void PriorityTools::WearEquipment(const PriorityItem& tool)
{
    if (const auto slot = GetEquipmentSlot(tool)) _characterEquipment->PushEquipment(slot, true);
}

void PriorityTools::UnWearEquipment(const PriorityItem& tool)
{
    if (const auto slot = GetEquipmentSlot(tool)) _characterEquipment->RemoveEquipment(slot);
}

CharacterEquipment::Slot PriorityTools::GetEquipmentSlot(const PriorityItem& tool) const
{
    const Ref item = tool.item ? tool.item->GetEquipmentItem() : nullptr;
    if (!item) return nullptr;
    if (auto owned = _characterInventory->Collection().GetSlot<EquipmentItemSlot>(item)) return owned;
    // Finds a lent item again while he wears it. Without this, taking it off would make a new slot
    // instead of naming the worn one.
    if (auto worn = _characterEquipment->GetSlot(*item)) return worn;
    if (!tool.createSlot) return nullptr;

    // The inventory does not hold this item, so he gets a slot made for the moment, which is not
    // added there.
    const auto lent = MakeOwned<EquipmentItemSlot>(item);
    lent->UpTierLevel();
    return lent;
}
