#include "engine/canvas/Group.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/data/Record.hpp"
#include "player/interaction/ShowComponent.hpp"
#include "spare/ui/motion/TweeningSequence.hpp"
#include "support/Game.hpp"
#include "support/Newcomer.hpp"
#include "support/Shown.hpp"
#include "ui/UIManager.hpp"
#include "ui/motion/DoMoveBezierAnchoredConfig.hpp"
#include "ui/motion/FlySmoothSpriteAnimation.hpp"
#include "ui/screens/UIGame.hpp"
#include <gtest/gtest.h>

namespace {
class AuthoredMotion final : public Component {
public:
    DESCRIBED(AuthoredMotion);
    TweeningSequence sequence;
};
}
DESCRIBE(AuthoredMotion) { FIELDS(sequence); }

TEST(Motion, IconsLandOnTheirElement)
{
    Game game;
    game.Run(3);
    Element &start = *Shown<Element>("Task"), &end = *Shown<Element>("Menu");
    int landed = 0;

    DoMoveBezierAnchoredConfig bow;
    bow.Duration = 0.5f;
    bow.CurveIntensity = 100;
    bow.EndSizeDelta = {40, 40};
    const Image& icon = bow.RunAnimation(start, end, nullptr, false, [&] { ++landed; });
    FlySmoothSpriteAnimation arc;
    ReadRecord(arc, R"({"_duration":0.5})");
    arc.RunAnimation({nullptr, {}, &end, [&] { ++landed; }});

    game.Run(0.4);
    EXPECT_EQ(landed, 0);
    game.Run(0.2);
    EXPECT_EQ(landed, 2);
    EXPECT_TRUE(icon.Owner().IsActive());
    EXPECT_LT(Distance(icon.ToScreen({}), end.ToScreen({})), 1);
    EXPECT_EQ(icon.GetSize().x, 40);
}

TEST(Motion, ASequenceStaggersChildrenByItsDelay)
{
    Game game;
    SceneObject& row =
        game.Add(R"({ "id": "row", "components": [ { "AuthoredMotion": { "sequence": { "_resetToZeroOnPlay": true,
        "_sequence": [ { "TweeningScale": { "_sceneObject": "@row", "_useChilds": true, "_delay": 0.2, "_time": 0.1 } } ] } } } ],
        "children": [ {}, {}, {} ] })");
    row.GetComponent<AuthoredMotion>()->sequence.Play();
    game.Run(0.56);
    EXPECT_EQ(row.GetChildren()[1]->GetLocalScale().x, 1);
    EXPECT_EQ(row.GetChildren()[2]->GetLocalScale().x, 0);
}

TEST(Motion, AFadeGoesBackToWhereItBegan)
{
    Game game;
    SceneObject& card =
        game.Add(R"({ "id": "card", "components": [ { "Element": {} }, { "Group": {} }, { "AuthoredMotion": {
        "sequence": { "_sequence": [ { "TweeningFade": { "_canvasGroup": "@card", "_toFade": 0.2 } } ] } } } ] })");
    card.GetComponent<AuthoredMotion>()->sequence.Play();
    game.Run(0.5);
    EXPECT_NEAR(card.GetComponent<Group>()->GetAlpha(), 0.6f, 0.03f);
    card.GetComponent<AuthoredMotion>()->sequence.Reset();
    game.Run(1.1);
    EXPECT_EQ(card.GetComponent<Group>()->GetAlpha(), 1);
}

TEST(Motion, ObjectsGlideAndSlideToTheirPoints)
{
    Game game;
    SceneObject& root = game.Add(R"({ "children": [ { "id": "a" }, { "id": "b", "position": [4, 0, 0] },
        { "name": "Glider", "components": [ { "TweeningMoveOnCurve": { "_baseSpeed": "Value", "_time": 2, "_points": ["@a", "@b"] } } ] },
        { "name": "Slider", "components": [ { "UITwoPointsState": { "_pointA": [1, 0, 0], "_pointB": [9, 0, 0],
            "_startPoint": "PointB", "_onAwakeToPoint": true } } ] } ] })");
    EXPECT_EQ(root.FindChild("Slider")->GetPosition().x, 9);
    game.Run(1);
    EXPECT_EQ(root.FindChild("Slider")->GetPosition().x, 1);
    EXPECT_NEAR(root.FindChild("Glider")->GetPosition().x, 2, 0.1f);
    game.Run(1.3);
    EXPECT_FALSE(root.FindChild("Glider")->IsActive());
}

TEST(Motion, WhatIsNearShowsOnlyWhileTheHudIsUp)
{
    Game game;
    auto& near = *game.Add(R"({ "components": [ { "ShowComponent": {} } ] })").GetComponent<ShowComponent>();
    const auto isShown = [&] { return game.Run(0.1), near.IsShow(); };
    EXPECT_FALSE(isShown());
    near.Owner().SetPosition(Newcomer::Position());
    EXPECT_TRUE(isShown());
    UIManager::GetModule<UIGame>()->Hide();
    EXPECT_FALSE(isShown());
    UIManager::GetModule<UIGame>()->Show();
    EXPECT_TRUE(isShown());
    near.HideAndDisable();
    EXPECT_FALSE(isShown());
}
