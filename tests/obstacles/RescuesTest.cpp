/*
 * Runs one scenario over each rescue in the table: pay, be killed, work, be killed again, be
 * interrupted, finish and reload once more. The parameter supplies the names, the price and the
 * test for freedom, while the fixture looks the place up anew on each call because restarts come
 * between the steps. A kill in mid-work must leave the rescue unfinished but still paid for.
 */
#include "obstacles/Valley.hpp"
#include "obstacles/barriers/BreakableLattice.hpp"
#include "spots/SmartActionObject.hpp"
#include "support/TestBalance.hpp"
#include "villagers/people/VillagerState.hpp"

namespace {

struct Rescue {
    const char *step, *place, *spot;
    const char* payment;
    int price;
    bool (*isFree)(const SceneObject& place);
};
void PrintTo(const Rescue& rescue, std::ostream* out) { *out << rescue.step; }

const Rescue rescues[] = {
    {"Toms Cage", "Toms Cage", "Cage Spot", "Screw", 12,
     [](const SceneObject& cage) { return cage.Require<BreakableLattice>().IsDone(); }},
    {"Otto", "Otto Rubble", "Rubble Spot", "Plank", 8,
     [](const SceneObject& rubble) { return rubble.RequireInChildren<VillagerState>().IsCanHelp(); }},
};

}

class Rescues : TestBalance, public Valley, public testing::WithParamInterface<Rescue> {
protected:
    static SceneObject& Site() { return Place(GetParam().place); }
    static SceneObject& Spot() { return Site().RequireChild(GetParam().spot); }
    static bool IsAtWork() { return Spot().Require<SmartActionObject>().IsRunning(); }
    static bool IsFree() { return GetParam().isFree(Site()); }
    /// Out of the spot's reach, with the camera back at him.
    void KillAndStepBack()
    {
        EXPECT_EQ(game.CountProblems(), 0);
        game.KillAndRestart();
        PutAt({0, 0, -3});
        game.Run(8);
    }
    // A failed ASSERT leaves only this helper, and the test goes on. The last 0.6 seconds leave
    // the work begun but not done, the state that the next kill or nudge has to hit.
    void StartWork()
    {
        ASSERT_TRUE(Spot().IsActiveInHierarchy());
        PutAt(Spot().GetPosition());
        ASSERT_TRUE(game.RunUntil(IsAtWork, 3));
        game.Run(0.6);
    }
};

TEST_P(Rescues, ArePaidOnceAndCanBeFinishedWheneverTheGameEnds)
{
    Begin(GetParam().step);
    for (const char* item : {"Plank", "Stone", "Screw"}) Give(item, 20);
    EXPECT_FALSE(Spot().IsActive());
    BuyAt(Site());
    PutAt({0, 0, -3});
    game.Run(1);

    KillAndStepBack();
    StartWork();
    KillAndStepBack();
    EXPECT_FALSE(IsFree());
    StartWork();
    game.HoldStick({0, -0.2f});
    game.Run(0.2);
    EXPECT_FALSE(IsAtWork() || IsFree());
    game.ReleaseStick();
    EXPECT_TRUE(game.RunUntil(IsAtWork, 2));
    EXPECT_TRUE(game.RunUntil(IsFree, 10));
    // The price is taken once in spite of the kills: 20 - 12 leaves 8 screws for the cage, 20 - 8
    // leaves 12 planks for the rubble.
    EXPECT_EQ(Carried(GetParam().payment), 20 - GetParam().price);

    game.Run(1);
    KillAndStepBack();
    EXPECT_TRUE(IsFree());
    EXPECT_FALSE(Spot().IsActive() || PanelOf(Site()).Owner().IsActiveInHierarchy());
    EXPECT_EQ(game.CountProblems(), 0);
}
INSTANTIATE_TEST_SUITE_P(CageAndRubble, Rescues, testing::ValuesIn(rescues));
