#include "engine/data/Record.hpp"
#include "kernel/time/Timestamps.hpp"
#include "save/SaveableExtension.hpp"
#include "upgrades/panel/UpgradePanelOpening.hpp"
#include "upgrades/panel/UpgradePanelSale.hpp"
#include "upgrades/timer/ProcessTimer.hpp"
#include "upgrades/timer/UP_Timer.hpp"
#include <cmath>

DESCRIBE(UpgradePanel::SaveData)
{
    FIELDS(isProcessUpgrade, timer, allTime, timestamp, timestampTimerString, skipConditions);
}

std::string UpgradePanel::Save()
{
    if (!_isLoad) return {}; // it waits some frames for its holder; until then the stored record holds
    SaveData record;
    record.isProcessUpgrade = IsProcessUpdate();
    record.skipConditions = _skipConditions;
    record.timestamp = Timestamps::GetTimestampString();
    if (const Ref timer = Up_Timer()) {
        record.timer = timer->processTimer().RemainingTime();
        record.allTime = timer->processTimer().AllTime();
    }
    return WriteRecord(record);
}

Routine UpgradePanel::LoadWhenBound()
{
    constexpr float restBeforeFollowing = 2;
    // At least one frame: a holder that wakes together with the panel restores the level in its first one.
    do co_await NextFrame{};
    while (!_isInit || !IsLive());
    Load();
    _isLoad = true;
    OnLoad.RaiseGuarded();
    ReportLevel();
    co_await Seconds{restBeforeFollowing};
    _opening->LetFollow();
}

void UpgradePanel::Load()
{
    SaveData saved;
    // Asked for in any case, as a component can replace its record only after that.
    if (!SaveableExtension::LoadData(*this, saved) || _disableLoad) return;
    _skipConditions = saved.skipConditions;
    if (!saved.isProcessUpgrade || IsProcessUpdate()) return;
    // He has paid for it, so it goes on with what can be read.
    if (saved.timer < -1 || saved.allTime < 0 || !Timestamps::IsSound(saved.timestamp))
        SaveDamage::Report(SaveableExtension::GetKey(*this, ""));
    if (IsMaxLevel() && !_settings.noUpLevelOnUpgrade) return; // a table has taken that level away since
    OnClickInstantActions();
    ResumeTimer(saved);
}

void UpgradePanel::OnClickInstantActions()
{
    Owner().SetActive(true);
    Board().SetActive(true);
    _sale->Begin(true);
    ChangeState();
}

void UpgradePanel::ResumeTimer(const SaveData& saved)
{
    const Ref timer = Up_Timer();
    if (!timer) return;
    const float passed = Timestamps::SecondsPassedFromTimestamp(saved.timestamp);
    const float away = _settings.updateOutOfScene && passed > 0 ? std::floor(passed) : 0;
    const float remaining = std::max(float(saved.timer) - away, 0.f);
    timer->processTimer().StartTimer(remaining, float(saved.allTime), true);
    if (_settings.instantCollapse) Show(true);
    ShowBar();
    if (remaining >= 1) DisableCollapseStateInfo();
}
