/*
 * Writes fixed totals into the records of eight groups of vines, each found by its key in the
 * scene "Expedition Vadaderi".
 */
#include "migrations/steps/AddVinesTotalCount.hpp"
#include "save/migration/StoredRecord.hpp"

MigrationAction::MigrationStatus AddVinesTotalCount::Run(Json& document, Result&)
{
    static constexpr std::pair<std::string_view, int> vinesCount[] = {
        {"1424322001519205538-1919504097809471389", 37}, {"1424322001519205538-1919504098165697504", 63},
        {"1424322001519205538-1919504098511524367", 56}, {"1424322001519205538-3665850119849029065", 35},
        {"1424322001519205538-1936035745904224628", 71}, {"1424322001519205538-8407879361882646713", 26},
        {"1424322001519205538-1919504098733634989", 31}, {"1424322001519205538-1919504099532234258", 81},
    };
    bool isWritten = false;
    for (const auto& [key, count] : vinesCount) {
        StoredRecord group = StoredRecord::InScene(document, "Expedition Vadaderi", key);
        // A group without a record is passed over, and one record found is enough to report a
        // change.
        if (!group) continue;
        // Replaces a total that is already there, so a second run leaves the same numbers.
        group.Set("totalCount", count);
        isWritten = true;
    }
    return AppliedIf(isWritten);
}
