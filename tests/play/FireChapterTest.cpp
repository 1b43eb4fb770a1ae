/*
 * Plays from the burning cart to the opening of the quarter. The setup pays for the cart, restarts
 * and hands over the price of the bench, so each test begins with the flamethrower still to be
 * built. One test follows the steps in order, and the other burns the lane before its step has
 * begun; both must end with the same open quarter.
 */
#include "obstacles/flamethrower/FlamethrowerFuel.hpp"
#include "obstacles/vines/VineGroup.hpp"
#include "play/Chapter.hpp"
#include "world/zones/ZoneGameplay.hpp"

class FireChapter : public Chapter {
protected:
    void SetUp() override
    {
        game.Run(3);
        SkipTo("Burning Cart");
        StandAt(Place("Burning Cart"));
        PanelOf(Place("Burning Cart")).DebugBuy();
        game.Run(1);
        Restart(); // a fire that is paid for is out then
        GivePriceOf(Place("Flamethrower Bench"));
    }

    void ExpectQuarterToBeOpen()
    {
        EXPECT_TRUE(Place("Zone Quarter").Require<ZoneGameplay>().IsOpen());
        EXPECT_TRUE(Scenes::FindObject("Quarter Nodes"));
        EXPECT_FALSE(Place("Lane Vines").FindChild("Group"));
    }
};

TEST_F(FireChapter, ANewcomerBuildsTheFlamethrowerAndBurnsHisWayIntoTheQuarter)
{
    Play("Flamethrower");
    EXPECT_EQ(Carried("Gas Can"), 2);
    Play("Lane Vines");
    Restart();
    ExpectQuarterToBeOpen();
    // A can counts as 100 units of fuel, so one full can with an empty tank passes, and so does a
    // full tank without a can.
    EXPECT_GE(Carried("Gas Can") * 100 + Scenes::Require<FlamethrowerFuel>().CurrentFuel(), 100)
        << "the barrel is free";
    newcomer.WalkTo({-23, 0, 2}, 0.5f);
    EXPECT_LT(Newcomer::Position().x, -22);
    EXPECT_EQ(game.CountProblems(), 0);
}

// The parameter tells whether the game is restarted between burning the lane and finishing the
// step before it.
class BurntEarly : public FireChapter, public testing::WithParamInterface<bool> {};
INSTANTIATE_TEST_SUITE_P(WithAndWithoutARestart, BurntEarly, testing::Bool());

TEST_P(BurntEarly, TheStepOfTheLanePassesAsItBegins)
{
    newcomer.Buy(PanelOf(Place("Flamethrower Bench")));
    PlayerRoot::Find()->SetPosition({6.6f, 0, 20.4f});
    game.Run(4);
    ASSERT_EQ(Carried("Gas Can"), 1);
    PlayerRoot::Find()->SetPosition({-14, 0, 2});
    game.Run(3);
    newcomer.Burn(Place("Lane Vines").RequireInChildren<VineGroup>());
    game.Run(5);
    if (GetParam()) Restart();
    // Burning the lane early must not move the story on; the step of the flamethrower is still
    // open.
    EXPECT_EQ(Step().Owner().name, "Flamethrower");

    Give("Gas Can", 1);
    PlayerRoot::Find()->SetPosition({10, 0, 22});
    newcomer.Burn(Place("Barrel Vines").RequireInChildren<VineGroup>());
    // The next step to stay open is the one after the lane, whose own step finds its vines gone
    // and passes.
    EXPECT_TRUE(game.RunUntil([] { return Step().Owner().name == "Sickbay"; }, 15));
    game.Run(3);
    ExpectQuarterToBeOpen();
    EXPECT_EQ(game.CountProblems(), 0);
}
