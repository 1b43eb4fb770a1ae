/*
 * Starts a game, lets something happen in it and compares the lines that Reported finds for a
 * piece of text with the expected JSON. Some tests call the tracking services directly, others go
 * through the inventory or an upgrade panel, so that the way from the game to the report is
 * covered, too. Where a whole list is compared, a second report of the same kind fails the test as
 * well.
 */
#include "analytics/CustomEventsService.hpp"
#include "analytics/LevelEventsService.hpp"
#include "analytics/MoravixUniqueItemLogging.hpp"
#include "engine/data/ContentReader.hpp"
#include "engine/data/Json.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "shop/Shopper.hpp"
#include "support/Game.hpp"
#include "support/Item.hpp"
#include "support/Reports.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include <gtest/gtest.h>

TEST(Analytics, TellsWhereTheSavesAre)
{
    Game game;
    // The third item of the line is text that holds JSON itself, hence the two calls of Parse.
    // EXPECT is used because ASSERT cannot leave a function that returns a value.
    const auto getInfo = [&] {
        const auto lines = Reported(R"(["event","user_save_path")");
        EXPECT_EQ(lines.size(), 1u);
        return Json::Parse(Json::Parse(lines.at(0)).Items().at(2).AsText());
    };
    EXPECT_EQ(getInfo().Find("previousPath")->AsText(), "");
    const std::string folder = getInfo().Find("path")->AsText();
    EXPECT_EQ(folder, (game.data / "Saves").string());
    game.Restart();
    // The folder of the last run is remembered across the restart, and as it is the same one, no
    // migration is reported.
    EXPECT_EQ(getInfo().Find("previousPath")->AsText(), folder);
    EXPECT_TRUE(Reported(R"(["event","migration_result")").empty());
}

TEST(Analytics, ReportsCarryWhatTheCatalogueSays)
{
    Game game;
    CustomEventsService::Track_Upgrade_Building("Sawmill", 2);
    CustomEventsService::Track_Set_Expedition_Event("Farm", 3);
    CustomEventsService::UseCustomTrackRewardOffer("tools", {"chest", "vip", 1, 4});
    CustomEventsService::ScreenCustomTrackRewardOffer("tools", "");
    // The text to look for ends within the event's name, so it finds other events that begin
    // alike.
    EXPECT_EQ(Reported(R"(["event","upgrade)"),
              std::vector<std::string>{R"(["event","upgrade_building","Sawmill","2"])"});
    EXPECT_EQ(Reported(R"(["event","expedition)"),
              std::vector<std::string>{R"(["event","expedition_enable_event",3,"Farm",""])"});
    // The offer is an object written as text, hence the escaped quotes. The call with an empty
    // placement adds no line here and shows in the log instead.
    EXPECT_EQ(
        Reported(R"(["event","reward)"),
        std::vector<std::string>{
            R"(["event","reward_use","tools","{\"source\":\"chest\",\"currency\":\"vip\",\"count\":1,\"total\":4}"])"});
    EXPECT_EQ(game.CountLogged("tools ad placement = empty"), 1);
}

TEST(Analytics, AUniqueItemIsReportedWithWhatHeHadBefore)
{
    Game game;
    game.Run(0.1);
    auto& reports = *DiNodeExternal::Get<MoravixUniqueItemLogging>();
    ContentReader().ReadMembers(reports.GetType(), &reports, Json::Parse(R"({ "_uniqueItems": ["Gas Can"] })"));
    CharacterInventoryCollection& bag = *Shopper::Inventory();
    for (const int count : {3, 2}) bag.Add(Item("Gas Can"), count);
    bag.Remove(Item("Gas Can"), 4);
    // The number is what the bag held before each change: 0 before 3 are added, 3 before 2 more,
    // and 5 before 4 are taken. The amount of the change is not in the line.
    EXPECT_EQ(Reported(R"("gas_can",)"),
              (std::vector<std::string>{R"(["item","income","gas_can",0,"main_world","Free"])",
                                        R"(["item","income","gas_can",3,"main_world","Free"])",
                                        R"(["item","outcome","gas_can",5,"main_world","Free"])"}));
}

TEST(Analytics, LevelsAreCountedInTheirOrder)
{
    Game game;
    LevelEventsService::TrackLevelStarted("a");
    LevelEventsService::TrackLevelStarted("a");
    LevelEventsService::TrackLevelStarted("b");
    LevelEventsService::TrackLevelFinished("a");
    game.Restart();
    LevelEventsService::LoadQueueAndTags();
    // The number rises once for each level that was begun and then finished: to 2 with a, to 3
    // with b. A second end of a and the end of c, which was never begun, leave it as it is.
    EXPECT_EQ(LevelEventsService::GlobalLevelEventID(), 2);
    LevelEventsService::TrackLevelFinished("a");
    EXPECT_EQ(LevelEventsService::GlobalLevelEventID(), 2) << "it is known already";
    LevelEventsService::TrackLevelFinished("b");
    LevelEventsService::TrackLevelFinished("c");
    EXPECT_EQ(LevelEventsService::GlobalLevelEventID(), 3) << "nothing was begun any more";
}

TEST(Analytics, ALevelOfABuildingIsReportedAsThePlayerSeesIt)
{
    Game game;
    game.Run(0.1);
    SceneObject& dorm = Scenes::RequireObject("Dorm A", Scenes::Search::All);
    dorm.SetActive(true);
    dorm.RequireChild("Home").SetActive(true);
    // Calls what the panel runs at the end of an upgrade, so no upgrade has to be paid or waited
    // for.
    dorm.RequireChild("Home").RequireChild("Levels").Require<UpgradePanel>().onNotInstantUpgradeEndAction();
    EXPECT_EQ(Reported(R"(["event","upgrade_building","Dorm A","1"])").size(), 1u);

    const SceneObject& places = Scenes::RequireObject("Places");
    for (const std::string name : {"Water Collector", "Kitchen", "Farm Cabin", "Greenhouse"}) {
        SceneObject& place = places.RequireChild(name);
        place.SetActive(true);
        // The panel may lie below something switched off, so the search covers all objects, and
        // its parent is switched on before the upgrade ends.
        auto& panel = place.RequireInChildren<UpgradePanel>(SceneObject::Search::All);
        panel.Owner().GetParent()->SetActive(true);
        panel.onNotInstantUpgradeEndAction();
        EXPECT_EQ(Reported(R"("upgrade_building",")" + name).size(), 1u) << name;
    }
}
