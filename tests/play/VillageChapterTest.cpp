/*
 * Plays on until Tom is home and expects the villagers' counter to read 1 both before and after a
 * restart.
 */
#include "play/Chapter.hpp"

using VillageChapter = Chapter;

TEST_F(VillageChapter, ANewcomerBuildsTheDormAndBringsTomHomeWithARestartInEachStep)
{
    newcomer.PlayUpTo("Dorm");
    Play("Dorm");
    Play("Toms Cage");
    Play("Bring Tom Home");
    EXPECT_TRUE(Shown<Text>("1", Scenes::RequireObject("Villagers")));
    Restart();
    EXPECT_TRUE(Shown<Text>("1", Scenes::RequireObject("Villagers")));
    EXPECT_EQ(game.CountProblems(), 0);
}
