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

    ASSERT_EQ(newcomer.ReadTask(), "Saw a plank at the workshop");
    game.Restart();
    game.Run(3);
    ASSERT_EQ(newcomer.ReadTask(), "Saw a plank at the workshop");
    const int planks = Carried("Plank");
    newcomer.FollowHint();
    EXPECT_EQ(Carried("Plank"), planks + 1);
    EXPECT_EQ(game.CountProblems(), 0);
}
