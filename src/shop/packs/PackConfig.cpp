/*
 * Holds what a pack contains and moves it to and from a table row. `Import` fills `_items` with
 * few checks, so an entry there can lack an item or have a count of 0. `GetItems` drops such
 * entries from a copy, while `_items` itself keeps them. The gems variant adds one column and
 * leaves the items to the base class.
 */
#include "shop/packs/PackConfig.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/elements/InventoryRoot.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "shop/packs/ReadCountOr.hpp"

DESCRIBE(PackConfig::ItemData) { FIELDS(Item, Count); }
DESCRIBE(PackConfig) { FIELDS(_purchaseType, _items); }
DESCRIBE(GemsPackConfig) { FIELDS(_gemsCount); }

std::vector<PackConfig::ItemData> PackConfig::GetItems() const
{
    std::vector<ItemData> items = _items;
    std::erase_if(items, [](const ItemData& entry) { return !entry.Item || entry.Count <= 0; });
    return items;
}

const PackConfig::ItemData* PackConfig::GetCoinsItemData() const
{
    // The pointer leads into `_items`, so it is valid only until the next `Import`.
    for (const ItemData& entry : _items)
        if (entry.Item && entry.Item->name == "Cap") return &entry;
    return nullptr;
}

// ---- The table

void PackConfig::Import(const TableDataRow& row)
{
    _items.clear();
    // An element that is no `CommonItem` gives a null item, and a cell that holds no amount gives
    // a count of 0.
    for (const auto& [column, value] : row.Columns())
        if (InventoryElement* const element = RootDatabase::Get<InventoryRoot>()->FindElement(column);
            element && !value.empty() && value != "0")
            _items.push_back({dynamic_cast<CommonItem*>(element), ReadCountOr(row, column, 0)});
}

TableDataRow PackConfig::Export() const
{
    TableDataRow row(name);
    ExportItems(row);
    return row;
}

void PackConfig::ExportItems(TableDataRow& row) const
{
    for (const ItemData& entry : _items)
        if (entry.Item) row.AddColumn(entry.Item->name, entry.Count);
}

void GemsPackConfig::Import(const TableDataRow& row)
{
    _gemsCount = ReadCountOr(row, "gems count", 0);
    PackConfig::Import(row);
}

TableDataRow GemsPackConfig::Export() const
{
    TableDataRow row(name);
    row.AddColumn("gems count", _gemsCount);
    ExportItems(row);
    return row;
}
