#pragma once
#include "config/tables/TableConfigBase.hpp"
#include "config/tables/TableCustomData.hpp"
#include "items/equipment/EquipmentItemTableRow.hpp"

/// The numbers of all tools: { "Pickaxe": { "level_1": { "Damage": 2.5 } } }. Levels count from 1 there, tiers from 0.
class EquipmentItemTableData final : public TableCustomData<EquipmentItemTableRow> {
public:
    DESCRIBED(EquipmentItemTableData);
    /// Replaces all numbers of the levels that are in the text. Other levels keep theirs.
    void ImportJSON(std::string_view data) override;
    std::string ExportJSON() const override;
};

class EquipmentItemTable final : public TableConfigBase<EquipmentItemTableData> {
public:
    DESCRIBED(EquipmentItemTable);
};
