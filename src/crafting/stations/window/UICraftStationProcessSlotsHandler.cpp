/*
 * Rebuilds a row of slots whenever the station's window is shown, and keeps each copy bound to the
 * station's process slot with the same index. InitSlots stores the station, so until the first
 * show OnUpdate has nothing to count. Afterwards onUpdateOrder rebinds the copies, while OnUpdate
 * refreshes the counter and the ticking.
 */
#include "crafting/stations/window/UICraftStationProcessSlotsHandler.hpp"
#include "crafting/shared/CraftViews.hpp"
#include "crafting/stations/CraftStationInstanceData.hpp"
#include "crafting/stations/window/UICraftStationPopup.hpp"
#include "crafting/stations/window/UICraftStationProcessSlot.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/canvas/Text.hpp"
#include <algorithm>

DESCRIBE(UICraftStationProcessSlotsHandler)
{
    FIELDS(_craftStationPopup, _parent, _template, _countText, _timerAudio);
    OPERATIONS(OnUpdate);
}

void UICraftStationProcessSlotsHandler::OnEnabled()
{
    _craftStationPopup->onShow.Add(this, &UICraftStationProcessSlotsHandler::InitSlots);
}

void UICraftStationProcessSlotsHandler::OnDisabled()
{
    _craftStationPopup->onShow.Remove(this, &UICraftStationProcessSlotsHandler::InitSlots);
    if (_data) _data->Process().onUpdateOrder.Remove(this, &UICraftStationProcessSlotsHandler::UpdateSlots);
}

void UICraftStationProcessSlotsHandler::InitSlots(CraftStationInstanceData& data)
{
    _data = &data;
    _slots.clear();
    _parent->DestroyChildrenNow();
    // One copy per process slot, as UpdateSlots reads both lists by the same index: with 3 process
    // slots, the copies 0 to 2 are made before any is filled.
    while (_slots.size() < data.Process().ProcessSlots().size())
        _slots.push_back(_template->Copy(_parent.Get()).GetComponent<UICraftStationProcessSlot>());
    UpdateSlots();
    data.Process().onUpdateOrder.Add(this, &UICraftStationProcessSlotsHandler::UpdateSlots);
}

void UICraftStationProcessSlotsHandler::UpdateSlots()
{
    for (std::size_t i = 0; i < _slots.size(); ++i) _slots[i]->SetData(*_data, _data->Process().ProcessSlots()[i]);
}

void UICraftStationProcessSlotsHandler::OnUpdate()
{
    if (!_data) return;
    UpdateCountText();
    UpdateTimerSound();
}

void UICraftStationProcessSlotsHandler::UpdateCountText() const
{
    const CraftStationBehaviourProcess& crafts = _data->Process();
    _countText->SetText(
        CraftViews::GetCounterText("crafting ", crafts.CountNotEmptyRecipe(), crafts.countProcessSlots));
}

void UICraftStationProcessSlotsHandler::UpdateTimerSound() const
{
    // One running slot is enough for the sound, and an empty row stops it.
    if (std::ranges::any_of(_slots, [](const auto& slot) { return slot->IsProcess(); }))
        _timerAudio->Play();
    else
        _timerAudio->Stop();
}
