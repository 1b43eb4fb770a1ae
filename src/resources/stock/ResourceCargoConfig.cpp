/*
 * Turns the lists of level sizes into room for a stockpile and exchanges those lists with a table
 * row. LevelUp raises the level and hands over to Apply, which pushes the numbers of that level
 * into the stockpile. Apply and GetQuantity go no further than the shorter of the two lists.
 */
#include "resources/stock/ResourceCargoConfig.hpp"
#include "engine/platform/Log.hpp"
#include "resources/stock/ResourcesCargo.hpp"

DESCRIBE(ResourceCargoConfig) { FIELDS(_maxVisualStack, _levels, _levelsAmount); }

// ---- Levels

void ResourceCargoConfig::Apply(ResourcesCargo* resourceCargo) const
{
    if (!resourceCargo) return Log::Error("Resources Cargo = null", this);
    const bool isAsleep = resourceCargo->FillSlots() < 0; // it applies its level when it wakes
    if (isAsleep || CountCompleteLevels() == 0) return;
    const int level = std::min(_level, CountCompleteLevels() - 1);
    const int quantity = _levels[level], perObject = std::max(_levelsAmount[level], 1);
    resourceCargo->SetMaxVisualStack(_maxVisualStack);
    resourceCargo->SetResourceAmount(perObject);
    resourceCargo->SetMaxSpace(quantity);
    // The capacity is counted in objects, not units. 10 units at 4 per object give 10 / 4 + 1 = 3,
    // so the 2 units left over have a cell too; 8 units also give 3, one more than they fill.
    resourceCargo->ResizeAxisCapacity(quantity / perObject + 1, CargoGrid::Axis::Y);
}

void ResourceCargoConfig::LevelUp(ResourcesCargo* resourceCargo)
{
    // The level has no upper bound here; Apply falls back on the last complete level. A sleeping
    // stockpile gets the new level in its OnWake.
    ++_level;
    Apply(resourceCargo);
}

int ResourceCargoConfig::LevelValue() const { return _levels.at(IsMax() ? _levels.size() - 1 : _level); }

int ResourceCargoConfig::GetQuantity(int level, const std::string& complaint) const
{
    const int count = CountCompleteLevels();
    if (count == 0) {
        Log::Warning("Cargo levels is zero", this);
        return 0;
    }
    if (level >= count) Log::Warning(complaint + std::to_string(level) + " уровень для " + name, this);
    return _levels[std::min(level, count - 1)];
}

// ---- Its row in the balance table

void ResourceCargoConfig::Import(const TableDataRow& row)
{
    if (row.RowKey() != name) return;
    // Half a table would leave stockpiles without room, and they would drop what the player has stored.
    int maxVisualStack = _maxVisualStack;
    std::vector<int> quantities, amounts;
    for (const auto& [column, value] : row.Columns()) {
        // A skipped cell leaves no place in the lists: quantities 10, 0, 30 become two levels, 10
        // and 30. The order of the columns decides the level, since the number in the column name
        // is not read.
        if (value.empty() || value == "0") continue;
        if (column.find("Max Visual Stack") != column.npos)
            CellText::Read(value, maxVisualStack, -1, CellText::Most::room);
        else if (column.find("quantity") != column.npos)
            CellText::Read(value, quantities.emplace_back(), 1, CellText::Most::room);
        else if (column.find("amount") != column.npos)
            CellText::Read(value, amounts.emplace_back(), 1, CellText::Most::room);
    }
    _maxVisualStack = maxVisualStack;
    // A row without such columns keeps the old list.
    if (!quantities.empty()) _levels = std::move(quantities);
    if (!amounts.empty()) _levelsAmount = std::move(amounts);
}

TableDataRow ResourceCargoConfig::Export() const
{
    TableDataRow row(name);
    if (_levels.size() != _levelsAmount.size()) {
        Log::Warning("Levels amount не совпадает с колличеством уровней. Заполните levels amount", this);
        return row;
    }
    row.AddColumn("Max Visual Stack", _maxVisualStack);
    for (std::size_t level = 0; level < _levels.size(); ++level) {
        row.AddColumn("Level " + std::to_string(level) + " quantity", _levels[level]);
        row.AddColumn("Level " + std::to_string(level) + " amount", _levelsAmount[level]);
    }
    return row;
}
