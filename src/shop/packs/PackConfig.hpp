#pragma once
#include "config/tables/ITableRowSource.hpp"
#include "config/tables/TableDataRow.hpp"
#include "engine/object/Asset.hpp"
#include "engine/object/Ref.hpp"
#include "shop/store/PurchaseType.hpp"

class CommonItem;

/// A bundle of items that is sold as one product of the store.
class PackConfig : public Asset, public ITableRowSource<TableDataRow> {
public:
    DESCRIBED(PackConfig);
    struct ItemData {
        Ref<CommonItem> Item;
        int Count = 1;
        DESCRIBED(ItemData);
    };

    PurchaseType GetPurchaseType() const { return _purchaseType; }
    std::string ProductId() const { return ProductIdOf(_purchaseType); }
    virtual int GemsCount() const { return 0; }
    const std::vector<ItemData>& RawItems() const { return _items; }
    /// The items with a count above 0, in the authored order.
    virtual std::vector<ItemData> GetItems() const;
    const ItemData* GetCoinsItemData() const; ///< none when the pack has no coins

    /// Reads each column that is named after an item. The items of the row replace the authored ones.
    void Import(const TableDataRow& row) override;
    TableDataRow Export() const override;

protected:
    void ExportItems(TableDataRow& row) const;

private:
    PurchaseType _purchaseType = PurchaseType::VIP;
    std::vector<ItemData> _items;
};

/// A pack that can also hold gems.
class GemsPackConfig : public PackConfig {
public:
    DESCRIBED(GemsPackConfig);

    int GemsCount() const override { return _gemsCount; }
    void Import(const TableDataRow& row) override;
    TableDataRow Export() const override;

private:
    int _gemsCount = 0;
};
