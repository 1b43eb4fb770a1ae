/*
 * Reads and writes the tool's base reach as a row of a balance table. Both directions walk
 * `playerConfigColumns`, so an exported row has the very headings that `Import` looks up, and a
 * new number needs just one more entry there.
 */
#include "player/PlayerConfig.hpp"
#include "engine/platform/Log.hpp"

DESCRIBE(PlayerConfig) { FIELDS(extractionBaseRadius, extractionBaseTriggerAngle, extractionBaseHitSplashAngle); }

/// Below the least he would hit no tree, and above the greatest he would fell whole woods at once.
static constexpr struct {
    const char* name;
    float PlayerConfig::* value;
    float least, greatest;
} playerConfigColumns[] = {
    {"Extraction Base Radius", &PlayerConfig::extractionBaseRadius, 1.5f, 10},
    {"Extraction Base Trigger Angle", &PlayerConfig::extractionBaseTriggerAngle, 60, 360},
    {"Extraction Base Hit Splash Angle", &PlayerConfig::extractionBaseHitSplashAngle, 30, 360},
};

void PlayerConfig::Import(const TableDataRow& values)
{
    for (const auto& [column, member, least, greatest] : playerConfigColumns) {
        // The `try` stands inside the loop so that one unreadable cell costs only its own number:
        // a bad radius is logged and keeps its value, while both angles are still read.
        try {
            this->*member = values.TryGetValue(column, this->*member, least, greatest);
        } catch (const std::invalid_argument& error) {
            Log::Warning(std::string(column) + ": " + error.what(), this);
        }
    }
}

TableDataRow PlayerConfig::Export() const
{
    TableDataRow row(name);
    for (const auto& column : playerConfigColumns) row.AddColumn(column.name, this->*column.value);
    return row;
}
