#pragma once
#include "config/tables/ITableDataSource.hpp"
#include "config/tables/TableDataRow.hpp"
#include "engine/object/Asset.hpp"
#include "shop/gems/GetResourceCondition.hpp"

class InventoryElement;
class PurchasesConfig;

/// Prices in gems for missing resources, for coins and for skipped waits, and how much of a resource a video gives.
/// Found through `RootDatabase`. Prices are whole gems, at least 1.
class GemsCurrencyConfig final : public Asset, public ITableDataSource<TableDataRow> {
public:
    DESCRIBED(GemsCurrencyConfig);
    enum class BuyMode : int { None, OnlyVideo, OnlyGems, VideoAndGems };

    struct ResourceCurrencyData {
        Ref<InventoryElement> element;
        bool canGetResource = true;                      ///< offers the item for a video
        bool canBuyResource = true;                      ///< offers the item for gems
        std::shared_ptr<CheckLevelCondition> QuestRange; ///< when the item is offered; none = always
        int videoCount = 100;                            ///< how many units one video gives
        float gemsPrice = 0.01f;                         ///< price of one unit
        DESCRIBED(ResourceCurrencyData);

        bool EnableBuy() const { return canGetResource || canBuyResource; }
    };

    // Both structs are price lists: at least two amounts, in ascending order, and the price of each in gems. Between
    // and beyond these amounts, the price changes evenly.
    struct GemsPerSkipSecondsCurrencyCalculator {
        std::vector<float> SecondsRangeCount, GemsRangePrice;
        DESCRIBED(GemsPerSkipSecondsCurrencyCalculator);

        int GetGemsPrice(float seconds) const;
    };
    struct GemsPerCoinCurrencyCalculator {
        /// `CoinsRangeCount`: the amounts at village level 0. At higher levels they grow, as the shop's packs of coins
        /// do.
        std::vector<float> CoinsRangeCount, GemsRangePrice;
        DESCRIBED(GemsPerCoinCurrencyCalculator);

        int GetGemsPrice(int coinsCount) const;
        std::vector<float> GetConvertedBaseCoinsCountByTreeLevel() const;
    };

    int GetRubyPricePerSkipSeconds(float seconds) const;

    /// Whether the item may be offered now, be it for a video or for gems.
    bool CanGetResource(const InventoryElement* element) const;
    BuyMode GetBuyMode(const InventoryElement* element) const;
    // Both log an error and return -1 if `_currencies` has no entry for the item
    int GetElementGemsPrice(const InventoryElement* element, int amount) const;
    int GetElementVideoCount(const InventoryElement* element) const;

    /// A table with a mistake changes nothing.
    void Import(const ITableData<TableDataRow>& data) override;
    void Export(ITableData<TableDataRow>& data, InsertType type) const override;

private:
    void OnAfterRead() const;
    const ResourceCurrencyData* FindRow(const InventoryElement* element) const;
    const ResourceCurrencyData* FindPrice(const InventoryElement* element) const;

    Ref<PurchasesConfig> _purchasesConfig;
    GemsPerCoinCurrencyCalculator _gemsPerCoinCurrencyCalculator;
    GemsPerSkipSecondsCurrencyCalculator _gemsPerSkipSecondsCurrencyCalculator;
    std::vector<ResourceCurrencyData> _currencies;
};
