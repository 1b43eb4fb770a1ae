/*
 * Checks the timing of the cutscene bars, the emblem and the HUD in a running game. The tests call
 * a show or hide, stop partway and look at the state; bars and HUD are also reversed midway, where
 * the two directions could mix.
 */
#include "engine/canvas/Element.hpp"
#include "support/Game.hpp"
#include "ui/UIManager.hpp"
#include "ui/screens/CutsceneFrameTransition.hpp"
#include "ui/screens/UIGame.hpp"
#include "ui/screens/UITransition.hpp"
#include <gtest/gtest.h>

TEST(Transitions, TheBarsOfACutsceneSlideInAndOut)
{
    Game game;
    game.Run(1);
    auto& bars = Scenes::Require<CutsceneFrameTransition>();
    const auto height = [] {
        return Scenes::RequireObject("Up", Scenes::Search::All).Require<Element>().GetAnchoredPosition().y;
    };
    bars.ShowFrames(true);
    // Read before a frame has run, so ShowFrames must set the start of the slide at once.
    EXPECT_EQ(height(), 84);
    game.Run(0.6);
    EXPECT_EQ(height(), 0);
    EXPECT_NE(Shown<Element>("Up"), nullptr);
    bars.HideFrames();
    game.Run(0.5);
    EXPECT_GT(height(), 0);
    bars.ShowFrames();
    game.Run(1);
    EXPECT_EQ(height(), 0) << "called back in time";
    bars.HideFrames();
    game.Run(1.1);
    EXPECT_EQ(Shown<Element>("Up"), nullptr);
}

TEST(Transitions, TheEmblemCoversTheScreenWhileTheSceneChanges)
{
    Game game;
    game.Run(1);
    std::string seen;
    UIManager::GetModule<UITransition>()->BrandLogoInOut(0.4f, 0.8f, 0.5f, false, [&] { seen = "covered"; });
    // 0.36 and then 0.44 seconds lie just before and after the 0.4 given first, when the callback
    // is due.
    game.Run(0.36);
    EXPECT_EQ(seen, "");
    game.Run(0.08);
    EXPECT_EQ(seen, "covered");
    EXPECT_NE(Shown<Element>("Emblem"), nullptr);
    game.Run(1.1);
    EXPECT_EQ(Shown<Element>("Emblem"), nullptr);
}

TEST(Transitions, TheHudKnowsThatItIsHidden)
{
    Game game;
    game.Run(1);
    auto& hud = *UIManager::GetModule<UIGame>();
    int closed = 0;
    hud.onScreenClose.Add(&hud, [&] { ++closed; });
    EXPECT_TRUE(hud.IsShowed());
    hud.Hide();
    EXPECT_FALSE(hud.IsShowed());
    game.Run(0.1);
    // Show comes 0.1 seconds into hiding, so the close must be dropped and not reported later.
    hud.Show();
    game.Run(0.4);
    EXPECT_TRUE(hud.IsShowed());
    EXPECT_EQ(closed, 0);
    hud.Show();
    game.Run(0.1);
    hud.Hide();
    game.Run(0.4);
    EXPECT_EQ(closed, 1);
    EXPECT_EQ(Shown<Element>("Menu"), nullptr);
    // Hiding leaves the HUD's object active, though its menu is gone from the screen.
    EXPECT_TRUE(hud.Owner().IsActive());
}
