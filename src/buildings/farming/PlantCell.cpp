/*
 * Runs a crop cell as a state machine: changes go through `SetState`, which updates the look, the
 * harvest node and the listeners, while `OnFrame` does the work of the present state. Growth is
 * measured from a saved timestamp, so it needs no running frames; wilting and recovery add up
 * frame time. Until `Load` has run, the state is `None` and `Save` returns no record. A harvest
 * comes back through the node's `onFelled`, and `Recover` then leads to `Planting` for the next
 * round.
 */
#include "buildings/farming/PlantCell.hpp"
#include "buildings/farming/PlantCell_Ground.hpp"
#include "buildings/farming/PlantCell_Plant.hpp"
#include "buildings/farming/PlantCellsController.hpp"
#include "engine/data/Record.hpp"
#include "engine/time/Time.hpp"
#include "kernel/time/Timestamps.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "save/SaveableExtension.hpp"
#include <algorithm>
#include <limits>

DESCRIBE(PlantCell::SaveStruct)
{
    FIELDS(State, WateredProgress, RipeProgressTimestamp, SpoiledProgress, RecoveryProgress, RecoveryCyclesCount);
}
DESCRIBE(PlantCell)
{
    FIELDS(DryAtStart, RipeDuration, RipeDurationRecycle, SpoiledDiration, RecoveryDuration, AutoWateredSpeed, plant,
           ground, extractableResource, _steps, _dryMark);
    OPERATIONS(Watering, Planting, PrepareForPlanting, ClearedCell);
}

void PlantCell::OnWake()
{
    _extractableDrop = extractableResource->TotalDropCount();
    _bedOfPlants = Owner().GetComponentInParent<PlantCellsController>();
    plant->HideDeadState();
}

void PlantCell::OnEnabled() { extractableResource->onFelled.Add(this, &PlantCell::OnFelled); }
void PlantCell::OnDisabled() { extractableResource->onFelled.Remove(this, &PlantCell::OnFelled); }

// ---- The record

void PlantCell::OnFirstFrame()
{
    constexpr float delay = 0.25f; // seconds; its node and its bed have their records by then
    UpdateNode();
    Tween::Call(*this, delay, [this] { Load(); }).Unscaled();
}

void PlantCell::Load()
{
    SaveStruct saved;
    if (!SaveableExtension::LoadData(*this, saved)) saved.State = int(DryAtStart ? State::Dry : State::Dead);
    WateredProgress = saved.WateredProgress;
    RipeProgressTimestamp = saved.RipeProgressTimestamp;
    SpoiledProgress = saved.SpoiledProgress;
    RecoveryProgress = saved.RecoveryProgress;
    _recoveryCyclesCount = saved.RecoveryCyclesCount;
    // Should the two records disagree, nothing could be harvested here ever again.
    if (State(saved.State) != State::Collected) extractableResource->CompleteFelledState();
    SetState(State(saved.State));
    // `Planting` resets the timestamp to 0, so from the second cycle on it is the count that keeps
    // the steps visible on a dry cell.
    _steps->SetActive(RipeProgressTimestamp > 0 || _recoveryCyclesCount > 0);
    _isLoaded = true;
}

std::string PlantCell::Save()
{
    if (!_isLoaded) return {};
    return WriteRecord(SaveStruct{int(state), WateredProgress, RipeProgressTimestamp, SpoiledProgress, RecoveryProgress,
                                  _recoveryCyclesCount});
}

bool PlantCell::SaveStruct::IsSound() const
{
    // Rejects `None`, which stands for a cell that has not loaded, and numbers beyond the enum.
    // The `>= 0` tests also fail for NaN.
    const bool isState = State > int(PlantCell::State::None) && State <= int(PlantCell::State::ReadyForPlanting);
    return isState && Timestamps::IsSound(RipeProgressTimestamp) && WateredProgress >= 0 && SpoiledProgress >= 0 &&
           RecoveryProgress >= 0 && RecoveryCyclesCount >= 0;
}

// ---- States

void PlantCell::SetState(State target)
{
    Show(target);
    if (target == State::Growth) {
        // 0 means a fresh start. Growth restored by `Load` keeps its timestamp and raises no
        // `onWatered`, as `_isLoaded` is still false then.
        if (RipeProgressTimestamp == 0) RipeProgressTimestamp = Timestamps::GetTimestamp();
        if (_isLoaded) onWatered();
    }
    state = target;
    // Must follow the assignment, because `IsHarvestable` reads `state`. The listeners of
    // `onStateChanged` come last and find the node already updated.
    UpdateNode();
    onStateChanged(target);
}

