#include "play/Chapter.hpp"

class FarmChapter : public Chapter {};

TEST_F(FarmChapter, ANewcomerPumpsWaterAndWakesTheTree)
{
    game.Run(3);
    SkipTo("Wake The Tree");
    Give("Plank", 100); // the water he is to pump
    PlayerRoot::Find()->SetPosition({0, 0, -2});
    Play("Wake The Tree");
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
    Play("First Plank");
    SkipTo("Corn");
    for (const char* item : {"Plank", "Stone", "Screw", "Metal Plate"}) Give(item, 30);

    Play("Corn");
    Play("Kitchen");
    Play("First Meals");
    Play("Second Ring");
    Restart();
    EXPECT_EQ(PanelOf(Place("Tree Panel")).CurrentLevel(), 2);
    EXPECT_EQ(game.CountProblems(), 0);
}
