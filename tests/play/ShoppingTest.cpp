/*
 * Plays one purchase from end to end: he lacks goods for a better pickaxe, gets them by video and
 * gems, buys, skips the wait, and the game is killed to show that the save has kept it. The steps
 * rest on the balance that earlier ones leave, so their order matters.
 */
#include "items/equipment/EquipmentItemSlot.hpp"
#include "shop/Customer.hpp"
#include "support/Newcomer.hpp"
#include "support/TestBalance.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

class Shopping : TestBalance, public Customer {
protected:
    void Close(std::string_view window)
    {
        Tap(RequireShown<Element>(window).Owner().RequireChild("Panel/Close").Require<Button>());
        game.Run(0.5);
    }
};

/// From the square on, all is done by touches.
TEST_F(Shopping, HeFetchesPlanksBuysGemsAndSkipsTheWaitForABetterPickaxe)
{
    SceneObject& bench = Scenes::RequireObject("Pickaxe Bench", Scenes::Search::All);
    bench.SetActive(true);
    StandAt(10, 3);
    const UpgradePanel& panel = bench.RequireInChildren<UpgradePanel>();
    Newcomer(game).WalkTo(panel.Owner().GetPosition(), 0.7f);
    ASSERT_TRUE(game.RunUntil([] { return Shown<Button>("Get Missing"); }));
    game.Run(1);

    // He lacks 4 planks and 12 stones. A video gives the planks.
    Press("Get Missing");
    Press("For Video");
    EXPECT_EQ(Carried("Plank"), 20);

    // The stones cost gems, which he has to buy first.
    Press("2");
    Press("$0.99");
    Press("Confirm");
    EXPECT_EQ(Gems(), 50);
    Close("Shop Window");
    // The same button again: without gems the first press led to the shop, and now it pays 2 of
    // the 50.
    Press("2");
    ClickBesideTheWindow();
    EXPECT_EQ(Carried("Stone"), 12);
    EXPECT_FALSE(Shown<Button>("Get Missing"));

    Press("Buy");
    game.Run(1);
    Press("Open Skips");
    Press("For Gems");
    // From the 50 bought, 2 go for the stones and 1 for the skip. The 47 left must be there again
    // after the kill.
    EXPECT_EQ(Gems(), 50 - 2 - 1);
    EXPECT_EQ(game.CountProblems(), 0);

    game.KillAndRestart();
    Scenes::RequireObject("Pickaxe Bench", Scenes::Search::All).SetActive(true);
    game.Run(2);
    EXPECT_EQ(Gems(), 47);
    EXPECT_EQ(Shopper::Inventory()->GetSlot<EquipmentItemSlot>(std::string_view("Pickaxe"))->TierLevel(), 1)
        << "what he has paid for is saved, too";
}
