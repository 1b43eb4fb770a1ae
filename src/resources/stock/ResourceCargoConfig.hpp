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

    /// Gives the stockpile the numbers of its level. The last level holds for all beyond it.
    void Apply(ResourcesCargo* resourceCargo) const;
    void LevelUp(ResourcesCargo* resourceCargo);
    int Level() const { return _level; }
    /// Whether it has been raised past the last level.
    bool IsMax() const { return _level >= int(_levels.size()); }

    // Units; beyond the last level those of the last one.
    const std::vector<int>& LevelsList() const { return _levels; }
    int LevelValue() const;
    int GetCurrentLevelValue() const { return GetQuantity(_level, "Не найден текущий "); }
    int GetNextCargoValue() const { return GetQuantity(_level + 1, "Не найден следующий "); }

    /// Takes over all of the row or, when it throws, nothing.
    void Import(const TableDataRow& row) override;
    TableDataRow Export() const override;

private:
    int CountCompleteLevels() const { return int(std::min(_levels.size(), _levelsAmount.size())); }
    int GetQuantity(int level, const std::string& complaint) const;

    // Authored
    int _maxVisualStack = -1;       ///< units from which on no further objects appear; -1 = no limit
    std::vector<int> _levels;       ///< units in all
    std::vector<int> _levelsAmount; ///< units in one object

    int _level = 0;
};
