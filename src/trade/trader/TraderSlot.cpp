/*
 * Ties a slot to its offer and redraws it on changes. SetData stores the record before it
 * subscribes, because Purchases reads the stored data, and then draws the slot at once. UpdateData
 * hides a slot that is used up and leaves the drawing to ShowOffer.
 */
#include "trade/trader/TraderSlot.hpp"
#include "crafting/shared/CraftViews.hpp"
#include "crafting/stations/CraftStationInstanceData.hpp"
#include "crafting/stations/window/UICraftStationPopup.hpp"
#include "trade/trader/TraderGroup.hpp"

DESCRIBE(TraderSlot) {}

void TraderSlot::SetData(CraftStationInstanceData& data, std::shared_ptr<Record> slotData)
{
    _data = &data;
    _slotData = std::move(slotData);
    Purchases().onGet.Add(this, &TraderSlot::UpdateData);
    Listen();
    UpdateData();
}

void TraderSlot::OnDisabled()
{
    // Merely looking at an offer keeps its marker; it goes when the slot is disabled with a craft
    // count above zero.
    if (_slotData && _slotData->countCraft > 0) _slotData->showNewMarker = false;
}

void TraderSlot::UpdateData()
{
    Owner().SetActive(!IsDisable());
    ShowOffer();
    onUpdate(_slotData->recipe.Get());
}

void TraderSlot::UpdateGroup() const { Owner().RequireInParent<TraderGroup>().UpdateEnable(); }

void TraderSlot::StepAside() const
{
    Owner().RequireInParent<UICraftStationPopup>().HideAndShowWitchDelay(CraftViews::hintTime);
}

CraftStationBehaviourProcess& TraderSlot::Purchases() const { return _data->Process(); }
