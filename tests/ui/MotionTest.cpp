/*
 * Covers motion on screen and what appears beside the player. Two kinds of flight must land on
 * their element in the set time, and things near the player must show or hide by his distance, his
 * standing still and the state of the HUD.
 */
#include "engine/canvas/Image.hpp"
#include "engine/data/Record.hpp"
#include "player/interaction/ShowComponent.hpp"
#include "support/Game.hpp"
#include "support/Newcomer.hpp"
#include "support/Shown.hpp"
#include "ui/UIManager.hpp"
#include "ui/motion/DoMoveBezierAnchoredConfig.hpp"
#include "ui/motion/FlySmoothSpriteAnimation.hpp"
#include "ui/screens/UIGame.hpp"
#include <gtest/gtest.h>

TEST(Motion, IconsLandOnTheirElement)
{
    Game game;
    game.Run(3);
    Element &start = RequireShown<Element>("Task"), &end = RequireShown<Element>("Menu");
    int landed = 0;

    DoMoveBezierAnchoredConfig bow;
    bow.Duration = 0.5f;
    bow.CurveIntensity = 100;
    bow.EndSizeDelta = {40, 40};
    const Image& icon = bow.RunAnimation(start, end, nullptr, false, [&] { ++landed; });
    FlySmoothSpriteAnimation arc;
    ReadRecord(arc, R"({"_duration":0.5})");
    arc.RunAnimation({nullptr, {}, &end, [&] { ++landed; }});

    // Both flights last 0.5 s, so neither has landed at 0.4 s and both have at 0.6 s.
    game.Run(0.4);
    EXPECT_EQ(landed, 0);
    game.Run(0.2);
    EXPECT_EQ(landed, 2);
    // This icon is not put away after landing, so its place and size can still be measured.
    EXPECT_TRUE(icon.Owner().IsActive());
    EXPECT_LT(Distance(icon.ToScreen({}), end.ToScreen({})), 1);
    EXPECT_EQ(icon.GetSize().x, 40);
}

TEST(Motion, WhatIsForSaleShowsOnceHeStandsStillBesideIt)
{
    Game game;
    auto& near =
        game.Add(R"({ "components": [ { "ShowComponent": { "_playerDistance": 6, "_afterStanding": 0.8 } } ] })")
            .Require<ShowComponent>();
    // Two units off, well within the distance of 6, so what follows depends on standing alone.
    near.Owner().SetPosition(Newcomer::Position() + Vector3(0, 0, 2));
    game.HoldStick({0.3f, 0});
    game.Run(1.5);
    EXPECT_FALSE(near.IsShow()) << "he walks by";
    game.ReleaseStick();
    // Standing counts from the release: 0.6 s is short of the 0.8 s asked for, 1 s is enough.
    game.Run(0.6);
    EXPECT_FALSE(near.IsShow());
    game.Run(0.4);
    EXPECT_TRUE(near.IsShow());
    // Standing still is needed to show it, not to keep it.
    game.HoldStick({-0.3f, 0});
    game.Run(0.5);
    EXPECT_TRUE(near.IsShow()) << "until he is away";
}

TEST(Motion, WhatIsNearShowsOnlyWhileTheHudIsUp)
{
    Game game;
    auto& near = game.Add(R"({ "components": [ { "ShowComponent": {} } ] })").Require<ShowComponent>();
    // Time has to pass before the answer, or the component would not have noticed the change.
    const auto isShown = [&] { return game.Run(0.1), near.IsShow(); };
    EXPECT_FALSE(isShown());
    near.Owner().SetPosition(Newcomer::Position());
    EXPECT_TRUE(isShown());
    UIManager::GetModule<UIGame>()->Hide();
    EXPECT_FALSE(isShown());
    UIManager::GetModule<UIGame>()->Show();
    EXPECT_TRUE(isShown());
    // The player is near and the HUD is up, so only this call can have hidden it.
    near.HideAndDisable();
    EXPECT_FALSE(isShown());
}
