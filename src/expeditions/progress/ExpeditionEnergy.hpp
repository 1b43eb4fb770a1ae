#pragma once
#include "config/tables/ITableRowSource.hpp"
#include "config/tables/TableDataRow.hpp"
#include "engine/object/Asset.hpp"
#include "engine/object/Describe.hpp"
#include "engine/object/Event.hpp"
#include <optional>

/// What trips are paid with. It comes back unit by unit in real time, also while the game is closed. Each scene reads
/// its record anew, and each save writes it.
class ExpeditionEnergy final : public Asset, public ITableRowSource<TableDataRow> {
public:
    DESCRIBED(ExpeditionEnergy);
    struct SaveData {
        std::string Timestamp; ///< empty = none
        int Energy = 0;
        bool IsSound() const { return Energy >= 0; }
        DESCRIBED(SaveData);
    };

    Event<> OnChangeEnergy;

    int Energy() const { return _currentEnergy; } ///< as of the last `RecalculateEnergy`
    int MaxEnergy() const { return _maxEnergy; }
    int RestoreEnergyRV() const { return _restoreEnergyRV; }
    float NormalizedEnergy() const { return _maxEnergy > 0 ? float(_currentEnergy) / float(_maxEnergy) : 0; }
    bool IsFull() const { return _currentEnergy >= _maxEnergy; }

    /// Does nothing when he has less.
    void SpendEnergy(int amount);
    /// Gives him energy, up to the maximum.
    void RestoreEnergy(int amount);
    void RestoreFull() { RestoreEnergy(_maxEnergy); }
    void RestoreRV() { RestoreEnergy(_restoreEnergyRV); }
    void RestoreGems() { RestoreEnergy(_restoreEnergyGems); }

    /// Credits the units that time has earned.
    void RecalculateEnergy();
    /// Does the same, and tells how long the next unit takes: "4m:5s".
    std::string CalculateTimeLeft();
    /// The timer runs exactly while it is not full.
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
    int _restoreEnergyRV = 0;    ///< for a video
    int _restoreEnergyGems = 15; ///< for gems
    int _restoreTimeSec = 0;     ///< for one unit

    int _currentEnergy = 0;
    std::optional<double> _timeStamp; ///< from which the next unit is counted; seconds since 1970
};
