/*
 * Plays the water chapter through a fixture that knows the collector, buys a place and waits for
 * it, and counts the villagers admitted to the pump. The tests skip to a step, hand out goods, buy
 * places by name, let game time run and check the scene, often again after a restart. Where exact
 * amounts matter, a second fixture puts the balance base before the chapter, so that it is
 * constructed before the game.
 */
#include "buildings/water/WaterCollector.hpp"
#include "buildings/water/WaterPump.hpp"
#include "engine/animation/Animator.hpp"
#include "play/Chapter.hpp"
#include "quests/AskedFor.hpp"
#include "save/scenes/SceneLoadUtility.hpp"
#include "spots/SmartActionObject.hpp"
#include "support/ExpeditionLevels.hpp"
#include "support/TestBalance.hpp"
#include "upgrades/looks/UpgradableItem.hpp"
#include "villagers/people/VillagerState.hpp"

class WaterChapter : public Chapter {
protected:
    static WaterCollector& Collector() { return Place("Water Collector").Require<WaterCollector>(); }
    void Raise(const std::string& place)
    {
        BuyAt(Place(place));
        // Buying only starts the work, and the panel stays in process until it is done. The ASSERT
        // leaves only this method, so a caller goes on even after a failure.
        ASSERT_TRUE(game.RunUntil([&] { return !PanelOf(Place(place)).IsProcessUpdate(); }, 30)) << place;
        game.Run(5);
    }
    /// How many of the two kinds of villagers may work the pump.
    static int CountPumpers()
    {
        // The two answers are bools, so their sum is 0, 1 or 2.
        const auto& spot = Scenes::Require<WaterPump>().WorkSlot()->Require<SmartActionObject>();
        return spot.IsActorFilterPassed(SmartActionActorTag::Villager_Boy) +
               spot.IsActorFilterPassed(SmartActionActorTag::Villager_Girl);
    }
};

