#include "play/Chapter.hpp"

class FarmChapter : public Chapter {};

TEST_F(FarmChapter, ANewcomerPumpsWaterAndWakesTheTree)
{
    game.Run(3);
    SkipTo("Wake The Tree");
    Give("Plank", 8);
    QuestPlayer::Find()->SetPosition({0, 0, -2});
    Play("Give the tree 10 water");
    Restart();
    EXPECT_EQ(PanelOf(Place("Tree Panel")).CurrentLevel(), 1);
    EXPECT_TRUE(Place("Gold Chest").IsActive());
}
