/*
 * Plays the scrapyard part of the story, from a locked door to a road cleared by the bulldozer and
 * the vehicles that follow. A test begins at a named step, hands out the price of what is to be
 * bought, buys it at its panel, and then asks what he can reach, what he carries or what stands in
 * the scene. Restarts and kills in between check that the outcome is kept. Objects are mostly
 * looked up by path at the moment of the check, so that it sees the scene as loaded last.
 */
#include "crafting/workshop/UICraftTable.hpp"
#include "engine/render/Camera.hpp"
#include "kernel/space/CameraExtensions.hpp"
#include "obstacles/Valley.hpp"
#include "obstacles/barriers/AnimatedBreakableObstacle.hpp"
#include "obstacles/machines/bulldozer/Bulldozer.hpp"
#include "ui/UIManager.hpp"

class ScrapyardChapter : public Valley {
protected:
    static constexpr Vector3 inTheScrapyard{27, 0, -20}, inTheBay{37, 0, -17.5f};
    static UpgradePanel& Panel(const std::string& path) { return Place(path).Require<UpgradePanel>(); }
    static AnimatedBreakableObstacle& Wreck() { return Place("Road Wreck").Require<AnimatedBreakableObstacle>(); }
    static int CountOpenPanels()
    {
        return Panel("Bulldozer Garage/Panel").IsShow() + Panel("Bulldozer/Panels/Repair").IsShow() +
               Panel("Bulldozer/Panels/Bulldozer Moves").IsShow();
    }
    /// Only this one may be open.
    void Buy(const std::string& path)
    {
        // The price comes before he steps up, and the open panels are counted before the tap,
        // while this one is still waiting for its purchase.
        GivePriceOf(Place(path));
        StandAt(Place(path));
        ASSERT_TRUE(game.RunUntil([&] { return Panel(path).IsShow() && Shown<Button>("Buy"); }, 8)) << path;
        game.Run(0.6);
        EXPECT_EQ(CountOpenPanels(), 1) << path;
        Tap("Buy");
        ASSERT_TRUE(game.RunUntil([&] { return !Panel(path).IsProcessUpdate(); })) << path;
    }
    void SendItToTheWreck()
    {
        for (const char* panel :
             {"Bulldozer Garage/Panel", "Bulldozer/Panels/Repair", "Bulldozer/Panels/Bulldozer Moves"})
            Buy(panel);
    }
    // Steps the game frame by frame and compares each pose with the one before: more than 0.06 m
    // or 12 degrees within one frame counts as a jump. It also gives up once frame passes 500. A
    // machine that is not in progress yields true at once, so this is to be called right after the
    // purchase that sends it off.
    bool RunsSmoothlyUntilItStands()
    {
        const SceneObject& machine = Place("Bulldozer");
        for (int frame = 0; machine.Require<Bulldozer>().InProgress(); ++frame) {
            // Both are copies. References could follow the machine, and then no jump would show.
            const Vector3 before = machine.GetPosition(), heading = machine.Forward();
            game.RunFrame();
            const bool jumps =
                Distance(before, machine.GetPosition()) > 0.06f || Angle(heading, machine.Forward()) > 12;
            if (jumps || frame > 500) return false;
        }
        return true;
    }
};

TEST_F(ScrapyardChapter, ANewcomerSharpensHisPickaxeAndOpensTheDoorForGood)
{
    constexpr Vector3 before{16, 0, -24}, behind{21, 0, -24};
    Begin("Scrapyard");
    PutAt(before);
    EXPECT_FALSE(WalksTo(behind));
    for (const int level : {1, 2}) GivePriceOf(Assets::Require<UpgradeRecipe>("Pickaxe Bench"), level);
    GivePriceOf(Place("Scrapyard Door"));
    PutAt({10, 0, 2});
    Play("Scrapyard", 5);
    EXPECT_EQ(Carried("Screw"), 0);
    EXPECT_TRUE(WalksTo(behind));
    Restart();
    PutAt(before);
    EXPECT_TRUE(WalksTo(behind));
}

TEST_F(ScrapyardChapter, TheTrailLeadsToWhatTheVacuumGunNeedsBeforeItsBench)
{
    constexpr Vector3 heap{16.6f, 0, -19.8f};
    Begin("Vacuum Gun");
    PutAt({16, 0, -24});
    Give("Metal Plate", 100);
    // With plates alone the trail still leads to the heap. Once he holds the whole price, it turns
    // to the panel.
    EXPECT_TRUE(TrailLeadsTo(heap));
    GivePriceOf(Place("Hoover Bench"));
    EXPECT_TRUE(TrailLeadsTo(Place("Hoover Bench/Panel").GetPosition()));
}

TEST_F(ScrapyardChapter, ANewcomerClearsTheRoadAndRepairsTheBikeWithTheGasThatLiesAround)
{
    Begin("Bulldozer");
    // The first entry spells out std::pair, because the bare braces after it give the list no
    // element type. The two workshop levels, 0 and 1, are handed out separately.
    for (const auto& [recipe, level] : {std::pair{"Bulldozer Garage", 0},
                                        {"Bulldozer", 0},
                                        {"Bike Workshop Build", 0},
                                        {"Bike Workshop Levels", 0},
                                        {"Bike Workshop Levels", 1}})
        GivePriceOf(Assets::Require<UpgradeRecipe>(recipe), level);
    PutAt(inTheScrapyard);
    Play("Bulldozer", 6);
    Play("The Bike", 6);
    const SceneObject& bike = Place("Bike Workshop/Bike");
    ASSERT_TRUE(game.RunUntil([&] { return !bike.IsActive(); }));
    EXPECT_FALSE(CameraExtensions::IsInFrustum(bike.GetPosition(), Camera::Main())) << "he is shown it at the road";
    Restart();
    EXPECT_EQ(Carried("Metal Plate") + Carried("Screw") + Carried("Wrench") + Carried("Gas Can"), 0);
    EXPECT_TRUE(Place("Bike Workshop/Bike/Chassis/Parts/Fittings").IsActive());
    EXPECT_FALSE(Place("Bike Workshop/Bike/Blocks").IsActive());
    EXPECT_FALSE(Place("Bike Workshop/Bike/Fumes").IsActive());
}

