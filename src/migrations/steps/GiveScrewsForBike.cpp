/*
 * Adds screws to the bag if the player is between two quests and his hoover has reached a certain
 * level. The screws are added to what he has, so each further run would add them again.
 */
#include "migrations/steps/GiveScrewsForBike.hpp"
#include "migrations/records/PlayerInventoryMigrationUtility.hpp"
#include "migrations/records/QuestsMigrationUtility.hpp"

MigrationAction::MigrationStatus GiveScrewsForBike::Run(Json& document, Result& result)
{
    using Bag = PlayerInventoryMigrationUtility;
    constexpr QuestsMigrationUtility::Range bikeQuests{"4151539640532753023-5869744291405499698",
                                                       "4151539640532753023-6090339976984878502"};
    // Stored levels count from 0, so 11 here is the level 12 of the message below.
    constexpr int storedHooverLevel = 11, screwCount = 25;

    Result unused;
    if (!QuestsMigrationUtility::IsInsideQuestsRange(document, bikeQuests, unused) ||
        !Bag::HasEquipmentLevelGreaterOrEqual(document, "Hoover", storedHooverLevel)) {
        result = {"player is not in needed quest range"};
        return MigrationStatus::SKIP;
    }
    // A player with 10 screws ends with 35, one without an entry gets a new one.
    Bag::TrySetItemAmount(document, "Screw", screwCount, unused,
                          {.itemNotFoundAction = Bag::ItemNotFoundAction::CreateNew, .addCount = true});
    result = {"Player in quests range, and has hoover level 12, add 25 screws"};
    return MigrationStatus::APPLY;
}
