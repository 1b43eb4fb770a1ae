/*
 * Checks that what the people of the valley do survives a restart in the middle of it. One test
 * builds his house by following hints, restarts twice and counts the neighbours who gather. The
 * other digs out a trader, restarts and follows the tasks from the key to the shed and the seed
 * box.
 */
#include "engine/animation/Animator.hpp"
#include "engine/audio/AudioSource.hpp"
#include "expeditions/Traveller.hpp"
#include "obstacles/barriers/Door.hpp"
#include "obstacles/sand/SandPlaneGameplay.hpp"

class Homes : public Traveller {
protected:
    // Gives 0 to 4; a neighbour exactly at the distance is not counted.
    static int CountNeighboursAt(Vector3 place, float distance)
    {
        return int(std::ranges::count_if(std::array{"Tom", "Vera", "Finn", "Otto"}, [&](const char* name) {
            return Distance(Scenes::RequireObject(name).GetPosition(), place) < distance;
        }));
    }
};

TEST_F(Homes, AllNeighboursSitInAtHisFireThoughTheGameWasClosedBeforeIt)
{
    game.Run(3);
    SkipTo("Own Home");
    for (const char* price : {"Plank", "Stone", "Cap"}) Give(price, 300);
    PlayerRoot::Find()->SetPosition({-18, 0, 20});
    Restart();
    // Fetched after one restart and not used beyond the next.
    const UpgradePanel& levels = Place("Player House/Levels").Require<UpgradePanel>();
    // Stops at level 2. The limit of five keeps a hint that leads nowhere from holding the test
    // for ever.
    for (int hint = 0; hint < 5 && levels.CurrentLevel() < 2; ++hint) {
        newcomer.ReadTask();
        newcomer.FollowHint();
    }
    const auto watchTheRoofGrow = [] { return CountNeighboursAt(Place("Player House").GetPosition(), 8) >= 3; };
    EXPECT_TRUE(game.RunUntil(watchTheRoofGrow, 3)); // some had a long way
    Restart();
    // The restart came before they all sat down, so the step must still be open and one more hint
    // has to finish it.
    EXPECT_FALSE(Step().IsDone());
    game.Run(8);
    newcomer.ReadTask();
    newcomer.FollowHint();
    EXPECT_TRUE(Step().IsDone());
    game.Run(9);
    EXPECT_EQ(CountNeighboursAt(Newcomer::Position(), 4.5f), 4);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Homes, ATraderWhoWasDugOutHasHisKeyReadAfterARestart)
{
    Visit("Loneranch", "Wagon");
    const auto isThere = [](const char* name) { return Scenes::FindObject(name) != nullptr; };
    EXPECT_TRUE(isThere("Trader In Need") && !isThere("Key(Clone)"));
    Scenes::Require<SandPlaneGameplay>().ForceClean();
    game.Run(1);
    Restart();
    EXPECT_TRUE(isThere("Happy Trader") && !isThere("Trader In Need"));
    for (const char* task : {"Shed Key", "Open Shed"}) {
        // The task is compared before the hint is followed, so a wrong order shows at the first
        // task that is out of place.
        EXPECT_EQ(newcomer.ReadTask(), TaskOf(task));
        newcomer.FollowHint();
        game.Run(7);
    }
    EXPECT_TRUE(isThere("Hens"));
    game.Restart();
    // So short a time that a door which swung again at the start would still be on its way and not
    // yet in its final state.
    game.Run(0.1);
    const auto& leaves = Scenes::Require<Door>().Owner().RequireInChildren<Animator>();
    EXPECT_EQ(leaves.GetCurrentState().name, "Opened") << "it swings only once";
    EXPECT_TRUE(leaves.Owner().RequireInParent<AudioSource>().IsPlaying());
    EXPECT_EQ(newcomer.ReadTask(), TaskOf("Seed Box"));
    newcomer.WalkTo(Scenes::RequireObject("Seed Box(Clone)").GetPosition(), 1);
    game.Run(2);
    EXPECT_EQ(Carried("Seeds"), 1);
    EXPECT_EQ(game.CountProblems(), 0);
}
