#pragma once
#include "config/tables/ITableDataSource.hpp"
#include "config/tables/TableDataRow.hpp"
#include "engine/object/Asset.hpp"
#include "shop/gems/GetResourceCondition.hpp"

class InventoryElement;
class PurchasesConfig;

/// What missing resources, coins and skipped seconds cost in gems, and what a video gives. Found through
/// `RootDatabase`. Prices are rounded to whole gems, halves to the even number, and are at least 1.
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

    // Each of these two lists breakpoints, at least two in ascending order, and the prices there. Between the
    // breakpoints prices are interpolated, outside of them extrapolated.
    struct GemsPerSkipSecondsCurrencyCalculator {
        std::vector<float> SecondsRangeCount, GemsRangePrice;
        DESCRIBED(GemsPerSkipSecondsCurrencyCalculator);

        int GetGemsPrice(float seconds) const;
    };
    struct GemsPerCoinCurrencyCalculator {
        /// The breakpoints are amounts of coins at village level 0. They grow with the village, as the amounts in the
        /// shop do.
        std::vector<float> CoinsRangeCount, GemsRangePrice;
        DESCRIBED(GemsPerCoinCurrencyCalculator);

        int GetGemsPrice(int coinsCount) const;
        std::vector<float> GetConvertedBaseCoinsCountByTreeLevel() const;
    };

    int GetRubyPricePerSkipSeconds(float seconds) const;

    /// Whether the item may be offered now, be it for a video or for gems.
    bool CanGetResource(const InventoryElement* element) const;
    BuyMode GetBuyMode(const InventoryElement* element) const;
    // For an item without a row these log an error and return -1
    int GetElementGemsPrice(const InventoryElement* element, int amount) const;
    int GetElementVideoCount(const InventoryElement* element) const;

    /// A table with a mistake changes nothing.
    void Import(const ITableData<TableDataRow>& data) override;
    void Export(ITableData<TableDataRow>& data, InsertType type) const override;

private:
    const ResourceCurrencyData* FindRow(const InventoryElement* element) const;
    const ResourceCurrencyData* FindPrice(const InventoryElement* element) const;
    void Read(const ITableData<TableDataRow>& data);

    Ref<PurchasesConfig> _purchasesConfig;
    GemsPerCoinCurrencyCalculator _gemsPerCoinCurrencyCalculator;
    GemsPerSkipSecondsCurrencyCalculator _gemsPerSkipSecondsCurrencyCalculator;
    std::vector<ResourceCurrencyData> _currencies;
};
