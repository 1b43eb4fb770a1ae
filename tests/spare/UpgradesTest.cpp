/*
 * Checks upgrades from the price of one level up to the window that sells them. The first test
 * reads upgrades from records and compares price, currency and last level. The window tests then
 * buy with caps, a video and rubies, restart the game to see that the level was saved, and follow
 * the badge as the money crosses the price. Both window tests rely on the first level of Speed
 * costing 20.
 */
#include "engine/canvas/Image.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/Record.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "spare/OverTheValley.hpp"
#include "spare/config/Upgrade.hpp"
#include "spare/ui/upgrades/UIUpgradeSlot.hpp"
#include "spare/ui/upgrades/UIUpgrades.hpp"
#include <gtest/gtest.h>

TEST(Upgrade, PricesAreComputedOrListedAndHalvesGoToTheEvenNumber)
{
    const Engine engine;
    const std::string linear = R"({"autoPrice":true,"basePrice":100,"increaseValue":0.5,"maxLevel":9})";
    const std::string listed = R"({"grades":[{"price":10},{"price":20},{"price_secondary":5}]})";
    // Computed prices grow by 0.5 a level: level 3 gives 101.5, which becomes 102, and level 1
    // gives 100.5, which becomes 100. With the other mode it is 100 * 1.5 * 1.5 = 225. A listed
    // price is that of the next grade, so level 0 costs the 20 of the second entry; the last grade
    // has nothing after it and costs 0.
    const struct {
        std::string record;
        int level, price;
        bool isHard, isMax;
    } cases[] = {
        {linear, 3, 102, false, false},
        {linear, 1, 100, false, false},
        {R"({"autoPrice":true,"basePrice":100,"priceIncreaseMode":1,"increasePrice":1.5})", 2, 225, false, true},
        {listed, 0, 20, false, false},
        {listed, 1, 5, true, false},
        {listed, 2, 0, true, true}};
    for (const auto& [record, level, price, isHard, isMax] : cases) {
        Upgrade upgrade;
        ReadRecord(upgrade, record);
        upgrade.SetLevel(level);
        EXPECT_EQ(upgrade.GetCurrentUpgradePrice(), price) << record;
        EXPECT_EQ(upgrade.GetCurrentGradeCurrency() == MoneyType::HardCurrency, isHard) << record;
        EXPECT_EQ(upgrade.IsMaxLevelReached(), isMax) << record;
    }
}

using UpgradesWindow = OverTheValley;

TEST_F(UpgradesWindow, LevelsAreBoughtForCapsAVideoAndRubiesAndOutlastARestart)
{
    auto& window = Make<UIUpgrades>("Upgrades Window");
    UserData& wallet = User::GetData();
    window.InitializeUpgrades(wallet);
    wallet.AddMoneys(130);
    window.Show();
    game.Run(0.1);
    // Closed again while it may still be opening: the second opening has to win over what is left
    // of the first two.
    window.Hide();
    game.Run(0.2);
    window.Show();
    game.Run(1);
    EXPECT_TRUE(Reads("Increase to +25.0%"));
    EXPECT_EQ(window.GetAvailableUpgradesCount(), 2);

    const UIUpgradeSlot &speed = *window.GetUpgradeSlot("Speed"), &capacity = *window.GetUpgradeSlot("Capacity");
    Tap(*speed.normalButton);
    // 130 - 20. The next level costs 12.0K, so the button goes dead.
    EXPECT_EQ(wallet.GetMoneys(), 110);
    EXPECT_TRUE(Reads("Increase from +25.0% to +50.0%") && Reads("12.0K") && Reads("1/3"));
    EXPECT_FALSE(speed.normalButton->IsInteractive());
    // A video that is under way blocks the slot's button, and one that was not watched to its end
    // gives the button back.
    window.PurchaseUpgradeRv(1);
    EXPECT_FALSE(capacity.normalButton->IsInteractive());
    window.OnRvWatched(false);
    EXPECT_TRUE(capacity.normalButton->IsInteractive());

    Tap(*speed.adButton);
    // Asserted, since the purchase for rubies below needs level 2.
    ASSERT_TRUE(game.RunUntil([&] { return Reads("2/3"); }, 40));
    EXPECT_EQ(Part<Image>(speed, "Open/Buy/Money").GetSprite()->name, "Ruby");
    wallet.AddMoneys(5, MoneyType::HardCurrency);
    game.Run(1);
    Tap(*speed.normalButton);
    EXPECT_TRUE(Reads("MAX") && Reads("3/3"));
    EXPECT_EQ(wallet.GetMoneys(false, MoneyType::HardCurrency), 0);
    window.GetUpgradeSlot("Capacity")->SetLocked(true, "Later");
    // Speed is at its last level and Capacity is locked, so neither counts.
    EXPECT_EQ(window.GetAvailableUpgradesCount(), 0);

    // The window and its slots go with the old engine, so their references must not be used from
    // here on.
    game.Restart();
    Make<UIUpgrades>("Upgrades Window").Show();
    EXPECT_EQ(Assets::Require<Upgrade>("Speed").GetLevel(), 3);
}

TEST_F(UpgradesWindow, TheBadgeShowsWhileHeCanAffordALevelAndTheWindowIsClosed)
{
    const SceneObject& both = Put(game.Add(R"({ "components": [ { "Element": {} } ], "children": [
        { "id": "badge", "name": "Badge", "active": false, "components": [ { "Image": { "_sprite": "Badge" } } ] },
        { "name": "Window", "template": "Upgrades Window", "set": { "UIUpgrades": { "upgradeNotification": "@badge" } } } ] })"));
    auto& window = both.RequireChild("Window").Require<UIUpgrades>();
    window.InitializeUpgrades(User::GetData());
    // The balance goes 19, 20, 19, 20 around the price of 20, so the badge has to go as well as
    // come.
    for (const auto& [change, isShown] : {std::pair{19, false}, {1, true}, {-1, false}, {1, true}}) {
        if (change > 0) User::GetData().AddMoneys(change);
        if (change < 0) User::GetData().RemoveMoneys(-change);
        game.Run(0.4);
        EXPECT_EQ(both.RequireChild("Badge").IsActive(), isShown);
    }
    window.Show();
    // No frame runs in between: opening the window hides the badge at once.
    EXPECT_FALSE(both.RequireChild("Badge").IsActive());
}
