#include "support/Newcomer.hpp"
#include "upgrades/Builder.hpp"

using WorkshopChapter = Builder;

TEST_F(WorkshopChapter, ANewcomerFetchesWhatThePanelLacksAndBuildsTheWorkshop)
{
    Newcomer newcomer(game);
    while (newcomer.ReadTask() != "Build the workshop") newcomer.FollowHint();
    Bag().RemoveAllByName("Wood");
    game.Restart();
    game.Run(3);
    ASSERT_EQ(newcomer.ReadTask(), "Build the workshop");
    const ConditionValidator& step = Step();
    newcomer.FollowHint();
    EXPECT_TRUE(step.IsDone());
    EXPECT_EQ(game.CountProblems(), 0);
}
