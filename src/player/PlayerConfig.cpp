#include "player/PlayerConfig.hpp"
#include "engine/platform/Log.hpp"

DESCRIBE(PlayerConfig) { FIELDS(extractionBaseRadius, extractionBaseTriggerAngle, extractionBaseHitSplashAngle); }

static constexpr std::pair<const char*, float PlayerConfig::*> playerConfigColumns[] = {
    {"Extraction Base Radius", &PlayerConfig::extractionBaseRadius},
    {"Extraction Base Trigger Angle", &PlayerConfig::extractionBaseTriggerAngle},
    {"Extraction Base Hit Splash Angle", &PlayerConfig::extractionBaseHitSplashAngle},
};

void PlayerConfig::Import(const TableDataRow& values)
{
    for (const auto& [column, member] : playerConfigColumns) {
        try {
            this->*member = values.TryGetValue(column, this->*member, 0, CellText::Most::metres);
        } catch (const std::invalid_argument& error) {
            Log::Warning(std::string(column) + ": " + error.what(), this);
        }
    }
}

TableDataRow PlayerConfig::Export() const
{
    TableDataRow row(name);
    for (const auto& [column, member] : playerConfigColumns) row.AddColumn(column, this->*member);
    return row;
}
