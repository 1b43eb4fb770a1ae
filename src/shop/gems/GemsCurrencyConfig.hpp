#pragma once
#include "config/tables/ITableDataSource.hpp"
#include "config/tables/TableDataRow.hpp"
#include "engine/object/Asset.hpp"
#include "shop/gems/GetResourceCondition.hpp"

class InventoryElement;
class PurchasesConfig;

/// What missing resources, coins and skipped seconds cost in gems, and what a video gives. The root database has it.
/// Prices are whole and at least 1; halves go to the even number.
class GemsCurrencyConfig final : public Asset, public ITableDataSource<TableDataRow> {
public:
    DESCRIBED(GemsCurrencyConfig);
    enum class BuyMode : int { None, OnlyVideo, OnlyGems, VideoAndGems };

    struct ResourceCurrencyData {
        Ref<InventoryElement> element;
        bool canGetResource = true;                      ///< for a video
        bool canBuyResource = true;                      ///< for gems
        std::shared_ptr<CheckLevelCondition> QuestRange; ///< none = always
        int videoCount = 100;                            ///< units for one video
        float gemsPrice = 0.01f;                         ///< of one unit
        DESCRIBED(ResourceCurrencyData);

        bool EnableBuy() const { return canGetResource || canBuyResource; }
    };

    // Prices lie on straight lines between at least two ascending breakpoints; the outer lines go on beyond them.
    struct GemsPerSkipSecondsCurrencyCalculator {
        std::vector<float> SecondsRangeCount, GemsRangePrice;
        DESCRIBED(GemsPerSkipSecondsCurrencyCalculator);

        int GetGemsPrice(float seconds) const;
    };
    struct GemsPerCoinCurrencyCalculator {
        std::vector<float> CoinsRangeCount, GemsRangePrice; ///< the coins are those of village level 0
        DESCRIBED(GemsPerCoinCurrencyCalculator);

        int GetGemsPrice(int coinsCount) const;
        std::vector<float> GetConvertedBaseCoinsCountByTreeLevel() const;
    };

    int GetRubyPricePerSkipSeconds(float seconds) const;

    /// Whether the item may be offered at all now.
    bool CanGetResource(const InventoryElement* element) const;
    BuyMode GetBuyMode(const InventoryElement* element) const;
    // -1, with an error, for what has no row
    int GetElementGemsPrice(const InventoryElement* element, int amount) const;
    int GetElementVideoCount(const InventoryElement* element) const;

    /// A table that is wrong changes nothing.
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
