/*
 * Crafts units in timed steps, from an input stockpile if it needs one, and puts them onto an
 * output stockpile. `ProcessCrafting` drives it: it delivers what waits, checks for room and work,
 * and starts a craft when the period is over. `CraftComplete` follows after `craftTime` and leads
 * to `Deliver`, at once or by way of a conveyor. `_craftedResourceCount` holds all units not yet
 * delivered, `_waitingCount` the finished ones among them; the difference is still under way.
 */
#include "resources/production/ResourcesFactory.hpp"
#include "config/ads/AdvertisingAdapter.hpp"
#include "config/ads/AdvertisingTags.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/time/Time.hpp"
#include "engine/time/Tween.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/IPaymentPlace.hpp"
#include "kernel/pools/PoolService.hpp"
#include "resources/stock/ResourceCargoObject.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "save/SaveableExtension.hpp"
#include <algorithm>

DESCRIBE(ResourcesFactory::CraftSettings) { FIELDS(baseValue, upgradeValue, multiplier, upgradeMultiplier); }
DESCRIBE(ResourcesFactory::CargoSettings) { FIELDS(count, resource, cargo, movePoint); }
DESCRIBE(ResourcesFactory::SaveData) { FIELDS(craftsLeft, undelivered); }
DESCRIBE(ResourcesFactory)
{
    FIELDS(_craftClipKey, craftTime, _canCraft, _pauseCraft, _needResourceInput, _uiProgress, _craftSettings, _input,
           _output, _useOutputConveyour, _onCraftComplete, _startPoint, _endPoint, _moveSpeed, _viewScale,
           _resourceCompliteSound, onCraftStarted, onCraftCompleted);
    OPERATIONS(RunCrafting, StopCrafting, SetCanCraft, SetCraftPerSecond, SetMultiplier, SetUpgradeMultiplier,
               SetInputCount, SetOutputCount);
}

static constexpr float unitFlightTime = 0.5f;

// ---- Start

static void OnResourceAddedInterstitial()
{
    AdvertisingAdapter::ShowInterstitialAd(AdvertisingTags::Interstitial_Craft);
}

void ResourcesFactory::OnWake()
{
    Load();
    if (_uiProgress) _uiProgress->SetActive(false);
    Prepare(_output);
    Prepare(_input);
    if (!_input.cargo) return;

    _input.cargo->SetMoveResourcesByY(false);
    // From now on: what the stockpile restores from its record was poured in long ago.
    _input.cargo->OnInit.Add(this, [this] { _input.cargo->onResourceAdded.Add(this, &OnResourceAddedInterstitial); });
}

void ResourcesFactory::Prepare(const CargoSettings& side) const
{
    if (!side.cargo) return;
    if (const std::string place = IPaymentPlace::NameAbove(Owner()); !place.empty()) side.cargo->SetSource(place);
    side.cargo->SetResource(side.resource.Get());
    // Stays off until `RunCrafting` switches it on.
    side.cargo->Owner().SetActive(false);
}

void ResourcesFactory::Load()
{
    SaveData saved;
    SaveableExtension::LoadData(*this, saved);
    _craftOutputResourceCount = saved.craftsLeft;
    // The tweens of units under way don't survive a load, so all undelivered units count as
    // finished: with 3 crafted and 1 waiting at the save, 3 wait after the load.
    _craftedResourceCount = _waitingCount = saved.undelivered;
}

std::string ResourcesFactory::Save() { return WriteRecord(SaveData{_craftOutputResourceCount, _craftedResourceCount}); }

void ResourcesFactory::RunCrafting()
{
    _isRunning = true;
    if (_uiProgress) _uiProgress->SetActive(true);
    if (_output.cargo) _output.cargo->Owner().SetActive(true);
    if (_input.cargo) _input.cargo->Owner().SetActive(true);
}

// Each call with true starts the wait anew, even if crafting was allowed already. A call with
// false ends the run without `onCraftCompleted`.
void ResourcesFactory::SetCanCraft(bool enable)
{
    _canCraft = enable;
    if (enable)
        _delayTimeStamp = Time::Now() + GetPeriod();
    else
        _isCrafting = false;
}

// ---- Crafting

void ResourcesFactory::ProcessCrafting()
{
    if (!AreStockpilesReady()) return;
    // Comes before the checks below, so that finished units still go out while crafting is paused
    // or not allowed.
    Deliver();
    if (!_canCraft || !_isRunning || _pauseCraft) return;
    // Undelivered units reserve their slots: with 5 free slots and 5 such units nothing new
    // starts, with 4 a craft may. What then doesn't fit waits in `Deliver`.
    if (_output.cargo->GetFreeSlotsCount() <= _craftedResourceCount) return EndRun();

    UpdateRun();
    if (Time::Now() < _delayTimeStamp) return;
    if (_needResourceInput) {
        if (_craftOutputResourceCount == 0) TakeBatch();
        // No batch could be taken. The deadline stays in the past, so the next call tries again.
        if (_craftOutputResourceCount < 1) return;
        --_craftOutputResourceCount;
    }
    CraftResource();
}

bool ResourcesFactory::AreStockpilesReady() const
{
    // The output is required. The input may be missing, but if there is one, it must be ready too.
    return _output.cargo && _output.cargo->IsInit() && (!_input.cargo || _input.cargo->IsInit());
}

void ResourcesFactory::UpdateRun()
{
    // Work is a craft left from the last batch or enough input for a new one. `exchange` returns
    // the old flag, so `onCraftStarted` is raised only when a run begins.
    const bool hasWork = _craftOutputResourceCount > 0 || GetInputOccupiedSlotsCount() >= _input.count;
    if (!hasWork)
        EndRun();
    else if (!std::exchange(_isCrafting, true))
        onCraftStarted();
}

