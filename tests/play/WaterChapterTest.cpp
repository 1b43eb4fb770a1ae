#include "buildings/water/WaterCollector.hpp"
#include "buildings/water/WaterPump.hpp"
#include "play/Chapter.hpp"
#include "villagers/people/VillagerState.hpp"
#include "villagers/spots/SmartActionObject.hpp"

class WaterChapter : public Chapter {
protected:
    static WaterCollector& Collector() { return *Place("Water Collector").GetComponent<WaterCollector>(); }
    void Raise(const std::string& place)
    {
        BuyAt(Place(place));
        ASSERT_TRUE(game.RunUntil([&] { return !PanelOf(Place(place)).IsProcessUpdate(); }, 30)) << place;
        game.Run(5);
    }
};

TEST_F(WaterChapter, ANewcomerBuildsTheWaterWorksAndThePumpWithARestartInEachStep)
{
    while (newcomer.ReadTask() != "Build the water filter and the collector") {
        const ConditionValidator& step = Step();
        newcomer.FollowHint();
        if (step.Owner().name == "Toms Cage" || step.Owner().name == "Bring Tom Home") game.Run(10);
    }

    Play("Build the water filter and the collector");
    Play("Build the pump and its pipes, then pump water");
    Restart();
    EXPECT_TRUE(Collector().IsCanGetWater());
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(WaterChapter, WaterFlowsOnlyThroughAWholePipeAndNoRestartLosesWaterOrLevels)
{
    game.Run(3);
    SkipTo("Water Works");
    Place("Tom").GetComponent<VillagerState>()->SetActionType(VillagerState::ActionType::FollowPlayer); // not home
    for (const char* item : {"Plank", "Stone", "Screw", "Cap"}) Give(item, 100);
    Give("Water", 10);
    for (const char* place : {"Water Filter", "Water Collector Building", "Water Collector/Pumps/Water Pump",
                              "Water Collector/Pipes/Pipe 1"}) {
        Raise(place);
        Restart();
        EXPECT_EQ(Carried("Water"), 10) << place;
        EXPECT_EQ(Collector().WaterDataWaterCount(), 10) << place;
    }
    const auto standAtPump = [] {
        QuestPlayer::Find()->SetPosition(Place("Water Collector/Pumps/Water Pump/Pump Spot").GetPosition());
    };
    standAtPump();
    game.Run(6);
    EXPECT_EQ(Collector().WaterCargoCount(), 0);

    Raise("Water Collector/Pipes/Pipe 2");
    standAtPump();
    const ConditionValidator& step = Step();
    for (const int held : {10, 20, 25}) {
        ASSERT_TRUE(game.RunUntil([&] { return Collector().WaterCargoCount() == held; }, 4)) << held;
        EXPECT_EQ(step.IsDone(), held >= 20);
    }
    game.Run(8);
    EXPECT_FALSE(Scenes::FindComponent<WaterPump>()->WorkSlot()->GetComponent<SmartActionObject>()->IsActorFilterPassed(
        SmartActionActorTag::Villager_Boy));
    EXPECT_EQ(Collector().PriceWater(), 9);

    Raise("Water Collector/Service/Levels");
    standAtPump();
    ASSERT_TRUE(game.RunUntil([] { return Collector().WaterCargoCount() == 50; }, 30));
    const int carried = Carried("Water");
    Restart();
    EXPECT_EQ(Collector().PriceWater(), 12);
    EXPECT_EQ(Collector().WaterCargoCount(), 50);
    EXPECT_EQ(Carried("Water"), carried);
    EXPECT_EQ(game.CountProblems(), 0);
}
