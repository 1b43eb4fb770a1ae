/*
 * Turns resources, coins and skipped seconds into prices in gems, and decides which resources may
 * be offered. Coins and seconds are priced along lists of breakpoints, other items by a price per
 * unit, and both ways end in the same rounding to whole gems. Offers depend on the item's entry,
 * its quest range and its recipe. Import and Export exchange these numbers with a table, using the
 * same row and column names in both directions.
 */
#include "shop/gems/GemsCurrencyConfig.hpp"
#include "crafting/shared/ShopObjectsService.hpp"
#include "engine/platform/Log.hpp"
#include "items/elements/InventoryElement.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "shop/store/PurchasesConfig.hpp"
#include "villagers/village/VillageManager.hpp"
#include <algorithm>
#include <cmath>

DESCRIBE(GemsCurrencyConfig::ResourceCurrencyData)
{
    FIELDS(element, canGetResource, canBuyResource, QuestRange, videoCount, gemsPrice);
}
DESCRIBE(GemsCurrencyConfig::GemsPerSkipSecondsCurrencyCalculator) { FIELDS(SecondsRangeCount, GemsRangePrice); }
DESCRIBE(GemsCurrencyConfig::GemsPerCoinCurrencyCalculator) { FIELDS(CoinsRangeCount, GemsRangePrice); }
DESCRIBE(GemsCurrencyConfig)
{
    FIELDS(_purchasesConfig, _gemsPerCoinCurrencyCalculator, _gemsPerSkipSecondsCurrencyCalculator, _currencies);
}

// ---- Seconds and coins

static int ToWholeGems(float price)
{
    // An int ends at 2147483647, so the limit is applied while the number is still a double;
    // converting a larger one to int would be undefined.
    constexpr double most = 2e9; // the price must still fit an int
    // Rounds to the nearest whole number and then lifts the result to at least 1: 3.4 becomes 3,
    // and 0.2 becomes 0 and then 1.
    return int(std::clamp(std::nearbyint(double(price)), 1.0, most));
}

static void RequirePriceList(const std::vector<float>& amounts, const std::vector<float>& prices)
{
    // Two amounts are the least that make a line to price along, and each amount needs a price at
    // the same index.
    if (amounts.size() < 2 || prices.size() != amounts.size())
        throw std::invalid_argument("GemsCurrencyConfig needs two amounts or more, and the price of each");
}

void GemsCurrencyConfig::OnAfterRead() const
{
    // The names bind in the order in which the structs declare their fields: amounts first, then
    // prices.
    const auto& [coins, coinPrices] = _gemsPerCoinCurrencyCalculator;
    const auto& [seconds, secondPrices] = _gemsPerSkipSecondsCurrencyCalculator;
    RequirePriceList(coins, coinPrices);
    RequirePriceList(seconds, secondPrices);
}

// Finds the stretch between two breakpoints that belongs to the value and follows its straight
// line. With points 60, 300, 900 and prices 2, 6, 12, a value of 180 gives k = 1 and 2 + 120 * (4
// / 240) = 4. A value of 1500 gives k = 2 and 6 + 1200 * (6 / 600) = 18, so the last stretch
// simply goes on.
static int GemsAlongBreakpoints(const std::vector<float>& points, const std::vector<float>& prices, float value)
{
    // The search leaves out the first and the last point, which keeps k between 1 and the last
    // index. So k - 1 and k both exist even for values outside the list, provided that it has at
    // least two points, as OnAfterRead demands.
    const std::size_t k = std::upper_bound(points.begin() + 1, points.end() - 1, value) - points.begin();
    const float width = points[k] - points[k - 1];
    if (width <= 0) return ToWholeGems(prices[k]); // a small multiplier may round two breakpoints to the same number
    return ToWholeGems(prices[k - 1] + (value - points[k - 1]) * ((prices[k] - prices[k - 1]) / width));
}

int GemsCurrencyConfig::GemsPerSkipSecondsCurrencyCalculator::GetGemsPrice(float seconds) const
{
    return GemsAlongBreakpoints(SecondsRangeCount, GemsRangePrice, seconds);
}

int GemsCurrencyConfig::GemsPerCoinCurrencyCalculator::GetGemsPrice(int coinsCount) const
{
    // Only the amounts follow the village level; the prices in gems stay as they are listed.
    return GemsAlongBreakpoints(GetConvertedBaseCoinsCountByTreeLevel(), GemsRangePrice, float(coinsCount));
}

