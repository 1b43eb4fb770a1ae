#pragma once
#include "config/tables/ITableRowSource.hpp"
#include "config/tables/TableDataRow.hpp"
#include "engine/object/Asset.hpp"

class ResourcesCargo;

/// How much a stockpile holds at each level. Each stockpile has a copy of its own, which starts at level 0 in every
/// scene.
class ResourceCargoConfig final : public Asset, public ITableRowSource<TableDataRow> {
public:
    DESCRIBED(ResourceCargoConfig);

    /// Gives the stockpile the room that is listed for the current level.
    void Apply(ResourcesCargo* resourceCargo) const;
    void LevelUp(ResourcesCargo* resourceCargo);
    int Level() const { return _level; }
    /// Whether the level is higher than the last one in the lists.
    bool IsMax() const { return _level >= int(_levels.size()); }

    // How many units the stockpile holds at each level. The last number in the list also serves all higher levels.
    const std::vector<int>& LevelsList() const { return _levels; }
    int LevelValue() const;
    int GetCurrentLevelValue() const { return GetQuantity(_level, "Не найден текущий "); }
    int GetNextCargoValue() const { return GetQuantity(_level + 1, "Не найден следующий "); }

    /// Takes the numbers of the row. If it throws, nothing has changed.
    void Import(const TableDataRow& row) override;
    TableDataRow Export() const override;

private:
    int CountCompleteLevels() const { return int(std::min(_levels.size(), _levelsAmount.size())); }
    int GetQuantity(int level, const std::string& complaint) const;

    // Authored
    /// Once the stockpile holds this many units, it looks no bigger: new units join the objects that are there. -1 = it
    /// always grows.
    int _maxVisualStack = -1;
    std::vector<int> _levels;       ///< how many units the stockpile holds at each level
    std::vector<int> _levelsAmount; ///< how many units each visible object in the stockpile stands for, at each level

    int _level = 0;
};
