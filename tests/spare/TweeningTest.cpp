/*
 * Checks tweens that are written as content: a staggered scale, a fade that is reset, and moves
 * between points. The tests build objects from JSON, let the game run for a chosen time and
 * compare the state with what the tween should have reached by then.
 */
#include "engine/canvas/Group.hpp"
#include "spare/ui/motion/TweeningSequence.hpp"
#include "support/Game.hpp"
#include <gtest/gtest.h>

namespace {
// Lets content hold a bare sequence, which the tests then play and reset by hand.
class AuthoredMotion final : public Component {
public:
    DESCRIBED(AuthoredMotion);
    TweeningSequence sequence;
};
DESCRIBE(AuthoredMotion) { FIELDS(sequence); }
}

TEST(Tweening, ASequenceStaggersChildrenByItsDelay)
{
    Game game;
    SceneObject& row =
        game.Add(R"({ "id": "row", "components": [ { "AuthoredMotion": { "sequence": { "_resetToZeroOnPlay": true,
        "_sequence": [ { "TweeningScale": { "_sceneObject": "@row", "_useChilds": true, "_delay": 0.2, "_time": 0.1 } } ] } } } ],
        "children": [ {}, {}, {} ] })");
    row.Require<AuthoredMotion>().sequence.Play();
    game.Run(0.56);
    // At 0.56 s the second child has finished its 0.1 s of growing while the third still stands at
    // zero.
    EXPECT_EQ(row.GetChildren()[1]->GetLocalScale().x, 1);
    EXPECT_EQ(row.GetChildren()[2]->GetLocalScale().x, 0);
}

TEST(Tweening, AFadeGoesBackToWhereItBegan)
{
    Game game;
    SceneObject& card =
        game.Add(R"({ "id": "card", "components": [ { "Element": {} }, { "Group": {} }, { "AuthoredMotion": {
        "sequence": { "_sequence": [ { "TweeningFade": { "_canvasGroup": "@card", "_toFade": 0.2 } } ] } } } ] })");
    card.Require<AuthoredMotion>().sequence.Play();
    game.Run(0.5);
    // Halfway from 1 to 0.2 is 0.6.
    EXPECT_NEAR(card.Require<Group>().GetAlpha(), 0.6f, 0.03f);
    card.Require<AuthoredMotion>().sequence.Reset();
    // Longer than the rest of the fade, so one that outlived the reset would show here.
    game.Run(1.1);
    EXPECT_EQ(card.Require<Group>().GetAlpha(), 1);
}

TEST(Tweening, ObjectsGlideAndSlideToTheirPoints)
{
    Game game;
    SceneObject& root = game.Add(R"({ "children": [ { "id": "a" }, { "id": "b", "position": [4, 0, 0] },
        { "name": "Glider", "components": [ { "TweeningMoveOnCurve": { "_baseSpeed": "Value", "_time": 2, "_points": ["@a", "@b"] } } ] },
        { "name": "Slider", "components": [ { "UITwoPointsState": { "_pointA": [1, 0, 0], "_pointB": [9, 0, 0],
            "_startPoint": "PointB", "_onAwakeToPoint": true } } ] } ] })");
    // Must come before the first frame, since the slider then leaves 9 for 1.
    EXPECT_EQ(root.RequireChild("Slider").GetPosition().x, 9);
    game.Run(1);
    EXPECT_EQ(root.RequireChild("Slider").GetPosition().x, 1);
    // It covers the 4 units in 2 s, so it is at 2 after one, and switches itself off once it has
    // arrived.
    EXPECT_NEAR(root.RequireChild("Glider").GetPosition().x, 2, 0.1f);
    game.Run(1.3);
    EXPECT_FALSE(root.RequireChild("Glider").IsActive());
}
