/*
 * Moves the numbers of the sand presets between the presets and a table, one row for each preset,
 * found by its name. Both directions walk the same column list, so a number added there is read as
 * well as written.
 */
#include "obstacles/sand/SandPresetsConfig.hpp"
#include <stdexcept>

DESCRIBE(SandPreset) { FIELDS(name, SandMaterial, SandWeight, SanResModifier); }
DESCRIBE(SandPresetsConfig) { FIELDS(_presets); }

static constexpr std::pair<const char*, float SandPreset::*> sandPresetColumns[] = {
    {"Sand Weight", &SandPreset::SandWeight}, {"Sand Res Modifier", &SandPreset::SanResModifier}};

void SandPresetsConfig::Import(const ITableData<TableDataRow>& data)
{
    for (SandPreset& preset : _presets) {
        if (!data.HasRow(preset.name)) continue;
        const TableDataRow row = data.GetRow(preset.name);
        for (const auto& [column, value] : sandPresetColumns) try {
                // If the read throws, the assignment does not happen, so the old number stays and
                // the next column is tried.
                preset.*value = row.TryGetValue(column, preset.*value, 0, CellText::Most::factor);
            } catch (const std::invalid_argument&) { // one bad cell does not cost the others
            }
    }
}

void SandPresetsConfig::Export(ITableData<TableDataRow>& data, InsertType type) const
{
    for (const SandPreset& preset : _presets) {
        TableDataRow row(preset.name);
        for (const auto& [column, value] : sandPresetColumns) row.AddColumn(column, preset.*value);
        data.InsertRow(row, type);
    }
}
