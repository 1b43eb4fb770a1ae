/*
 * Moves the settings to and from a table row, with the same column names in both directions.
 * Import offers the present value as the fallback for each column, so an incomplete row changes
 * just what it contains. The villagers' names share one cell, which JoinNames builds and Import
 * splits. `_stateType` is not part of the row.
 */
#include "villagers/needs/ActivateFromTimerModuleConfig.hpp"
#include <sstream>

DESCRIBE(ActivateFromTimerModuleConfig)
{
    FIELDS(_stateType, _isMultiplyOfflineActivation, _isUseTimer, _isResetTimerOnDeactivate, _timerActivate,
           _countVillagersOnActivate, _maxVillagersPerActivate, _villagerNames);
}

void ActivateFromTimerModuleConfig::Import(const TableDataRow& row)
{
    using Most = CellText::Most;
    _isMultiplyOfflineActivation = row.TryGetValue("Is Multiply Offline Activation", _isMultiplyOfflineActivation);
    _isUseTimer = row.TryGetValue("Is Use Timer", _isUseTimer);
    _isResetTimerOnDeactivate = row.TryGetValue("Is Reset Timer On Deactivate", _isResetTimerOnDeactivate);
    // `_isUseTimer` has to be read before this, because it decides whether 1 or 0 is passed along
    // with the largest number of seconds.
    _timerActivate = DetailedTime::GetDetailedTime(
        row.TryGetValue("Timer Activate", _timerActivate.Time(), _isUseTimer ? 1 : 0, Most::seconds));
    _countVillagersOnActivate =
        row.TryGetValue("Count Villagers On Activate", _countVillagersOnActivate, 0, Most::count);
    _maxVillagersPerActivate = row.TryGetValue("Max Villagers Per Activate", _maxVillagersPerActivate, 0, Most::count);

    // JoinNames has to run before the list is cleared, or the fallback would be empty. "A|B||"
    // gives A and B, since empty parts are skipped. Spaces are kept, and a name has to match its
    // object's name exactly to be found later.
    std::istringstream names(row.TryGetValue("Villager Names", JoinNames()));
    _villagerNames.clear();
    for (std::string villager; std::getline(names, villager, '|');)
        if (!villager.empty()) _villagerNames.push_back(villager);
}

TableDataRow ActivateFromTimerModuleConfig::Export() const
{
    TableDataRow row(name);
    row.AddColumn("Is Multiply Offline Activation", _isMultiplyOfflineActivation);
    row.AddColumn("Is Use Timer", _isUseTimer);
    row.AddColumn("Is Reset Timer On Deactivate", _isResetTimerOnDeactivate);
    row.AddColumn("Timer Activate", _timerActivate.Time());
    row.AddColumn("Count Villagers On Activate", _countVillagersOnActivate);
    row.AddColumn("Max Villagers Per Activate", _maxVillagersPerActivate);
    row.AddColumn("Villager Names", JoinNames());
    return row;
}

std::string ActivateFromTimerModuleConfig::JoinNames() const
{
    std::string names;
    // Each name is followed by the separator, the last one too: A and B give "A|B|", which Import
    // reads back as the same two names.
    for (const std::string& villager : _villagerNames) names += villager + "|";
    return names;
}
