#pragma once
#include "config/tables/ITableDataSource.hpp"
#include "config/tables/TableDataRow.hpp"
#include "engine/object/Asset.hpp"
#include "engine/object/Describe.hpp"

/// What the shop's tiers and VIP give, and when they are offered. The root database has it.
class PurchasesConfig final : public Asset, public ITableDataSource<TableDataRow> {
public:
    DESCRIBED(PurchasesConfig);

    /// Amounts of coins grow with the level of the village.
    struct ShopCoinsCountPerLevel {
        std::vector<int> CoinsCount;             ///< of the tiers, at level 0
        std::vector<float> MultiplicatorByLevel; ///< at least one; the last one holds beyond
        DESCRIBED(ShopCoinsCountPerLevel);

        int GetPriceWithLevel(int price, int level) const;
        std::vector<int> GetPricesWithLevel(int level) const;
        std::vector<float> GetPricesWithLevelFloat(int level) const;
    };

    bool EnableVIP = true;
    bool DisableVIPTextCount = false; ///< the offer does not say how many uses it brings
    int IapShowButtonsAtInter = 1;    ///< interstitials of a run until the shop's buttons appear
    int EnableVipAtQuestID = 0;       ///< position in the quest line, from 0
    int VipDurationSeconds = 2592000;
    std::vector<int> ForceVipAtQuestID;                       ///< positions at whose end the offer opens
    std::vector<int> VipShowAtReward;                         ///< it also opens after so many videos
    int VipGemsCount = 0, VipCoinsCount = 0;                  ///< come with it
    std::vector<int> ShopGemsCount;                           ///< of the six gem tiers
    std::vector<int> ShopCoinsPrice = std::vector<int>(6, 0); ///< gems, of the six coin tiers
    ShopCoinsCountPerLevel ShopCoinsCountCalculator;

    /// A table that is wrong changes nothing. The two lists of the VIP offer are replaced, also by empty ones.
    void Import(const ITableData<TableDataRow>& data) override;
    void Export(ITableData<TableDataRow>& data, InsertType type) const override;

private:
    template <class Config, class Visit> static void VisitSettings(Config& config, const Visit& visit);
    void Read(const ITableData<TableDataRow>& data);
};
