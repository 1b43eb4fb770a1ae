/*
 * Plays up to the world and checks when the rating prompt appears and when it stays away. Start
 * launches the game anew and sets the delay, so calling it again within a test shows what is
 * remembered from one launch to the next.
 */
#include "engine/canvas/controls/Button.hpp"
#include "engine/platform/Browser.hpp"
#include "sdk/LocalSdk.hpp"
#include "support/Game.hpp"
#include "support/Reports.hpp"
#include "ui/UIManager.hpp"
#include "ui/screens/UIRateUs.hpp"
#include <gtest/gtest.h>

/// Up to the world; there the prompt comes after so many seconds.
static void Start(Game& game, int delay)
{
    game.Launch();
    LocalSdk::Get().config.Set("rateus_show_popup_delay", delay);
    ASSERT_TRUE(game.RunUntil([] { return Scenes::GetActive() == "World_2"; }));
}

static bool IsPromptShown() { return Shown<Button>("Rate") != nullptr; }

TEST(RateUs, TheTimeRunsOnFromSceneToSceneAndAnAnswerIsTheLastOne)
{
    Game game;
    Start(game, 6);
    game.Run(2);
    Scenes::Load("World_2");
    // 2 and 1.5 seconds make 3.5, short of 6; the next 3 make 6.5. Had the scene change reset the
    // time, it would stand at 4.5 and the prompt would still be missing.
    game.Run(1.5);
    EXPECT_FALSE(IsPromptShown());
    game.Run(3);
    ASSERT_TRUE(IsPromptShown());

    UIRateUs& prompt = *UIManager::GetModule<UIRateUs>();
    *static_cast<std::string*>(prompt.GetType().FindField("_storeAddress")->In(&prompt)) =
        "https://valley.example/store";
    std::string opened;
    Browser::onOpen.Add(game.engine.get(), [&](const std::string& address) { opened = address; });
    Tap("Rate");
    EXPECT_EQ(opened, "") << "nothing is chosen yet";
    Tap("4");
    EXPECT_NE(Shown<Element>("Star"), nullptr);
    Tap("Rate");
    EXPECT_EQ(opened, "https://valley.example/store");
    EXPECT_GT(CountReported(R"(["event","rate_us",4])"), 0);
    game.Run(1);
    EXPECT_FALSE(IsPromptShown());

    Start(game, 1);
    game.Run(2);
    EXPECT_FALSE(IsPromptShown());
}

TEST(RateUs, WhoeverClosesItThreeTimesIsLeftAlone)
{
    Game game;
    for (const bool isShown : {true, true, true, false}) {
        Start(game, 1);
        game.Run(2);
        EXPECT_EQ(IsPromptShown(), isShown);
        if (isShown) Tap("Close");
    }
}

TEST(RateUs, AGoodMomentBringsItEarlierButNotTwice)
{
    Game game;
    // The long delay keeps the ordinary prompt out of the way, so what appears here comes from
    // AskWithin(3): not yet after 2 seconds, but after 4.
    Start(game, 86400);
    game.Run(1);
    for (const bool isShown : {true, false}) {
        UIManager::GetModule<UIRateUs>()->AskWithin(3);
        game.Run(2);
        EXPECT_FALSE(IsPromptShown());
        game.Run(2);
        ASSERT_EQ(IsPromptShown(), isShown);
        if (isShown) Tap("Close");
        game.Run(1);
    }
}

TEST(RateUs, WaitsUntilHeHasClosedHisWindow)
{
    Game game;
    Start(game, 3);
    game.Run(1);
    Tap("Menu");
    // The delay of 3 passes while the menu is open, so the prompt is overdue and has to come
    // within 2 seconds of closing.
    game.Run(5);
    EXPECT_FALSE(IsPromptShown());
    Tap("Close");
    game.Run(2);
    EXPECT_TRUE(IsPromptShown());
}
