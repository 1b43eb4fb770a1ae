/*
 * Mirrors one slot record of a station in the window. SetData attaches the record, and the first
 * call also subscribes to the station's events, most of which lead to UpdateData; that picks the
 * state and restarts the displayed timer from the record. Skips and collecting go the other way,
 * into the station's process, which changes the record. SetData must therefore come before any
 * event or click is handled.
 */
#include "crafting/stations/window/UICraftStationProcessSlot.hpp"
#include "config/tables/CellText.hpp"
#include "crafting/shared/Craft.hpp"
#include "crafting/shared/CraftViews.hpp"
#include "crafting/stations/CraftStationInstanceData.hpp"
#include "crafting/stations/window/UICraftStationProcessSlotsHandler.hpp"
#include "engine/canvas/Element.hpp"
#include "engine/platform/Log.hpp"
#include "ui/popups/CountIconPopup.hpp"
#include "ui/widgets/UIResourceSlot.hpp"
#include "upgrades/timer/ProcessTimer.hpp"
#include <algorithm>

DESCRIBE(UICraftStationProcessSlot::StatePreset) { FIELDS(state, background, activateObjects, deactivateObjects); }
DESCRIBE(UICraftStationProcessSlot)
{
    FIELDS(_craftSlot, _addResourcePopup, _processTimer, _statePresets);
    OPERATIONS(OnGet);
}

// ---- Mirroring the record

void UICraftStationProcessSlot::SetData(CraftStationInstanceData& data,
                                        std::shared_ptr<CraftStationBehaviourData::ProcessSlotData> record)
{
    // SetData runs again whenever the slots are reordered, and listening each time would add the
    // same handlers repeatedly.
    if (!_data) Listen(data);
    _slotData = std::move(record);
    UpdateData();
    // An offer is recorded only for a running craft with at least one second left, so 0.6 seconds
    // reports none.
    if (_slotData->IsProcess() && _slotData->lostTime >= 1) CraftViews::TrackVideoOffer(_processTimer->AdPlacementKey);
}

void UICraftStationProcessSlot::Listen(CraftStationInstanceData& data)
{
    _data = &data;
    // The resting position is read once, before any gain is shown, so every later gain can start
    // from the same place.
    _startPositionAddResourcePopup = _addResourcePopup->Require<Element>().GetAnchoredPosition();
    CraftStationBehaviourProcess& crafts = data.Process();
    for (Event<>* change : {&crafts.onAdd, &crafts.onReadyGet, &crafts.onRemoveLostTime, &crafts.onPause})
        change->Add(this, &UICraftStationProcessSlot::UpdateData);
    crafts.onGet.Add(this, [this] {
        if (_slotData->IsEmpty()) UpdateData(); // the others would begin again, and report their offers once more
    });
    _processTimer->onSkipTimer.Add(this, &UICraftStationProcessSlot::RemoveLostTime);
}

void UICraftStationProcessSlot::UpdateData()
{
    if (_slotData->IsEmpty()) {
        SetState(State::Empty);
        _processTimer->AdPlacementKey.clear();
        _processTimer->SetDone(); // the timer may have shown a craft that now stands in another slot
    } else {
        ShowCraft();
    }
    if (auto* const handler = Owner().GetComponentInParent<UICraftStationProcessSlotsHandler>()) handler->OnUpdate();
}

void UICraftStationProcessSlot::ShowCraft()
{
    const auto& record = *_slotData;
    const Craft craft(*record.recipe);
    // Readiness is tested first, so a finished craft shows as complete even if its pause flag is
    // set.
    SetState(record.isReadyGet ? State::Complete : record.isPause ? State::Pause : State::Process);
    _processTimer->AdPlacementKey = craft.GetADPlacement();
    CraftViews::ShowProduct(*_craftSlot, craft);
    if (record.isReadyGet) return _processTimer->OnComplete(/*invoke*/ true);

    // The timer takes over the record's numbers: with lostTime 30 and allTime 120 it starts with
    // 30 of 120 seconds left.
    _processTimer->StartTimer(record.lostTime, record.allTime, /*isLoad*/ false, /*isReplay*/ true);
    _processTimer->SetPause(record.isPause);
    if (record.isPause) _processTimer->ResetVisual();
}

void UICraftStationProcessSlot::SetState(State state)
{
    // The tile bounces only when a craft starts in an empty slot, not when a waiting one gets its
    // turn. This needs the previous state, so _currentState is assigned last.
    if (state == State::Process && _currentState == State::Empty) CraftViews::Bounce(Owner());
    const auto preset = std::ranges::find(_statePresets, state, &StatePreset::state);
    // Without a preset nothing changes, and _currentState keeps its old value too.
    if (preset == _statePresets.end()) return Log::Error("State Preset = null, " + CellText::Write(state), this);

    for (const Ref<SceneObject>& object : preset->activateObjects)
        if (object) object->SetActive(true);
    for (const Ref<SceneObject>& object : preset->deactivateObjects)
        if (object) object->SetActive(false);
    _craftSlot->SetBackground(preset->background);
    _currentState = state;
}

// ---- What the player does

void UICraftStationProcessSlot::RemoveLostTime(float seconds)
{
    _data->Process().Skip(*_slotData, seconds, _processTimer->GemsConsumedForSkip); // this calls `UpdateData` in turn
}

void UICraftStationProcessSlot::OnGet()
{
    // The button can be pressed in any state, so a slot with no record or an unfinished craft is
    // ignored.
    if (!_slotData || !_slotData->IsComplete()) return;
    // The gain is shown before collecting, because the product is read from the record's recipe,
    // which may be gone once the slot is emptied.
    CraftViews::ShowGain(*_addResourcePopup, Owner(), _startPositionAddResourcePopup, Craft(*_slotData->recipe));
    _data->Process().OnGet(*_slotData);
    UpdateData();
}