/// To be called when no craft is under way.
void ResourcesFactory::EndRun()
{
    // More crafted than waiting means that units are under way: 3 and 2 keep the run open, 3 and 3
    // let it end, even if those 3 find no room yet.
    if (!_isCrafting || _craftedResourceCount > _waitingCount) return;
    onCraftCompleted();
    _isCrafting = false;
}

void ResourcesFactory::TakeBatch()
{
    constexpr float shrinkDelay = 0.25f;
    std::vector<Ref<ResourceCargoObject>> taken;
    if (!_input.cargo || !_input.cargo->TakeResource(*_input.resource, taken, _input.count)) return;

    _craftOutputResourceCount = _output.count;
    for (const Ref<ResourceCargoObject>& unit : taken) {
        // Without a visible flight the unit goes at once; otherwise it is destroyed on arrival.
        if (_input.cargo->IsHideViews() || !_input.movePoint) {
            unit->Destroy();
            continue;
        }
        unit->HideScale(shrinkDelay);
        // The callback holds its own reference, as `taken` no longer exists when the unit arrives.
        unit->MoveTo(_input.movePoint->GetPosition(), _input.movePoint->GetRotation(), unitFlightTime,
                     [unit] { unit->Destroy(); });
    }
}

// A speed of 4 gives a period of 0.25; at 0 or below, `craftTime` serves as the period.
float ResourcesFactory::GetPeriod() const { return CraftSpeed() > 0 ? 1 / CraftSpeed() : craftTime; }

float ResourcesFactory::CraftProgress() const
{
    if (!_isCrafting) return 0;
    const float period = GetPeriod(), wait = float(_delayTimeStamp - Time::Now());
    // With a period of 2 and 0.5 left, this is 1 - 0.25 = 0.75. Past the deadline the clamp holds
    // it at 1, and a period of 0 is not divided by.
    return period > 0 ? 1 - std::clamp(wait / period, 0.f, 1.f) : 1;
}

void ResourcesFactory::CraftResource()
{
    // The period runs from the start of a craft, not its end, so crafts overlap when it is shorter
    // than `craftTime`: with 0.5 and 2, about four are under way.
    _delayTimeStamp = Time::Now() + GetPeriod();
    const int units = std::max(_output.count, 0);
    // Counted at the start, so that the units reserve their room before they are finished.
    _craftedResourceCount += units;
    Tween::Call(*this, craftTime, [this, units] { CraftComplete(units); });
}

// ---- Delivering

void ResourcesFactory::CraftComplete(int units)
{
    const auto arrive = [this, units] {
        _waitingCount += units;
        Deliver();
    };
    // One model stands for all units of the craft. Without a conveyor, a positive speed or a
    // model, the units arrive at once.
    SceneObject* const view = _useOutputConveyour && _moveSpeed > 0 ? _output.resource->CreateViewObject() : nullptr;
    if (!view) return arrive();

    view->SetLocalScale(Vector3::one * _viewScale);
    view->SetPosition(_startPoint->GetPosition());
    Tween::Position(*view, _endPoint->GetPosition(), _moveSpeed)
        .BySpeed()
        .Ease(Linear)
        .EndWith(*this)
        .OnComplete([view, arrive] {
            PoolService::Destroy(view);
            arrive();
        });
}

/// Puts finished units onto the output stockpile. What does not fit goes on waiting.
void ResourcesFactory::Deliver()
{
    if (_waitingCount == 0 || !_output.cargo) return;
    const int waitingBefore = _waitingCount;
    const Vector3 start = (_output.movePoint ? *_output.movePoint : Owner()).GetPosition();
    // Stops at the first portion that is refused. Both counts sink by the same amount, so the
    // number under way is unchanged: of 7 waiting, a portion of 4 accepted and one of 3 refused
    // leave 3.
    for (const int portion : _output.cargo->GetListCountFromAmount(_waitingCount)) {
        if (!_output.cargo->AddResourceAndTween(*_output.resource, start, unitFlightTime, portion)) break;
        _waitingCount -= portion;
        _craftedResourceCount -= portion;
    }
    // `ProcessCrafting` tries again on each call while units wait, so a full stockpile must not
    // raise the events or play the sound.
    if (_waitingCount == waitingBefore) return;

    onResourceCrafted();
    if (!_craftClipKey.empty() && _resourceCompliteSound) _resourceCompliteSound->Play();
    _onCraftComplete();
}

// ---- Its stockpiles

Ref<Sprite> ResourcesFactory::GetInputResourceSprite() const
{
    return _input.cargo ? _input.cargo->GetResourceSprite() : nullptr;
}

int ResourcesFactory::GetInputCapacity() const { return _input.cargo ? _input.cargo->Capacity() : 0; }

int ResourcesFactory::GetInputOccupiedSlotsCount() const
{
    return _input.cargo ? std::max(_input.cargo->FillSlots(), 0) : 0;
}

void ResourcesFactory::SetInputAxisCapacity(int count, CargoGrid::Axis axis)
{
    if (_input.cargo) _input.cargo->SetAxisCapacity(count, axis);
}

void ResourcesFactory::SetOutputAxisCapacity(int count, CargoGrid::Axis axis)
{
    if (_output.cargo) _output.cargo->SetAxisCapacity(count, axis);
}

void ResourcesFactory::ResizeAxisCapacity(int count, CargoGrid::Axis axis)
{
    // The input gets half of the count, rounded down: 5 gives 2 for the input and 5 for the
    // output.
    if (_input.cargo) _input.cargo->ResizeAxisCapacity(count / 2, axis);
    if (_output.cargo) _output.cargo->ResizeAxisCapacity(count, axis);
}