std::vector<float> GemsCurrencyConfig::GemsPerCoinCurrencyCalculator::GetConvertedBaseCoinsCountByTreeLevel() const
{
    // Works on a copy, because the next lines replace the coin counts, and the shop's own packs
    // must keep theirs. The copy lends its scaling by level to the breakpoints.
    PurchasesConfig::ShopCoinsCountPerLevel scaled = RootDatabase::Get<PurchasesConfig>()->ShopCoinsCountCalculator;
    scaled.CoinsCount.clear();
    // Rounds before the conversion to int, which would otherwise cut off the fraction: 99.9
    // becomes 100, not 99.
    for (const float coins : CoinsRangeCount) scaled.CoinsCount.push_back(int(std::nearbyint(coins)));
    return scaled.GetPricesWithLevelFloat(VillageManager::GetTreeLevel());
}

int GemsCurrencyConfig::GetRubyPricePerSkipSeconds(float seconds) const
{
    return _gemsPerSkipSecondsCurrencyCalculator.GetGemsPrice(seconds);
}

// ---- Resources

static constexpr std::string_view coinItemName = "Cap";

// Gives null for a null element, even if an entry has no element either. If an item is listed
// twice, the first entry counts.
const GemsCurrencyConfig::ResourceCurrencyData* GemsCurrencyConfig::FindRow(const InventoryElement* element) const
{
    for (const ResourceCurrencyData& row : _currencies)
        if (element && row.element == element) return &row;
    return nullptr;
}

// For callers that need a price and for whom a missing entry is an error. The questions about
// offers use FindRow instead, where a missing entry just means no offer.
const GemsCurrencyConfig::ResourceCurrencyData* GemsCurrencyConfig::FindPrice(const InventoryElement* element) const
{
    const ResourceCurrencyData* const row = FindRow(element);
    if (!row) Log::Error("Price for element " + (element ? element->name : "") + " not founded");
    return row;
}

bool GemsCurrencyConfig::CanGetResource(const InventoryElement* element) const
{
    const ResourceCurrencyData* const row = FindRow(element);
    if (!row || !row->EnableBuy()) return false;
    // An entry without a quest range skips this test; the recipe must be unlocked in either case.
    if (row->QuestRange && !row->QuestRange->IsValid(*element)) return false;
    return CheckRecipeUnlockedCondition(DiNodeExternal::TryGet<ShopObjectsService>()).IsValid(*element);
}

// Looks only at the two switches of the entry. The quest range and the recipe are left to
// CanGetResource, so a mode other than None doesn't yet mean that the item may be offered now.
GemsCurrencyConfig::BuyMode GemsCurrencyConfig::GetBuyMode(const InventoryElement* element) const
{
    const ResourceCurrencyData* const row = FindRow(element);
    if (!row || !row->EnableBuy()) return BuyMode::None;
    // The line above has ruled out that both switches are off, so an item that can't be bought has
    // its video.
    if (!row->canBuyResource) return BuyMode::OnlyVideo;
    return row->canGetResource ? BuyMode::VideoAndGems : BuyMode::OnlyGems;
}

int GemsCurrencyConfig::GetElementGemsPrice(const InventoryElement* element, int amount) const
{
    const ResourceCurrencyData* const row = FindPrice(element);
    if (!row) return -1;
    // Coins need an entry too, or the method has already returned -1, but their price comes from
    // the breakpoints and not from the entry's gemsPrice.
    if (element->name == coinItemName) return _gemsPerCoinCurrencyCalculator.GetGemsPrice(amount);
    // Multiplies before rounding, since a unit may cost a fraction of a gem: at 0.01 each, 340
    // units cost 3 gems, while 20 units come to 0.2 and cost the minimum of 1.
    return ToWholeGems(row->gemsPrice * float(amount));
}

int GemsCurrencyConfig::GetElementVideoCount(const InventoryElement* element) const
{
    const ResourceCurrencyData* const row = FindPrice(element);
    if (!row) return -1;
    if (element->name != coinItemName) return row->videoCount;
    // For coins, the entry's number is only the base, which is scaled by the village level like
    // the shop's packs.
    return _purchasesConfig->ShopCoinsCountCalculator.GetPriceWithLevel(row->videoCount,
                                                                        VillageManager::GetTreeLevel());
}

// ---- The table

namespace {
/// The rows of one calculator: a numbered one for each breakpoint.
struct GemsBreakpointRows {
    const char *key, *column;

