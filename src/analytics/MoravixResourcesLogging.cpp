/*
 * Listens to the player's inventory from the first frame on and batches its changes by item
 * through the base class. If no inventory is registered by then, nothing is subscribed and nothing
 * is reported.
 */
#include "analytics/MoravixResourcesLogging.hpp"
#include "items/equipment/EquipmentItem.hpp"
#include "items/inventory/IInventoryBroadcast.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/utilities/StringUtilities.hpp"
#include <algorithm>

DESCRIBE(MoravixResourcesLogging) { FIELDS(_ignoreElements); }

void MoravixResourcesLogging::OnFirstFrame()
{
    if (auto* const bag = DiNodeExternal::TryGet<IInventoryBroadcast>("player-inventory-collection"))
        bag->OnSlotChanged.Add(this, &MoravixResourcesLogging::OnSlotChanged);
}

void MoravixResourcesLogging::OnSlotChanged(const ChangeArgs& change)
{
    if (dynamic_cast<EquipmentItem*>(change.element.Get()) || std::ranges::count(_ignoreElements, change.element))
        return;

    const Flow flow = change.type == Items::ChangeType::Add ? Flow::Income : Flow::Outcome;
    // The flow already holds the direction, so the count goes without its sign: a change from 8 to
    // 5 is an outcome with start 8 and count 3.
    Add({StringUtilities::ToLowerAndUnderscore(change.element->name), flow, change.place, change.oldAmount,
         std::abs(change.delta())});
}

void MoravixResourcesLogging::Report(const Batch& batch, const std::string& source) const
{
    MoravixSdk::Get().TrackEvent(batch.subject + "_" + NameOf(batch.flow), {batch.count, batch.start}, {source});
}