void PlantCell::Show(State target) const
{
    if (_dryMark) _dryMark->SetActive(target == State::Dry);
    switch (target) {
    case State::Dead:
        return plant->ShowDeadInstant();
    case State::Dry:
        return plant->SetGrowth(0);
    case State::Ripe:
        return plant->SetGrowth(1);
    case State::Spoiled:
        return plant->ShowSpoiled();
    case State::Collected:
    case State::ClearedCell:
        return plant->HideAll();
    default:
        return;
    }
}

void PlantCell::UpdateNode()
{
    extractableResource->SetCollidersEnabled(IsHarvestable());
    // Removing the old entry first leaves at most one lock of this cell, however often this runs.
    std::erase(extractableResource->LockExtraction, this);
    if (!IsHarvestable()) extractableResource->LockExtraction.emplace_back(this);
    extractableResource->SetTotalAmount(state == State::Spoiled ? 0 : _extractableDrop);
}

void PlantCell::OnFrame()
{
    if (state == State::Growth)
        Grow();
    else if (state == State::Ripe)
        Wilt();
    else if (state == State::Collected)
        Recover();
    Watering(AutoWateredSpeed * Time::Delta());
    ground->SetWetness(WateredProgress);
}

// ---- One cycle

void PlantCell::PrepareForPlanting()
{
    if (state == State::Dead) SetState(State::ReadyForPlanting);
}

void PlantCell::Planting()
{
    // A `Collected` cell passes this test, so planting it from outside cuts its recovery short and
    // leaves the cycle uncounted.
    if (state == State::Dry || state == State::Growth || IsHarvestable()) return;
    extractableResource->CompleteFelledState();
    if (UseWaterForRecycle) WateredProgress = 0;
    // Makes `SetState` take a new timestamp when growth begins; with the old one, the last cycle's
    // time would count too.
    RipeProgressTimestamp = 0;
    SetState(State::Dry);
}

bool PlantCell::CanWateting() const { return state == State::Dry && _bedOfPlants && _bedOfPlants->CanWatering(); }

void PlantCell::Watering(float amount)
{
    if (!CanWateting()) return;
    WateredProgress += amount;
    if (WateredProgress >= 1) SetState(State::Growth);
}

float PlantCell::GrownSeconds() const
{
    return std::max(Timestamps::SecondsPassedFromTimestamp(RipeProgressTimestamp), 0.0f);
}

void PlantCell::Grow()
{
    Timestamps::Correct(RipeProgressTimestamp); // the clock may be set back while the game runs
    _steps->SetActive(true);
    // With 16 seconds to ripen, 4 seconds give 0.25; after a harvest, `RipeDurationRecycle` of 10
    // seconds makes that 0.4.
    plant->SetGrowth(RipeProgressNormalized());
    if (ReminedRipeTime() > 0) return;
    // Clears the last cycle's wilting. A plant whose time ran out while the game was closed also
    // ripens here, and still has its full time to be harvested.
    SpoiledProgress = 0;
    SetState(State::Ripe);
}

void PlantCell::Wilt()
{
    SpoiledProgress += Time::Delta();
    if (SpoiledProgress >= SpoiledDiration) SetState(State::Spoiled);
}

void PlantCell::OnFelled(ExtractableResource*)
{
    if (!IsHarvestable()) return;
    RecoveryProgress = 0;
    SetState(State::Collected);
}

void PlantCell::Recover()
{
    RecoveryProgress += Time::Delta();
    if (UseWaterForRecycle) WateredProgress = 1 - Clamp01(RecoveryProgress / RecoveryDuration);
    if (RecoveryProgress < RecoveryDuration) return;
    // `GetRipeDuration` only asks whether the count is above 0, so it stops at the maximum instead
    // of overflowing.
    if (_recoveryCyclesCount < std::numeric_limits<int>::max()) ++_recoveryCyclesCount;
    SetState(State::ReadyForPlanting);
    onRecovery(*this);
    // The bed may have planted the cell during `onRecovery`; the cell is then dry already and this
    // call does nothing.
    Planting();
}