TEST_F(WaterChapter, ANewcomerBuildsTheWaterWorksAndThePumpWithARestartInEachStep)
{
    while (newcomer.ReadTask() != TaskOf("Water Works")) {
        // Taken before the hint is followed, since that may finish the step and Step() would then
        // give the next one.
        ConditionValidator& step = Step();
        newcomer.FollowHint();
        if (step.Owner().name == "Toms Cage" || step.Owner().name == "Bring Tom Home") game.Run(10);
    }

    Play("Water Works");
    Play("The Pump");
    Restart();
    EXPECT_TRUE(Collector().IsCanGetWater());
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(WaterChapter, WhileTheFilterIsBuiltTheWayLeadsOnToTheCollector)
{
    game.Run(3);
    SkipTo("Water Works");
    const auto isShown = [](const std::string& way) {
        return Place("Ways Of The Water Works Step/" + way + "/Ring").IsActiveInHierarchy();
    };
    EXPECT_TRUE(isShown("To The Filter") && !isShown("To The Collector"));
    for (const char* item : {"Plank", "Stone"}) Give(item, 100);
    BuyAt(Place("Water Filter"));
    // Shorter than the building time, so the filter is still in process when the way has already
    // moved on.
    game.Run(1);
    EXPECT_TRUE(PanelOf(Place("Water Filter")).IsProcessUpdate());
    EXPECT_TRUE(!isShown("To The Filter") && isShown("To The Collector"));
}

TEST_F(WaterChapter, PipesThatASceneEventBuildsStandForGood)
{
    game.Run(3);
    SkipTo("The Pump");
    // Only the first pipe is bought; the second has to come from BuildPipes.
    GivePriceOf(Place("Water Collector/Pipes/Pipe 1"));
    BuyAt(Place("Water Collector/Pipes/Pipe 1"));
    game.Run(1);
    Scenes::Require<WaterPump>().BuildPipes();
    game.Run(10); // as long as he would have built it himself
    // The first pass looks at the running game. The restart in the loop's own step makes the
    // second look at what was saved.
    for (int start = 0; start < 2; ++start, Restart()) {
        EXPECT_TRUE(Scenes::Require<WaterPump>().IsPathComplete());
        for (const char* pipe : {"Pipe 1", "Pipe 2"}) {
            const SceneObject& place = Place(std::string("Water Collector/Pipes/") + pipe);
            EXPECT_TRUE(PanelOf(place).IsMaxLevel()) << "not for sale";
            EXPECT_EQ(place.Require<UpgradableItem>().Level(), 1);
        }
    }
    EXPECT_EQ(game.CountProblems(), 0);
}

/// With the flow and the tanks of the tests' own balance.
class WaterInNumbers : TestBalance, public WaterChapter {};

TEST_F(WaterInNumbers, WaterFlowsOnlyThroughAWholePipeAndNoRestartLosesWaterOrLevels)
{
    game.Run(3);
    SkipTo("Water Works");
    Place("Tom").Require<VillagerState>().SetActionType(VillagerState::ActionType::FollowPlayer); // not home
    for (const char* item : {"Plank", "Stone", "Screw", "Cap"}) Give(item, 100);
    Give("Water", 10);
    // Each round restarts after one more purchase. The 10 units given above must survive all four,
    // both in what he carries and in the collector's own data.
    for (const char* place : {"Water Filter", "Water Collector Building", "Water Collector/Pumps/Water Pump",
                              "Water Collector/Pipes/Pipe 1"}) {
        Raise(place);
        Restart();
        EXPECT_EQ(Carried("Water"), 10) << place;
        EXPECT_EQ(Collector().WaterDataWaterCount(), 10) << place;
    }
    OpenLevel(game, "Loneranch", "0");
    game.Run(1);
    EXPECT_EQ(Carried("Water"), 10);
    SceneLoadUtility::LoadScene("World_2");
    game.Run(8);
    EXPECT_EQ(Carried("Water"), 10);
    EXPECT_EQ(Collector().WaterDataWaterCount(), 10);

    const auto standAtPump = [] {
        PlayerRoot::Find()->SetPosition(Place("Water Collector/Pumps/Water Pump/Pump Spot").GetPosition());
    };
    standAtPump();
    game.Run(6);
    // Pipe 2 is still missing, so six seconds at the pump bring nothing into the tank.
    EXPECT_EQ(Collector().WaterCargoCount(), 0);

    Raise("Water Collector/Pipes/Pipe 2");
    standAtPump();
    ConditionValidator& step = Step();
    // The handler shares ownership of the list, so the list lives as long as the handler does,
    // even past the end of this test body.
    const auto announced = std::make_shared<std::vector<int>>();
    Collector().OnAddWater.Add(&Collector(), [announced](int amount) { announced->push_back(amount); });
    // Strokes of 10 bring the tank to 10 and 20, and the third stops at the limit of 25. The step
    // must turn done exactly when the water reaches the amount asked for.
    for (const int held : {10, 20, 25}) {
        ASSERT_TRUE(game.RunUntil([&] { return Collector().WaterCargoCount() == held; }, 4)) << held;
        EXPECT_EQ(step.IsDone(), held >= AskedFor(step));
    }
    // Eight more seconds at a full tank must add no fourth entry. The third entry is a whole 10
    // although only 5 fitted, so listeners hear the stroke and not the gain.
    game.Run(8);
    EXPECT_EQ(*announced, (std::vector{10, 10, 10}));
    EXPECT_EQ(CountPumpers(), 0);
    EXPECT_EQ(Collector().PriceWater(), 9);

    // This level lifts the tank's limit from 25 to 50 and the water price from 9 to 12, and both
    // must outlast the restart below.
    Raise("Water Collector/Service/Levels");
    standAtPump();
    game.Run(2);
    const auto strokes = [](const SceneObject& of) { return of.RequireInChildren<Animator>().GetCurrentState().time; };
    EXPECT_NEAR(strokes(Place("Water Collector/Pumps/Water Pump")), strokes(*PlayerRoot::Find()), 0.1f)
        << "the lever moves with his hands, also the second time";
    ASSERT_TRUE(game.RunUntil([] { return Collector().WaterCargoCount() == 50; }, 30));
    const int carried = Carried("Water");
    Restart();
    EXPECT_EQ(Collector().PriceWater(), 12);
    EXPECT_EQ(Collector().WaterCargoCount(), 50);
    EXPECT_EQ(Carried("Water"), carried);

    PlayerRoot::Find()->SetPosition({0, 0, -2});
    // 50 - 30 leaves 20, which still keeps villagers from the pump. One less, 19, admits both
    // kinds.
    Collector().AddWaterCount(-30);
    EXPECT_EQ(CountPumpers(), 0);
    Collector().AddWaterCount(-1);
    EXPECT_EQ(CountPumpers(), 2);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(WaterInNumbers, ATankThatThePlumberHasFilledMeanwhileDoesNotHoldTheStepUp)
{
    game.Run(3);
    SkipTo("The Pump");
    for (const char* item : {"Plank", "Stone", "Screw"}) Give(item, 100);
    // Places already at their top level are passed over, since there is nothing left to buy there.
    for (const char* place : {"Water Filter", "Water Collector Building", "Water Collector/Pumps/Water Pump",
                              "Water Collector/Pipes/Pipe 1", "Water Collector/Pipes/Pipe 2"})
        if (!PanelOf(Place(place)).IsMaxLevel()) Raise(place);
    PlayerRoot::Find()->SetPosition({0, 0, -2});
    auto& pump = Scenes::Require<WaterPump>();
    pump.SetActive(&Place("Tom"));
    pump.SetActive(nullptr);
    game.Run(0.1);

    // Starts again with the clock 600 further on. The tank must come up at its limit of 25, and
    // the step that waits for water must have given way to another without his pumping.
    StartAt(game.engine->clock.utc + 600);
    game.Run(8);
    EXPECT_EQ(Collector().WaterCargoCount(), 25);
    EXPECT_NE(Step().Owner().name, "The Pump");
}

TEST_F(WaterInNumbers, WidgetsShowWhatHeCarriesAndWhatTheTankHolds)
{
    game.Run(3);
    SkipTo("Water Works");
    // Added inactive, so that the widgets wake only after the collector has been put into their
    // field below.
    SceneObject& widgets = game.Add(R"({ "id": "widgets", "active": false, "components": [
        { "DataContainer": { "_externalData": ["Water Data"] } }, { "UIWaterInfo": { "_waterCount": "@widgets/Count" } },
        { "UIUpgradeWaterCollector": { "_oldValue": "@widgets/Now", "_newValue": "@widgets/Next" } } ],
      "children": [ { "name": "Count", "components": [ { "Text": {} } ] }, { "name": "Now", "components": [ { "Text": {} } ] },
        { "name": "Next", "components": [ { "Text": {} } ] } ] })");
    // Relies on UIUpgradeWaterCollector being the last component in the text above.
    Component& limits = *widgets.GetComponents<Component>().back();
    const Field& collector = *limits.GetType().FindField("_waterCollector"); // an added text cannot name it
    collector.type->set(collector.In(&limits), &Collector());
    widgets.SetActive(true);
    const auto read = [&] {
        std::vector<std::string> texts;
        for (const auto& label : widgets.GetChildren()) texts.push_back(label->Require<Text>().GetText());
        return texts;
    };
    game.Run(0.1);
    Give("Water", 10);
    // What he carries against the tank's limit, then the limit of this level and of the next. One
    // level up, 25 and 50 become 50 and 100, while the carried 10 stay.
    EXPECT_EQ(read(), (std::vector<std::string>{"10/25", "25", "50"}));
    for (const char* item : {"Plank", "Stone", "Screw", "Cap"}) Give(item, 100);
    Raise("Water Collector Building");
    Raise("Water Collector/Service/Levels");
    EXPECT_EQ(read(), (std::vector<std::string>{"10/50", "50", "100"}));
}
