/*
 * Writes each craft event to the log and sends it to the events service with a record of its
 * details. The log line is put together by hand and the record comes from a described struct, so a
 * new value has to be added to both.
 */
#include "crafting/shared/CraftAnalytics.hpp"
#include "analytics/CustomEventsService.hpp"
#include "engine/data/Record.hpp"
#include "engine/object/Describe.hpp"
#include "engine/platform/Log.hpp"

struct CraftStartReport {
    std::string shopType, itemName;
    DESCRIBED(CraftStartReport);
};
DESCRIBE(CraftStartReport) { FIELDS(shopType, itemName); }

// Builds on the start report, so shop and item carry the same names in both events.
struct CraftGetReport : CraftStartReport {
    int secondsSkipped = 0, gemsConsumed = 0;
    DESCRIBED(CraftGetReport);
};
DESCRIBE(CraftGetReport) { FIELDS(secondsSkipped, gemsConsumed); }

void CraftAnalytics::TrackStart(const std::string& shopType, const std::string& itemName)
{
    Log::Info("Track event: shop = " + shopType + ", start craft item = " + itemName);
    CustomEventsService::TrackEvent("craft_station_start_craft_item",
                                    WriteRecord(CraftStartReport{shopType, itemName}));
}

void CraftAnalytics::TrackGet(const std::string& shopType, const std::string& itemName, int secondsSkipped,
                              int gemsConsumed)
{
    Log::Info("Track event: shop = " + shopType + ", get item = " + itemName + ", seconds skipped = " +
              std::to_string(secondsSkipped) + ", gems consumed = " + std::to_string(gemsConsumed));
    // The inner braces fill the base part. The two numbers follow in the order of their
    // declaration; swapped, they would still compile.
    CustomEventsService::TrackEvent("craft_station_get_item",
                                    WriteRecord(CraftGetReport{{shopType, itemName}, secondsSkipped, gemsConsumed}));
}
