#include "play/Chapter.hpp"

using VillageChapter = Chapter;

TEST_F(VillageChapter, ANewcomerBuildsTheDormAndBringsTomHomeWithARestartInEachStep)
{
    while (newcomer.ReadTask() != "Build a dorm for a neighbour") newcomer.FollowHint();

    Play("Build a dorm for a neighbour");
    Play("Somebody calls from the grove. Free him");
    Play("Lead Tom home");
    EXPECT_TRUE(Reads("1/4"));
    Restart();
    EXPECT_TRUE(Reads("1/4"));
    EXPECT_EQ(game.CountProblems(), 0);
}
