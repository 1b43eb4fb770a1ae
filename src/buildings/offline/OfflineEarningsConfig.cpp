/*
 * Converts the levels of a place from a table row and back. `Import` collects them in a list of
 * its own through `ReadLevel` and replaces `_levels` only at the end, so an exception leaves the
 * old ones in place. `Export` writes the values in the order in which `ReadLevel` takes them, so
 * its row can be imported again.
 */
#include "buildings/offline/OfflineEarningsConfig.hpp"
#include "engine/platform/Log.hpp"
#include <sstream>

DESCRIBE(OfflineEarningsConfig) { FIELDS(_levels); }
DESCRIBE(OfflineEarningsConfig::OfflineEarningsLevel) { FIELDS(Output, Input, CraftPerSecond); }

void OfflineEarningsConfig::Import(const TableDataRow& row)
{
    std::vector<OfflineEarningsLevel> levels;
    // Stops at the first gap: with `Level_1` and `Level_3`, only one level is read.
    while (const std::string* const cell = row.TryGetValue("Level_" + std::to_string(levels.size() + 1)))
        levels.push_back(ReadLevel(*cell));
    if (levels.empty()) throw std::invalid_argument(name + ": the row has no level");
    _levels = std::move(levels);
}

OfflineEarningsConfig::OfflineEarningsLevel OfflineEarningsConfig::ReadLevel(const std::string& cell) const
{
    std::istringstream parts(cell);
    const auto readNext = [&](auto& value, const std::string& what, int least, int greatest) {
        // A missing part is logged and keeps its default: "5|2" gives input 5, output 2 and 0.1
        // batches a second.
        if (std::string part; std::getline(parts, part, '|'))
            CellText::Read(part, value, least, greatest);
        else
            Log::Error(name + ": " + what + " value not find", this);
    };
    OfflineEarningsLevel level;
    readNext(level.Input, "input", 0, CellText::Most::room);
    readNext(level.Output, "output", 1, CellText::Most::room);
    readNext(level.CraftPerSecond, "craft", 0, CellText::Most::factor);
    return level;
}

TableDataRow OfflineEarningsConfig::Export() const
{
    TableDataRow row(name);
    for (int i = 0; i < LevelsCount(); ++i) {
        const OfflineEarningsLevel& level = GetLevel(i);
        row.AddColumn("Level_" + std::to_string(i + 1), CellText::Write(level.Input) + "|" +
                                                            CellText::Write(level.Output) + "|" +
                                                            CellText::Write(level.CraftPerSecond));
    }
    return row;
}
