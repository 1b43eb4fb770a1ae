#pragma once
#include "config/tables/ITableDataSource.hpp"
#include "config/tables/TableDataRow.hpp"
#include "engine/object/Asset.hpp"
#include "engine/object/Describe.hpp"

/// How many gems and coins the shop sells in each of its offers (tiers), what VIP gives, and when the shop and VIP
/// appear. Found through `RootDatabase`.
class PurchasesConfig final : public Asset, public ITableDataSource<TableDataRow> {
public:
    DESCRIBED(PurchasesConfig);

    /// Amounts of coins grow with the level of the village.
    struct ShopCoinsCountPerLevel {
        std::vector<int> CoinsCount; ///< coins in each coin tier, at village level 0
        /// A factor for each village level. The last one serves all higher levels.
        std::vector<float> MultiplicatorByLevel;
        DESCRIBED(ShopCoinsCountPerLevel);

        int GetPriceWithLevel(int price, int level) const;
        std::vector<int> GetPricesWithLevel(int level) const;
        std::vector<float> GetPricesWithLevelFloat(int level) const;
    };

    bool EnableVIP = true;
    bool DisableVIPTextCount = false; ///< true: the VIP offer does not show the numbers of days and uses
    /// The shop's buttons first appear after this number of interstitials in one run of the game.
    int IapShowButtonsAtInter = 1;
    /// The quest after which the VIP offer is switched on, as a position in the quest line, from 0.
    int EnableVipAtQuestID = 0;
    int VipDurationSeconds = 2592000;
    std::vector<int> ForceVipAtQuestID; ///< the VIP offer opens when one of these quests ends
    /// {2, 5} opens the VIP offer after the second video since the start of the game, and again after the fifth.
    std::vector<int> VipShowAtReward;
    int VipGemsCount = 0, VipCoinsCount = 0;                  ///< what the player gets together with VIP
    std::vector<int> ShopGemsCount;                           ///< gems in each of the six gem tiers
    std::vector<int> ShopCoinsPrice = std::vector<int>(6, 0); ///< price in gems of each of the six coin tiers
    ShopCoinsCountPerLevel ShopCoinsCountCalculator;

    /// Settings that the table leaves out keep their values, but `ForceVipAtQuestID` and `VipShowAtReward` become
    /// empty. A table with a mistake, or with none of the settings, changes nothing.
    void Import(const ITableData<TableDataRow>& data) override;
    void Export(ITableData<TableDataRow>& data, InsertType type) const override;

private:
    template <class Config, class Visit> static void VisitSettings(Config& config, const Visit& visit);
};
