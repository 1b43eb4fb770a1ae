#pragma once
#include "config/tables/ITableRowSource.hpp"
#include "config/tables/TableDataRow.hpp"
#include "engine/object/Asset.hpp"
#include "kernel/time/DetailedTime.hpp"
#include "villagers/needs/IVillagerState.hpp"

/// Says how often villagers get a need, how many of them, and in which order.
class ActivateFromTimerModuleConfig final : public Asset, public ITableRowSource<TableDataRow> {
public:
    DESCRIBED(ActivateFromTimerModuleConfig);

    void Import(const TableDataRow& row) override;
    TableDataRow Export() const override;

private:
    friend class ActivateFromTimerModule;
    std::string JoinNames() const;

    StateType _stateType = StateType::SickFromTimer;
    /// True: gives the need once for each time that the timer ran out while the game was closed. False: only once in
    /// all.
    bool _isMultiplyOfflineActivation = true;
    bool _isUseTimer = false;
    bool _isResetTimerOnDeactivate = false; ///< restarts the timer whenever a villager is cured
    DetailedTime _timerActivate;
    int _countVillagersOnActivate = 1;
    int _maxVillagersPerActivate = 3;        ///< despite the name, how many can have the need at the same time
    std::vector<std::string> _villagerNames; ///< names of the villagers' objects, in the order of their turns
};
