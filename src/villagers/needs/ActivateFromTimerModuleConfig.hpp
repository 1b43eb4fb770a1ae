#pragma once
#include "config/tables/ITableRowSource.hpp"
#include "config/tables/TableDataRow.hpp"
#include "engine/object/Asset.hpp"
#include "kernel/time/DetailedTime.hpp"
#include "villagers/needs/IVillagerState.hpp"

/// How often a need strikes, and whom.
class ActivateFromTimerModuleConfig final : public Asset, public ITableRowSource<TableDataRow> {
public:
    DESCRIBED(ActivateFromTimerModuleConfig);

    void Import(const TableDataRow& row) override;
    TableDataRow Export() const override;

private:
    void Read(const TableDataRow& row);
    friend class ActivateFromTimerModule;
    std::string JoinNames() const;

    StateType _stateType = StateType::SickFromTimer;
    bool _isMultiplyOfflineActivation = true; ///< each turn of the time away counts; otherwise one
    bool _isUseTimer = false;
    bool _isResetTimerOnDeactivate = false; ///< each cure begins the interval anew
    DetailedTime _timerActivate;
    int _countVillagersOnActivate = 1;
    int _maxVillagersPerActivate = 3;        ///< who have the need at the same time
    std::vector<std::string> _villagerNames; ///< of their objects, in the order of their turns
};
