/*
 * Listens to the player's inventory and reports each matching change at once, without the batches
 * that other flow reports use. It subscribes in the first frame, provided that the inventory can
 * be found then.
 */
#include "analytics/MoravixUniqueItemLogging.hpp"
#include "engine/platform/Log.hpp"
#include "items/equipment/EquipmentItem.hpp"
#include "items/inventory/IInventoryBroadcast.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/utilities/StringUtilities.hpp"
#include <algorithm>

DESCRIBE(MoravixUniqueItemLogging) { FIELDS(_uniqueItems); }

void MoravixUniqueItemLogging::OnFirstFrame()
{
    if (auto* const bag = DiNodeExternal::TryGet<IInventoryBroadcast>("player-inventory-collection"))
        bag->OnSlotChanged.Add(this, &MoravixUniqueItemLogging::OnSlotChanged);
}

void MoravixUniqueItemLogging::OnSlotChanged(const ChangeArgs& change)
{
    // Lets through equipment and the listed items; everything else is dropped here.
    if (!dynamic_cast<EquipmentItem*>(change.element.Get()) && !std::ranges::count(_uniqueItems, change.element))
        return;

    // Every type of change other than Add counts as a loss.
    const Flow flow = change.type == Items::ChangeType::Add ? Flow::Income : Flow::Outcome;
    const std::string item = StringUtilities::ToLowerAndUnderscore(change.element->name);
    const std::string source = GetSource(change.place);
    if (_showLogs)
        Log::Info(NameOf(flow) + " unique item: " + item + ", " + std::to_string(change.oldAmount) + ", " + source);
    MoravixSdk::Get().TrackItem(item, flow, change.oldAmount, source, "Free");
}
