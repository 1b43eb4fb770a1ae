/*
 * Looks for the required tool in the player's inventory and waits until its level is high enough.
 * `Enable` makes the first check, which repeats on inventory changes while the tool is absent and
 * on level-ups while it is too low. Completion is not saved, only the item and level.
 */
#include "quests/panel/requirements/QuestEquipRequirement.hpp"
#include "items/elements/InventoryRoot.hpp"
#include "items/equipment/EquipmentItemSlot.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "kernel/services/DiNodeExternal.hpp"

DESCRIBE(QuestEquipRequirement::ExportData) { FIELDS(equipKey, equipLevel); }
DESCRIBE(QuestEquipRequirement) { FIELDS(_neededLevel, _item); }

QuestEquipRequirement::QuestEquipRequirement(EquipmentItem& item, int requiredLevel)
    : _neededLevel(requiredLevel), _item(&item)
{}

void QuestEquipRequirement::Enable()
{
    if (_isComplete) return;
    _inventory = DiNodeExternal::Get<CharacterInventory>();
    if (_inventory) Check();
}

// `TierLevel` counts from 0: for level 3, a slot at 1 gives 2 and is watched, while a slot at 2
// gives 3 and passes.
void QuestEquipRequirement::Check()
{
    // Must run before `_neededSlot` is replaced, as the handler sits on the old slot.
    StopWatching();
    _neededSlot = _inventory->Collection().GetSlot<EquipmentItemSlot>(_item).get();
    if (!_neededSlot) {
        _inventory->Collection().OnChanged.Add(this, &QuestEquipRequirement::Check);
    } else if (_neededSlot->TierLevel() + 1 < _neededLevel) {
        _neededSlot->OnLevelUp.Add(this, &QuestEquipRequirement::Check);
    } else {
        _isComplete = true;
        OnRequirementPassed();
    }
}

void QuestEquipRequirement::StopWatching()
{
    if (_neededSlot) _neededSlot->OnLevelUp.Remove(this, &QuestEquipRequirement::Check);
    _inventory->Collection().OnChanged.Remove(this, &QuestEquipRequirement::Check);
}

std::string QuestEquipRequirement::Save() const
{
    return WriteRecord(ExportData{_item ? _item->name : "", _neededLevel});
}

void QuestEquipRequirement::Load(const std::string& raw)
{
    ExportData saved;
    const Ref items = RootDatabase::Get<InventoryRoot>();
    InventoryElement* element = items && ReadRecord(saved, raw) ? items->FindElement(saved.equipKey) : nullptr;
    // Unreadable data or an unknown item leaves the requirement as it was.
    if (!element) return;
    _item = dynamic_cast<EquipmentItem*>(element);
    _neededLevel = saved.equipLevel;
}
