/*
 * Keeps two item lists, what is required and what is still missing, and tells its listeners when
 * they change. The missing list is either handed in ready or computed by `CountMissing` from an
 * inventory. A separate flag says whether the requirement counts as met; the amounts do not set
 * it, only `SetPreComplete` and loading do.
 */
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
    _requiredResources = std::move(required);
    CountMissing(held);
}

// An item that is not in `held` counts as 0. With 10 required, holding 4 adds 6 and holding 12
// adds -2, so readers have to clamp. The list is swapped in whole before the event, so listeners
// do not see half a count.
void QuestResourcesRequirment::CountMissing(const IInventory& held)
{
    InventoryCollection remained;
    for (const auto& slot : _requiredResources.GetSlots()) {
        const auto heldSlot = held.GetSlot(slot->element);
        remained.Add(slot->element, slot->amount - (heldSlot ? heldSlot->amount : 0));
    }
    _remainedResources = std::move(remained);
    onRemainedChanged();
}

void QuestResourcesRequirment::CountMissing(const std::vector<std::shared_ptr<IRequirement>>& requirements,
                                            const IInventory& held)
{
    for (const auto& requirement : requirements)
        if (auto* const items = dynamic_cast<QuestResourcesRequirment*>(requirement.get())) items->CountMissing(held);
}

void QuestResourcesRequirment::SetPreComplete()
{
    // A listener that looks for the next open requirement right here would find this one again;
    // the counter row therefore waits for its fade before it searches.
    onPreComplete();
    _isComplete = true;
}

void QuestResourcesRequirment::NeedToUpdate()
{
    // Cleared before the event, because the counter row searches at once and passes over
    // requirements that are complete.
    _isComplete = false;
    onUpdateNeeded();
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
    // For a met requirement only the flag is restored; the saved lists are not read.
    if (saved.IsComplete) {
        _isComplete = true;
        return;
    }
    const Ref items = RootDatabase::Get<InventoryRoot>();
    if (!items) return;
    _requiredResources = {};
    _remainedResources = {};
    InventoryCollectionExtension::SetSaveArray(_requiredResources, saved.requiredResources, *items);
    InventoryCollectionExtension::SetSaveArray(_remainedResources, saved.remainedResources, *items);
}
