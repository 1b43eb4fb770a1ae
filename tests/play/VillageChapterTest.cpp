#include "play/Chapter.hpp"

using VillageChapter = Chapter;

TEST_F(VillageChapter, ANewcomerBuildsTheDormAndBringsTomHomeWithARestartInEachStep)
{
    newcomer.PlayUpTo("Dorm");
    Play("Dorm");
    Play("Toms Cage");
    Play("Bring Tom Home");
    EXPECT_TRUE(Reads("1/4"));
    Restart();
    EXPECT_TRUE(Reads("1/4"));
    EXPECT_EQ(game.CountProblems(), 0);
}