    // Goes through the breakpoints that the lists already have, so a table can change their values
    // but not their number. Rows count from 1: index 0 is read from "Gems Per Coin Range 1".
    void Read(const ITableData<TableDataRow>& data, std::vector<float>& points, std::vector<float>& prices) const
    {
        for (std::size_t i = 0; i < points.size(); ++i) {
            const TableDataRow row = data.GetRow(key + std::to_string(i + 1));
            points[i] = row.TryGetValue(column, points[i], 0, CellText::Most::seconds);
            prices[i] = row.TryGetValue("Gems price", prices[i], 0, CellText::Most::count);
            // Compares with the point before, which this loop has already replaced by its new
            // value. The negated form also refuses equal amounts and NaN, either of which would
            // spoil the search along the breakpoints.
            if (i > 0 && !(points[i] > points[i - 1]))
                throw std::invalid_argument(key + std::to_string(i + 1) + " is not above the one before");
        }
    }

    void Write(ITableData<TableDataRow>& data, InsertType type, const std::vector<float>& points,
               const std::vector<float>& prices) const
    {
        for (std::size_t i = 0; i < points.size(); ++i) {
            TableDataRow row(key + std::to_string(i + 1));
            row.AddColumn(column, points[i]);
            row.AddColumn("Gems price", prices[i]);
            data.InsertRow(row, type);
        }
    }
};
constexpr GemsBreakpointRows gemsPerCoinRows{"Gems Per Coin Range ", "Coins Count"};
constexpr GemsBreakpointRows gemsPerSecondRows{"Gems Per Skip Seconds Range ", "Seconds"};
}

void GemsCurrencyConfig::Import(const ITableData<TableDataRow>& data)
{
    for (ResourceCurrencyData& entry : _currencies) {
        if (!entry.element) Log::Error("Найден null объект в gems currency config", this);
        // An item without a row in the table keeps all its values.
        if (!entry.element || !data.HasRow(entry.element->name)) continue;
        const TableDataRow row = data.GetRow(entry.element->name);
        entry.canGetResource = row.TryGetValue("Can get resource", entry.canGetResource);
        // Needs the new canGetResource, so that must be read first: an item offered for a video
        // has 1 as its lower bound here, another one 0.
        entry.videoCount =
            row.TryGetValue("Video count", entry.videoCount, entry.canGetResource ? 1 : 0, CellText::Most::count);
        entry.gemsPrice = row.TryGetValue("Gems price", entry.gemsPrice, 0, CellText::Most::count);
        entry.canBuyResource = row.TryGetValue("Can buy resource", entry.canBuyResource);
        // The minimum column decides whether there is a range at all; without it, an earlier range
        // is dropped and the item is no longer tied to quests. A new object is made because copies
        // of the entry share the old one through the pointer.
        entry.QuestRange = row.CountColumns("Quest Range Min") > 0 ? MakeOwned<CheckLevelCondition>() : nullptr;
        if (entry.QuestRange)
            entry.QuestRange->SetRange(row.TryGetValue("Quest Range Min", 0), row.TryGetValue("Quest Range Max", 0));
    }
    auto& coins = _gemsPerCoinCurrencyCalculator;
    auto& seconds = _gemsPerSkipSecondsCurrencyCalculator;
    gemsPerCoinRows.Read(data, coins.CoinsRangeCount, coins.GemsRangePrice);
    gemsPerSecondRows.Read(data, seconds.SecondsRangeCount, seconds.GemsRangePrice);
}

void GemsCurrencyConfig::Export(ITableData<TableDataRow>& data, InsertType type) const
{
    for (const ResourceCurrencyData& entry : _currencies) {
        if (!entry.element) continue;
        TableDataRow row(entry.element->name);
        row.AddColumn("Video count", entry.videoCount);
        row.AddColumn("Gems price", entry.gemsPrice);
        row.AddColumn("Can get resource", entry.canGetResource);
        row.AddColumn("Can buy resource", entry.canBuyResource);
        // The columns are left out when there is no range, because Import would take even a range
        // of zeros for a real one.
        if (entry.QuestRange) {
            row.AddColumn("Quest Range Min", entry.QuestRange->Range().x);
            row.AddColumn("Quest Range Max", entry.QuestRange->Range().y);
        }
        data.InsertRow(row, type);
    }
    const auto& coins = _gemsPerCoinCurrencyCalculator;
    const auto& seconds = _gemsPerSkipSecondsCurrencyCalculator;
    gemsPerCoinRows.Write(data, type, coins.CoinsRangeCount, coins.GemsRangePrice);
    gemsPerSecondRows.Write(data, type, seconds.SecondsRangeCount, seconds.GemsRangePrice);
}