TEST_F(ScrapyardChapter, TheWreckSaysWhyItStaysUntilTheBulldozerHasShovedItAside)
{
    Begin("Bulldozer");
    PutAt({33, 0, -15});
    game.Run(0.5);
    EXPECT_TRUE(Reads("Too heavy. The bulldozer could move it"));
    EXPECT_FALSE(WalksTo(inTheBay));

    // Noted before the purchases, since the machine leaves this spot and has to end up within 1 cm
    // of it again.
    const Vector3 parked = Place("Bulldozer").GetPosition();
    SendItToTheWreck();
    EXPECT_TRUE(RunsSmoothlyUntilItStands());
    EXPECT_LT(Distance(Place("Bulldozer").GetPosition(), parked), 0.01f);
    EXPECT_TRUE(WalksTo(inTheBay));
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(ScrapyardChapter, KilledDuringThePushHeFindsTheWreckGoneAndTheMachineParked)
{
    Begin("Bulldozer");
    const Vector3 parked = Place("Bulldozer").GetPosition();
    SendItToTheWreck();
    game.Run(0.8);
    // Makes sure that the kill falls before the wreck is broken. Without it, a quicker push would
    // let the test pass though nothing was interrupted.
    ASSERT_FALSE(Wreck().IsBreaked());
    game.KillAndRestart();
    game.Run(1);
    EXPECT_FALSE(Place("Road Wreck").IsActive());
    EXPECT_FALSE(Place("Road Wreck/Crash").IsActive());
    EXPECT_LT(Distance(Place("Bulldozer").GetPosition(), parked), 0.01f);
    // The position alone would not show a machine left askew. Above 0.99 its heading is within
    // about 8 degrees of the x axis.
    EXPECT_GT(Place("Bulldozer").Forward().x, 0.99f);
    game.Run(8);
    PutAt(inTheScrapyard);
    EXPECT_TRUE(WalksTo(inTheBay));
}

TEST_F(ScrapyardChapter, HisLastWrenchCanBeMadeAgainUnlessTheBulldozerHasGotIt)
{
    Begin("Bulldozer");
    const auto recipe = []() -> CraftTableSlot& {
        // Looked up at each call instead of being kept, since a restart comes before the last use.
        return *UIManager::GetModule<UICraftTable>()->FindSlot(&Assets::Require<UpgradeRecipe>("Wrench Table Recipe"));
    };
    const auto spendTheLastOneAt = [&](const char* panel) {
        // Pretends that the table has reached its limit, so that IsMaxCraft afterwards tells
        // whether the purchase has opened the recipe again. After the levels of the ATV it has.
        // After the repair of the bulldozer the limit stands, also over a restart.
        recipe().countCraft = recipe().maxCraft;
        GivePriceOf(Place(panel));
        BuyAt(Place(panel));
        EXPECT_EQ(Carried("Wrench"), 0);
    };
    Place("ATV Garage").SetActive(true);
    for (const char* garage : {"ATV Garage/Panel", "Bulldozer Garage/Panel"}) {
        GivePriceOf(Place(garage));
        BuyAt(Place(garage));
        game.Run(15);
    }
    spendTheLastOneAt("ATV Garage/Levels");
    EXPECT_FALSE(recipe().IsMaxCraft());
    spendTheLastOneAt("Bulldozer/Panels/Repair");
    EXPECT_TRUE(recipe().IsMaxCraft());
    Restart();
    EXPECT_TRUE(recipe().IsMaxCraft());
}

TEST_F(ScrapyardChapter, TheAllTerrainVehicleGrowsWithItsLevelsAndKeepsThem)
{
    Begin("New Roads");
    for (const char* panel : {"ATV Garage/Panel", "ATV Garage/Levels"}) {
        GivePriceOf(Place(panel));
        BuyAt(Place(panel));
        ASSERT_TRUE(game.RunUntil([&] { return !Panel(panel).IsProcessUpdate(); }, 70));
        game.Run(3);
    }
    Restart();
    EXPECT_EQ(Panel("ATV Garage/Levels").CurrentLevel(), 1);
    EXPECT_EQ(Place("ATV Garage/ATV/Looks").GetChildren().size(), 2);
    EXPECT_TRUE(Place("ATV Garage/ATV/Looks").IsActiveInHierarchy());
    game.Restart();
    game.Run(0.5);
    EXPECT_FALSE(Scenes::FindObject("ATV Assembly(Clone)")) << "it has long been assembled";
}

TEST_F(ScrapyardChapter, WhoHasBuiltTheGarageInAnEarlierVersionFindsItAgainWhenItIsNeeded)
{
    Begin("Bulldozer");
    Place("ATV Garage").SetActive(true);
    GivePriceOf(Place("ATV Garage/Panel"));
    BuyAt(Place("ATV Garage/Panel"));
    game.Run(1); // its time still runs
    // Started twice, because the garage also has to stay hidden at a start that follows one at
    // which it was hidden already.
    for (int start = 0; start < 2; ++start) {
        Restart();
        EXPECT_FALSE(Place("ATV Garage").IsActive());
    }
    Begin("New Roads");
    EXPECT_EQ(Panel("ATV Garage/Panel").CurrentLevel(), 1);
    EXPECT_TRUE(Place("ATV Garage/Levels").IsActiveInHierarchy());
}
