#pragma once
#include "config/tables/ITableDataSource.hpp"
#include "config/tables/TableDataRow.hpp"
#include "engine/render/MaterialAsset.hpp"

/// A kind of sand: its look, its weight, and how much lies in it.
struct SandPreset {
    std::string name; ///< name of the preset's row in the table
    Ref<MaterialAsset> SandMaterial;
    float SandWeight = 0;
    float SanResModifier = 0; ///< multiplies how many resources lie in the sand
    DESCRIBED(SandPreset);
};

/// The kinds of sand that lie in the levels of expeditions.
class SandPresetsConfig final : public Asset, public ITableDataSource<TableDataRow> {
public:
    DESCRIBED(SandPresetsConfig);
    const std::vector<SandPreset>& Presets() const { return _presets; }

    /// Where the table has no valid number, the preset keeps its own value.
    void Import(const ITableData<TableDataRow>& data) override;
    void Export(ITableData<TableDataRow>& data, InsertType type) const override;

private:
    std::vector<SandPreset> _presets;
};
