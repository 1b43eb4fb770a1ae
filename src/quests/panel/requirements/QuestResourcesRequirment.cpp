#include "quests/panel/requirements/QuestResourcesRequirment.hpp"
#include "items/elements/InventoryRoot.hpp"
#include "kernel/assets/RootDatabase.hpp"

DESCRIBE(QuestResourcesRequirment::SaveData) { FIELDS(requiredResources, remainedResources, IsComplete); }
DESCRIBE(QuestResourcesRequirment) {}

QuestResourcesRequirment::QuestResourcesRequirment(InventoryCollection required, InventoryCollection remained)
    : _requiredResources(std::move(required)), _remainedResources(std::move(remained))
{}

void QuestResourcesRequirment::UpdateRequirments(InventoryCollection required, InventoryCollection remained)
{
    _requiredResources = std::move(required);
    _remainedResources = std::move(remained);
    onRemainedChanged();
}

void QuestResourcesRequirment::CountMissing(InventoryCollection required, const IInventory& held)
{
    InventoryCollection remained;
    for (const auto& slot : required.GetSlots()) {
        const auto heldSlot = held.GetSlot(slot->element);
        remained.Add(slot->element, slot->amount - (heldSlot ? heldSlot->amount : 0));
    }
    UpdateRequirments(std::move(required), std::move(remained));
}

void QuestResourcesRequirment::SetPreComplete()
{
    onPreComplete();
    _isComplete = true;
}

void QuestResourcesRequirment::NeedToUpdate()
{
    _isComplete = false;
    onUpdateNeeded();
}

float QuestResourcesRequirment::GetNormalizedProgress() const
{
    const int required = _requiredResources.GetTotalCount();
    return required == 0 ? 1 : 1 - float(_remainedResources.GetTotalCount()) / float(required);
}

std::string QuestResourcesRequirment::Save() const
{
    return WriteRecord(SaveData{InventoryCollectionExtension::GetSaveArray(_requiredResources.GetSlots()),
                                InventoryCollectionExtension::GetSaveArray(_remainedResources.GetSlots()),
                                _isComplete});
}

void QuestResourcesRequirment::Load(const std::string& raw)
{
    SaveData saved;
    if (!ReadRecord(saved, raw)) return;
    if (saved.IsComplete) {
        _isComplete = true;
        return;
    }
    const InventoryRoot* items = RootDatabase::Get<InventoryRoot>();
    if (!items) return;
    _requiredResources = {};
    _remainedResources = {};
    InventoryCollectionExtension::SetSaveArray(_requiredResources, saved.requiredResources, *items);
    InventoryCollectionExtension::SetSaveArray(_remainedResources, saved.remainedResources, *items);
}
