/*
 * Rebuilds the list of recipes each time the station's window is shown, with one copied slot per
 * record. Every slot gets its record before the sorting, which asks it for its lock and marker.
 * Listeners of onInitSlots are told last, so they find the finished order.
 */
#include "crafting/stations/window/UICraftStationRecipeSlotsHandler.hpp"
#include "crafting/stations/CraftStationInstanceData.hpp"
#include "crafting/stations/window/UICraftStationPopup.hpp"
#include "crafting/stations/window/UICraftStationRecipeSlot.hpp"
#include <algorithm>

DESCRIBE(UICraftStationRecipeSlotsHandler)
{
    FIELDS(onInitSlots, _craftStationPopup, _parent, _template);
    OPERATIONS(SortingSlotsToOrder);
}

void UICraftStationRecipeSlotsHandler::OnEnabled()
{
    _craftStationPopup->onShow.Add(this, &UICraftStationRecipeSlotsHandler::InitSlots);
}

void UICraftStationRecipeSlotsHandler::OnDisabled()
{
    _craftStationPopup->onShow.Remove(this, &UICraftStationRecipeSlotsHandler::InitSlots);
}

void UICraftStationRecipeSlotsHandler::InitSlots(CraftStationInstanceData& data)
{
    _slots.clear();
    _parent->DestroyChildrenNow();
    for (const auto& record : data.Process().RecipeSlotsData()) {
        _slots.push_back(_template->Copy(_parent.Get()).GetComponent<UICraftStationRecipeSlot>());
        _slots.back()->SetData(data, record);
    }
    SortingSlotsToOrder();
    onInitSlots();
}

void UICraftStationRecipeSlotsHandler::SortingSlotsToOrder()
{
    std::vector<Ref<UICraftStationRecipeSlot>> sorted = _slots;
    // Pairs compare by lock first, then by marker: (Open, false) is open with a marker, then come
    // (Open, true), (Lock, false) and (Lock, true). Equal pairs keep the station's order, and
    // sorting a copy leaves _slots as it is.
    std::ranges::stable_sort(sorted, {},
                             [](const auto& slot) { return std::pair(slot->CurrentState(), !slot->ShowNewMarker()); });
    for (int place = 0; const auto& slot : sorted) slot->Owner().SetSiblingIndex(place++);
}
