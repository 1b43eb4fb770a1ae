#pragma once
#include "config/tables/ITableRowSource.hpp"
#include "config/tables/TableDataRow.hpp"
#include "engine/object/Asset.hpp"
#include "engine/object/Describe.hpp"
#include "engine/object/Event.hpp"
#include "kernel/time/WaitStart.hpp"

/// The energy with which the player pays for trips. It comes back over time, also while the game is closed. It is read
/// in each new scene and written with each save.
class ExpeditionEnergy final : public Asset, public ITableRowSource<TableDataRow> {
public:
    DESCRIBED(ExpeditionEnergy);
    struct SaveData {
        std::string Timestamp; ///< when the wait for the next unit began; empty = no wait
        int Energy = 0;
        bool IsSound() const { return Energy >= 0; }
        DESCRIBED(SaveData);
    };

    Event<> OnChangeEnergy;

    int Energy() const { return _currentEnergy; } ///< does not grow by itself: call `RecalculateEnergy` before
    int MaxEnergy() const { return _maxEnergy; }
    int RestoreEnergyRV() const { return _restoreEnergyRV; }
    float NormalizedEnergy() const { return _maxEnergy > 0 ? float(_currentEnergy) / float(_maxEnergy) : 0; }
    bool IsFull() const { return _currentEnergy >= _maxEnergy; }

    /// Does nothing if the player has less than `amount`.
    void SpendEnergy(int amount);
    /// Adds energy, up to the maximum.
    void RestoreEnergy(int amount);
    void RestoreFull() { RestoreEnergy(_maxEnergy); }
    void RestoreRV() { RestoreEnergy(_restoreEnergyRV); }
    void RestoreGems() { RestoreEnergy(_restoreEnergyGems); }

    /// Adds the energy that has come back since the last call.
    void RecalculateEnergy();
    /// Calls `RecalculateEnergy`, and returns the time until the next unit comes back, such as "4m:5s".
    std::string CalculateTimeLeft();
    /// Starts the timer if energy is missing. Stops the timer if the energy is full.
    void TryStartEnergyRestoreTimer();

    void Load();
    void Save();
    void ResetSaves();
    void Import(const TableDataRow& row) override;
    TableDataRow Export() const override;

protected:
    void OnEnabled() override;

private:
    static constexpr std::string_view saveKey = "expedition_energy";

    void Add(double amount);

    int _maxEnergy = 0;
    int _restoreEnergyRV = 0;    ///< how much energy a video gives
    int _restoreEnergyGems = 15; ///< how much energy the player gets for gems
    int _restoreTimeSec = 0;     ///< seconds until one unit comes back

    int _currentEnergy = 0;
    WaitStart _timeStamp; ///< when the wait for the next unit began
};
