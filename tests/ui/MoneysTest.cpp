/*
 * Checks the coin counter: how it writes amounts, how it runs from one to the next, and how icons
 * fly into it. Changes go through the player's wallet or straight to the counter, and the tests
 * read the text on screen at chosen moments. The icons are children of the effects module and stay
 * there inactive for the next flight.
 */
#include "engine/canvas/Group.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "support/Game.hpp"
#include "support/Shown.hpp"
#include "ui/UIEffects.hpp"
#include "ui/UIManager.hpp"
#include "ui/UIMoneys.hpp"
#include <gtest/gtest.h>

// These three look everything up at each call, since every test has a game of its own.
static UIMoneys& Moneys() { return *UIManager::GetModule<UIMoneys>(); }
static UIMoneys::UIMoneyType& Coins() { return *Moneys().GetMoneyType(MoneyType::SoftCurrency); }
static std::string ShownCoins() { return Coins().GetText()->GetText(); }

TEST(Moneys, LargeAmountsAreShortened)
{
    Game game;
    EXPECT_EQ(ShownCoins(), "0");
    // Shortening starts above a limit and not at it: 10000 stays whole, and a million is still
    // written in thousands. 12250 is exactly halfway between 12.2 and 12.3 thousand and is rounded
    // up.
    const std::pair<int, const char*> cases[] = {
        {9999, "9999"},       {10000, "10000"},  {10001, "10.0K"}, {12250, "12.3K"},
        {1000000, "1000.0K"}, {1000001, "1.0M"}, {12000, "12.0K"}, {12, "12"}};
    for (const auto& [amount, text] : cases) {
        UIMoneys::UpdateAllMoneys(false, MoneyType::SoftCurrency, 0, amount);
        EXPECT_EQ(ShownCoins(), text);
    }
}

TEST(Moneys, TheNumberRunsToTheNewAmount)
{
    Game game;
    UserData& wallet = User::GetData();
    wallet.AddMoneys(20000, MoneyType::SoftCurrency, false, 1);
    // The count takes 1 s, so at 0.6 s it is past 10000 but short of 20000.
    game.Run(0.6);
    EXPECT_EQ(ShownCoins().back(), 'K') << ShownCoins();
    EXPECT_NE(ShownCoins(), "20.0K");
    // 20000 less 19988 is 12. A duration of 0 shows it at once and must also stop the count under
    // way.
    wallet.RemoveMoneys(19988, MoneyType::SoftCurrency, false, 0);
    EXPECT_EQ(ShownCoins(), "12");
    game.Run(1);
    EXPECT_EQ(ShownCoins(), "12") << "the older count does not go on";

    // While locked, the wallet holds 13 and the text stays at 12 until it is updated by hand.
    Moneys().LockGlobalUpdate = true;
    wallet.AddMoneys(1, MoneyType::SoftCurrency, false, 0);
    EXPECT_EQ(ShownCoins(), "12");
    Moneys().UpdateMoneyText();
    EXPECT_EQ(ShownCoins(), "13");

    Coins().hideIfNone = true;
    wallet.RemoveMoneys(13);
    Moneys().UpdateMoneyText();
    EXPECT_FALSE(Coins().GetCanvas()->Owner().IsActive());
    wallet.AddMoneys(1);
    Moneys().UpdateMoneyText();
    EXPECT_TRUE(Coins().GetCanvas()->Owner().IsActive());
}

/// Icons in the air.
static int CountFlying()
{
    int count = 0;
    for (const auto& child : UIManager::GetModule<UIEffects>()->Owner().GetChildren()) count += child->IsActive();
    return count;
}

TEST(Moneys, IconsFlyIntoTheCounterAndAreUsedAgain)
{
    Game game;
    const Image& from = *Coins().GetIcon();
    int arrived = 0;
    // One icon leaves every 0.1 s: by 0.68 s those of 0 to 0.6 s are out, which makes seven. The
    // callback comes with the first arrival and not again for the other nine.
    Moneys().FlyMoneys(from, 10, MoneyType::SoftCurrency, 0.1f, Vector2{}, [&] { ++arrived; });
    game.Run(0.68);
    EXPECT_EQ(CountFlying(), 7);
    EXPECT_EQ(arrived, 0);
    game.Run(0.06);
    EXPECT_EQ(arrived, 1);
    game.Run(1);
    EXPECT_EQ(CountFlying(), 0);
    const std::size_t made = UIManager::GetModule<UIEffects>()->Owner().GetChildren().size();
    EXPECT_LE(made, 10u);
    const SceneObject& screen = UIManager::GetModule<UIEffects>()->Owner();
    const auto wayToGo = [&] { return Distance(PixelOf(*ShownElements(screen).back()), PixelOf(from)); };
    Moneys().FlyMoneys(screen.Require<Element>(), 5);
    game.Run(0.1);
    const float before = wayToGo();
    game.Run(0.5);
    EXPECT_LT(wayToGo(), before / 2);
    EXPECT_EQ(CountFlying(), 5);
    // The five icons were taken from those already made.
    EXPECT_EQ(UIManager::GetModule<UIEffects>()->Owner().GetChildren().size(), made);
    UIManager::GetModule<UIEffects>()->HideAllFlyingSprites();
    EXPECT_EQ(CountFlying(), 0);

    UIManager::GetModule<UIEffects>()->PlayRandomItemsPickAnimation({}, [&] { ++arrived; });
    EXPECT_EQ(arrived, 2) << "nothing to choose from";
}
