/*
 * Keeps the energy as a count plus the moment when the wait for the next unit began, so time is
 * turned into energy when a method asks for it. Spending, restoring, loading and showing the time
 * left first credit the whole units that have been earned. Gains pass through one clamped sum,
 * which also starts or stops the wait and raises the event.
 */
#include "expeditions/progress/ExpeditionEnergy.hpp"
#include "save/SaveServicePrefs.hpp"
#include <algorithm>
#include <cmath>

DESCRIBE(ExpeditionEnergy) { FIELDS(_maxEnergy, _restoreEnergyRV, _restoreEnergyGems, _restoreTimeSec); }
DESCRIBE(ExpeditionEnergy::SaveData) { FIELDS(Timestamp, Energy); }

void ExpeditionEnergy::OnEnabled()
{
    ResetSaves();
    SaveServicePrefs::SubcribeStaticOnLoad(this, &ExpeditionEnergy::Load);
    SaveServicePrefs::onSaveCallback.Add(this, &ExpeditionEnergy::Save);
}

// ---- Spending and restoring

void ExpeditionEnergy::SpendEnergy(int amount)
{
    // Earned units count first: with 3 left, 2 earned, a maximum of 10 and a price of 5, the
    // player can pay.
    RecalculateEnergy();
    const bool isEnough = _currentEnergy >= amount;
    if (isEnough) _currentEnergy -= amount;
    TryStartEnergyRestoreTimer();
    if (isEnough) OnChangeEnergy();
}

void ExpeditionEnergy::RestoreEnergy(int amount)
{
    RecalculateEnergy();
    Add(amount);
}

void ExpeditionEnergy::Add(double amount)
{
    // The sum is clamped as a double before the cast, so a very long absence cannot overflow the
    // int. With a maximum of 20, 18 + 5 gives 20.
    _currentEnergy = int(std::max(std::min(_currentEnergy + amount, double(_maxEnergy)), 0.0));
    TryStartEnergyRestoreTimer();
    OnChangeEnergy();
}

// ---- Time

void ExpeditionEnergy::TryStartEnergyRestoreTimer()
{
    if (IsFull())
        _timeStamp = 0;
    else if (!_timeStamp)
        _timeStamp = Timestamps::GetTimestamp();
}

void ExpeditionEnergy::RecalculateEnergy()
{
    if (!_timeStamp) return;
    // The default of 0 must not reach the division below.
    const int period = std::max(_restoreTimeSec, 1);
    const double earned = std::floor(Timestamps::SecondsPassedFromTimestamp(_timeStamp) / double(period));
    if (earned < 1) return;
    // With a period of 300 and 750 seconds passed, 2 units are earned and the start moves on by
    // 600, so the other 150 seconds still count. This must come before `Add`, which clears the
    // start when the energy is full.
    _timeStamp = _timeStamp + earned * period;
    Add(earned);
}

std::string ExpeditionEnergy::CalculateTimeLeft()
{
    RecalculateEnergy();
    const double left = _timeStamp ? _timeStamp.TimeLeft(_restoreTimeSec) : 0;
    // Rounds to milliseconds, then cuts to whole seconds: 64.9998 becomes 65000 and then 65, shown
    // as "1m:5s".
    const long long seconds = std::llround(std::max(left, 0.0) * 1000) / 1000;
    return std::to_string(seconds / 60 % 60) + "m:" + std::to_string(seconds % 60) + "s";
}

// ---- Its record and its row

void ExpeditionEnergy::Load()
{
    const std::string text = SaveServicePrefs::GetString(saveKey);
    SaveData saved;
    if (text.empty() || !SaveDamage::Read(saveKey, saved, text)) return ResetSaves();
    _currentEnergy = saved.Energy;
    const bool isSound = Timestamps::IsSound(saved.Timestamp);
    if (!isSound) SaveDamage::Report(saveKey);
    // A bad start time costs the wait but not the energy: it is read as no wait, and a new one
    // begins below if energy is missing.
    _timeStamp.Read(isSound ? saved.Timestamp : "");
    RecalculateEnergy();
    TryStartEnergyRestoreTimer();
}

void ExpeditionEnergy::Save()
{
    // Needs no recalculation, because the saved start time still holds the seconds that are not
    // yet credited.
    SaveServicePrefs::SetString(saveKey, WriteRecord(SaveData{_timeStamp.Write(), _currentEnergy}));
}

void ExpeditionEnergy::ResetSaves()
{
    _timeStamp = 0;
    _currentEnergy = _maxEnergy;
}

void ExpeditionEnergy::Import(const TableDataRow& row)
{
    using Most = CellText::Most;
    _maxEnergy = row.TryGetValue("Max energy", _maxEnergy, 1, Most::count);
    _restoreTimeSec = row.TryGetValue("Seconds to restore", _restoreTimeSec, 1, Most::seconds);
    _restoreEnergyRV = row.TryGetValue("RV restore energy", _restoreEnergyRV, 0, Most::count);
    if (SaveService::GetInstance()) Load(); // tables come after the record, which was read with the old numbers
}

// Uses the column names that `Import` reads. The amount for gems has no column and stays as the
// asset has it.
TableDataRow ExpeditionEnergy::Export() const
{
    TableDataRow row(name);
    row.AddColumn("Max energy", _maxEnergy);
    row.AddColumn("Seconds to restore", _restoreTimeSec);
    row.AddColumn("RV restore energy", _restoreEnergyRV);
    return row;
}
