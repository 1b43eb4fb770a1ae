/*
 * Reads the rewards from a table row, writes them back to one, and looks one up by level. A
 * reward's position in the list stands for its level, so the order of the columns matters and
 * their names are not read.
 */
#include "villagers/sickbay/SickbayConfig.hpp"
#include "engine/platform/Log.hpp"
#include "upgrades/UpgradeHelpers.hpp"

DESCRIBE(SickbayConfig) { FIELDS(_rewardCountList); }

int SickbayConfig::GetRewardCountFromLevel(int level) const
{
    if (_rewardCountList.empty()) {
        Log::Error("SickbayConfig: Список с уровнями пуст! " + std::to_string(level), this);
        return 1;
    }
    // With three rewards, levels 0 to 2 pass silently and 3 is logged.
    if (level >= LevelsCount()) Log::Error("SickbayConfig: Не задан уровень - " + std::to_string(level), this);
    return AtLevel(_rewardCountList, level);
}

void SickbayConfig::Import(const TableDataRow& row)
{
    // Filled apart from the field: if the third cell is bad, the two already read are dropped and
    // the old list stays.
    std::vector<int> rewards;
    try {
        for (const auto& [column, value] : row.Columns())
            CellText::Read(value, rewards.emplace_back(), 0, CellText::Most::room);
    } catch (const std::invalid_argument& error) {
        Log::Error(std::string("SickbayConfig: Не удалось конвертировать значение из колонки в int: ") + error.what(),
                   this);
        throw;
    }
    _rewardCountList = std::move(rewards);
}

TableDataRow SickbayConfig::Export() const
{
    TableDataRow row(name);
    for (const int reward : _rewardCountList)
        row.AddColumn("Level: " + std::to_string(row.Columns().size() + 1), reward);
    return row;
}
