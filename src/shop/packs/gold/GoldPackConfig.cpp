/*
 * Finds the tool among a gold pack's items, and converts the sequence of gold packs to and from a
 * table row.
 */
#include "shop/packs/gold/GoldPackConfig.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/equipment/EquipmentItem.hpp"

DESCRIBE(GoldPackConfig) { FIELDS(_rewardType); }

EquipmentItem* GoldPackConfig::FindTool(const ItemData& entry)
{
    EquipmentItem* tool = nullptr;
    return entry.Item && entry.Item->TryFindVariable("Tool", tool) ? tool : nullptr;
}

// The order of the items decides: a second tool in the same pack is passed over. Entries without
// an item are skipped by `FindTool`.
const PackConfig::ItemData* GoldPackConfig::GetFirstToolItemData() const
{
    for (const ItemData& entry : RawItems())
        if (FindTool(entry)) return &entry;
    return nullptr;
}

DESCRIBE(GoldPackSequenceConfig::SequenceData) { FIELDS(Config); }
DESCRIBE(GoldPackSequenceConfig) { FIELDS(_isEnabled, _sequenceData); }

void GoldPackSequenceConfig::Import(const TableDataRow& row)
{
    // Kept in a local until `ReadEntries` has succeeded. If that throws, `_isEnabled` and the old
    // entries are both still in place.
    const bool isEnabled = row.TryGetValue("Enable", true);
    _sequenceData = ReadEntries<SequenceData>(row);
    _isEnabled = isEnabled;
}

TableDataRow GoldPackSequenceConfig::Export() const
{
    TableDataRow row(name);
    row.AddColumn("Enable", _isEnabled);
    WriteEntries(row, _sequenceData);
    return row;
}
