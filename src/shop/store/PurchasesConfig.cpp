/*
 * Moves the shop and VIP settings between the asset and a table, and works out coin counts for a
 * level. `VisitSettings` pairs each row key with its member and limits; `Import` and `Export` both
 * go through it, so they agree on the keys. `ForceVipAtQuestID` and `VipShowAtReward` are handled
 * apart, because the table decides how long they are.
 */
#include "shop/store/PurchasesConfig.hpp"
#include "config/tables/TableData.hpp"
#include "kernel/utilities/StringUtilities.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include <algorithm>
#include <cmath>

DESCRIBE(PurchasesConfig::ShopCoinsCountPerLevel) { FIELDS(CoinsCount, MultiplicatorByLevel); }
DESCRIBE(PurchasesConfig)
{
    FIELDS(EnableVIP, DisableVIPTextCount, IapShowButtonsAtInter, EnableVipAtQuestID, VipDurationSeconds,
           ForceVipAtQuestID, VipShowAtReward, VipGemsCount, VipCoinsCount, ShopGemsCount, ShopCoinsPrice,
           ShopCoinsCountCalculator);
}

// ---- Coins

int PurchasesConfig::ShopCoinsCountPerLevel::GetPriceWithLevel(int price, int level) const
{
    // Rounds to the nearest whole number; in the default rounding mode a half goes to the even
    // one. With a factor of 0.5, 5 gives 2.5 and becomes 2, while 7 gives 3.5 and becomes 4.
    return int(std::nearbyint(double(AtLevel(MultiplicatorByLevel, level) * float(price))));
}

std::vector<int> PurchasesConfig::ShopCoinsCountPerLevel::GetPricesWithLevel(int level) const
{
    std::vector<int> prices;
    // Keeps the order of `CoinsCount`, so an index means the same tier in both lists.
    for (const int coins : CoinsCount) prices.push_back(GetPriceWithLevel(coins, level));
    return prices;
}

std::vector<float> PurchasesConfig::ShopCoinsCountPerLevel::GetPricesWithLevelFloat(int level) const
{
    // Rounds before converting, so the floats hold the same whole amounts as the integer version.
    const std::vector<int> prices = GetPricesWithLevel(level);
    return {prices.begin(), prices.end()};
}

// ---- The table

static std::string PurchasesRowKey(const char* pattern, std::size_t index)
{
    // Rows count from 1 and lists from 0: index 0 of "Gems Tier {0} Count" is the row "Gems Tier 1
    // Count".
    return StringUtilities::Replace(pattern, "{0}", std::to_string(index + 1));
}

template <class List, class Visit, class... Limits>
static void VisitPurchasesRows(const char* pattern, List& list, const Visit& visit, Limits... limits)
{
    // Goes by the length of the list, so table rows beyond it are not read. `limits` may be empty,
    // as in `Export`.
    for (std::size_t i = 0; i < list.size(); ++i) visit(PurchasesRowKey(pattern, i), list[i], limits...);
}

/// Calls `visit(row key, member, least, greatest)` for each setting. The asset says how long its lists are.
template <class Config, class Visit> void PurchasesConfig::VisitSettings(Config& config, const Visit& visit)
{
    visit("Enable VIP", config.EnableVIP);
    visit("Disable VIP Text Count", config.DisableVIPTextCount);
    // The key differs from the member's name. Keys must match the table's rows, so renaming a
    // member must not change its key.
    visit("Buttons Show Delay", config.IapShowButtonsAtInter);
    visit("Enable Vip At Quest ID", config.EnableVipAtQuestID);
    using Most = CellText::Most;
    visit("VIP duration seconds", config.VipDurationSeconds, 1, Most::seconds);
    visit("Vip Gems Count", config.VipGemsCount, 0, Most::count);
    visit("Vip Coins Count", config.VipCoinsCount, 0, Most::count);
    auto& coins = config.ShopCoinsCountCalculator;
    VisitPurchasesRows("Gems Tier {0} Count", config.ShopGemsCount, visit, 0, Most::count);
    VisitPurchasesRows("Coins Tier {0} Count", coins.CoinsCount, visit, 0, Most::count);
    VisitPurchasesRows("Coins Level {0} Multiplicator", coins.MultiplicatorByLevel, visit, 0, Most::factor);
    VisitPurchasesRows("Coins Tier {0} Price", config.ShopCoinsPrice, visit, 0, Most::count);
}

static std::vector<int> ReadPurchasesList(const ITableData<TableDataRow>& data, const std::string& words)
{
    // The number of matching rows is the highest number tried below, so rows must be numbered from
    // 1 without gaps. With "Force Vip 1" and "Force Vip 3" the count is 2, and row 3 is not
    // reached.
    const auto count = std::ranges::count_if(
        data.GetRows(), [&](const TableDataRow& row) { return row.RowKey().find(words) != std::string::npos; });
    std::vector<int> list;
    for (int n = 1; n <= count; ++n)
        if (const std::string key = words + " " + std::to_string(n); data.HasRow(key))
            list.push_back(data.GetRow(key).TryGetValue("Value", 0));
    return list;
}

void PurchasesConfig::Import(const ITableData<TableDataRow>& data)
{
    // This also gets tables that are meant for other assets, which must not empty the lists.
    TableData own;
    // Exports the current settings into an empty table just to learn the row keys that belong to
    // this asset.
    Export(own, InsertType::AddOnly);
    const std::vector<int> forcedAt = ReadPurchasesList(data, "Force Vip"),
                           shownAt = ReadPurchasesList(data, "Vip Popup Show At Reward");
    const auto isInTable = [&](const std::string& key) { return data.HasRow(key); };
    // One known key, or one entry for either list, is enough to go on. Nothing has been changed up
    // to here.
    if (std::ranges::none_of(own.GetRowsKeys(), isInTable) && forcedAt.empty() && shownAt.empty()) return;

    // Hands over the current value as the fallback, along with the limits of those settings that
    // have them.
    VisitSettings(*this, [&](const std::string& key, auto& value, auto... limits) {
        value = data.GetRow(key).TryGetValue("Value", value, limits...);
    });
    // Replaces the old list even with an empty one: once the table is accepted, a list without
    // rows is cleared.
    ForceVipAtQuestID = forcedAt;
    VipShowAtReward = shownAt;
}

void PurchasesConfig::Export(ITableData<TableDataRow>& data, InsertType type) const
{
    // The trailing `auto...` takes the limits and drops them, so values are written as they are.
    const auto write = [&](const std::string& key, const auto& value, auto...) {
        TableDataRow row(key);
        row.AddColumn("Value", value);
        data.InsertRow(row, type);
    };
    VisitSettings(*this, write);
    // Builds "Force Vip 1", "Force Vip 2" and so on, the same keys that `ReadPurchasesList` looks
    // for. The words must stay equal in both places.
    VisitPurchasesRows("Force Vip {0}", ForceVipAtQuestID, write);
    VisitPurchasesRows("Vip Popup Show At Reward {0}", VipShowAtReward, write);
}
