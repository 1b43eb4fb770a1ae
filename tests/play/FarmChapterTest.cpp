/*
 * Plays the steps around the tree, the corn and the kitchen, skipping those in between and handing
 * over the materials they need. Restarts between and after the steps check that the levels reached
 * are saved. The last test follows the limit on a recipe while the frame is carried, lost, spent
 * and loaded from an older save.
 */
#include "crafting/workshop/UICraftTable.hpp"
#include "engine/platform/Files.hpp"
#include "play/Chapter.hpp"
#include "ui/UIManager.hpp"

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

TEST_F(FarmChapter, AFrameIsMadeOnlyForTheKitchenAndOnceMoreIfHeLosesIt)
{
    // Searched for at each call, since the restart and the new start below would leave an old
    // reference dangling.
    const auto recipe = []() -> CraftTableSlot& {
        return *UIManager::GetModule<UICraftTable>()->FindSlot(
            &Assets::Require<UpgradeRecipe>("Wooden Frame Table Recipe"));
    };
    game.Run(3);
    SkipTo("Kitchen");
    recipe().countCraft = 1;
    Give("Wooden Frame", 1);
    EXPECT_TRUE(recipe().IsMaxCraft());
    Bag().RemoveAllByName("Wooden Frame");
    // The count still says that one was made, so the limit has to depend on the frame being there
    // as well.
    EXPECT_FALSE(recipe().IsMaxCraft());

    recipe().countCraft = 1;
    GivePriceOf(Place("Kitchen Building"));
    BuyAt(Place("Kitchen Building"));
    EXPECT_EQ(Carried("Wooden Frame"), 0);
    game.Restart();
    game.Run(1);
    // The frame is spent and the building still under way after the restart, and this alone must
    // keep the recipe closed.
    EXPECT_TRUE(PanelOf(Place("Kitchen Building")).IsProcessUpdate());
    EXPECT_TRUE(recipe().IsMaxCraft());

    game.Start(Files::Read("tests/migrations/kitchen-0.2.json")); // from when he could make as many as he liked
    game.Run(1);
    EXPECT_TRUE(recipe().IsMaxCraft());
}
