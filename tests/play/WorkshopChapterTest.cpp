#include "support/Newcomer.hpp"
#include "upgrades/Builder.hpp"

using WorkshopChapter = Builder;

TEST_F(WorkshopChapter, ANewcomerFetchesWhatThePanelLacksAndBuildsTheWorkshop)
{
    Newcomer newcomer(game);
    while (Step().Owner().name != "Workshop") {
        Step().Debug_ForceComplete();
        game.Run(3);
    }
    Bag().RemoveAllByName("Wood");
    game.Restart();
    game.Run(3);
    ASSERT_EQ(newcomer.ReadTask(), "Build the workshop");
    const ConditionValidator& step = Step();
    newcomer.FollowHint();
    EXPECT_TRUE(step.IsDone());
    EXPECT_EQ(game.CountProblems(), 0);
}
