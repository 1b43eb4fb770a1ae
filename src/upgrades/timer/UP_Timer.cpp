/*
 * Ties a panel's upgrades to a countdown: the panel gets a condition that holds while the timer is
 * in process, and the timer gets the placement that fits the panel's type.
 */
#include "upgrades/timer/UP_Timer.hpp"
#include "engine/platform/Log.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "upgrades/timer/ProcessTimer.hpp"
#include "upgrades/timer/UP_ADTags.hpp"

DESCRIBE(UP_Timer)
{
    FIELDS(_processTimer, _upgradePanel, OverrideTimer);
    OPERATIONS(DebugPlacement);
}

void UP_Timer::OnWake()
{
    _processTimer->AdPlacementKey = UP_ADTags::GetRewardPlacement(_upgradePanel->UPType());
    _processTimer->onStartTimer.Add(this, &UP_Timer::OnCountdownStart);
    HoldLevelsBack();
    _upgradePanel->onUpgradeEndAction.Add(this, &UP_Timer::HoldLevelsBack);
    _upgradePanel->onUpgradeStartAction.Add(this, &UP_Timer::OnUpgradeStart);
}

void UP_Timer::HoldLevelsBack()
{
    // The panel may outlive this component, so the condition lets the level through once the Ref
    // is empty.
    _upgradePanel->conditionUpgrade = [timer = Ref(this)] { return !timer || timer->IsDone(); };
}

void UP_Timer::OnUpgradeStart()
{
    if (!_upgradePanel->IsLoad()) return; // a level from the record comes with its own times
    // An override of 30 wins over a level time of 600. With neither, the time is 0 and no
    // countdown starts.
    const float time = OverrideTimer > 0 ? OverrideTimer : _upgradePanel->CurrentLevelInfo()->timer.value_or(0);
    if (time > 0) _processTimer->StartTimer(time, time);
}

void UP_Timer::OnCountdownStart(float remainingTime, bool)
{
    // Set again at each start, so that the key fits the type the panel has now.
    _processTimer->AdPlacementKey = UP_ADTags::GetRewardPlacement(_upgradePanel->UPType());
    if (remainingTime > 0) _upgradePanel->DisableCollapseStateInfo();
}

// Asks the countdown, not the level: that may have a time only from `OverrideTimer`, also before a restart.
bool UP_Timer::IsDone() const { return !_processTimer->IsProcess(); }

void UP_Timer::DebugPlacement(UPEnumType type) { Log::Error("placement = " + UP_ADTags::GetRewardPlacement(type)); }
