#include "play/Chapter.hpp"

class FarmChapter : public Chapter {};

TEST_F(FarmChapter, ANewcomerPumpsWaterAndWakesTheTree)
{
    game.Run(3);
    SkipTo("Wake The Tree");
    Give("Plank", 8);
    PlayerRoot::Find()->SetPosition({0, 0, -2});
    Play("Give the tree 10 water and 8 planks");
    Restart();
    EXPECT_EQ(PanelOf(Place("Tree Panel")).CurrentLevel(), 1);
    EXPECT_TRUE(Place("Gold Chest").IsActive());
}

TEST_F(FarmChapter, ANewcomerGrowsCornCooksItAndFeedsTheTree)
{
    game.Run(3);
    SkipTo("First Plank"); // the workshop lets him craft nothing else before it
    PlayerRoot::Find()->SetPosition({0, 0, -2});
    Restart();
    Play("Saw a plank at the workshop");
    SkipTo("Corn");
    for (const char* item : {"Plank", "Stone", "Screw", "Metal Plate"}) Give(item, 30);

    Play("Bring water to the corn bed");
    Play("Take the blueprint, craft a frame, build the kitchen");
    Play("Pour in 9 ears of corn and cook 3 meals at the stove");
    Play("Feed the tree: 20 water, 8 corn");
    Restart();
    EXPECT_EQ(PanelOf(Place("Tree Panel")).CurrentLevel(), 2);
    EXPECT_EQ(game.CountProblems(), 0);
}
