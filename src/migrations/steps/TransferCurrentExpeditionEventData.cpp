#include "migrations/steps/TransferCurrentExpeditionEventData.hpp"
#include "migrations/records/HarrowtonMigrationHelper.hpp"
#include <charconv>

/// Reads the level from the event's name: "Tutor 2" plays in level 2.
static int ReadLevelOfEvent(const std::string& event)
{
    constexpr int mostLevels = 1000; // a damaged number must not ask for all the memory
    constexpr std::string_view word = "Tutor ";
    std::string number = event;
    for (auto at = number.find(word); at != std::string::npos; at = number.find(word, at))
        number.erase(at, word.size());

    int level = 0;
    const char* const end = number.data() + number.size();
    if (std::from_chars(number.data(), end, level).ptr != end || level < 1 || level > mostLevels)
        throw std::runtime_error("The event names no level: " + event);
    return level;
}

MigrationAction::MigrationStatus TransferCurrentExpeditionEventData::Run(Json& document, Result&)
{
    StoredRecord expedition = HarrowtonMigrationHelper::OpenExpedition(document);
    const std::string event = expedition.GetText("Event");
    if (event.empty()) return MigrationStatus::SKIP;
    // A record that has its list is newer than this step, and so are the names of its events.
    if (!event.starts_with("Tutor ") && FindValue(expedition.Content(), "LevelsData")) return MigrationStatus::SKIP;
    const int level = ReadLevelOfEvent(event);
    const Json* const levelData = FindValue(expedition.Content(), "LevelData");
    if (!levelData) return MigrationStatus::SKIP;

    Json levels = Json::List();
    levels.Items().resize(level);
    levels.Items().back() = levelData->ToText();
    expedition.Set("LevelData", {});
    expedition.Set("LevelsData", std::move(levels));
    return MigrationStatus::APPLY;
}
