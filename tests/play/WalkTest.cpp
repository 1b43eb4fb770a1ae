/*
 * Moves the player with a held stick in a fresh game and reads his position afterwards, once to
 * check direction and stopping, once to check that the rim holds him.
 */
#include "support/Game.hpp"
#include <gtest/gtest.h>

TEST(Walk, TheFigureFollowsTheStickAndTheCameraFollowsTheFigure)
{
    Game game;
    const SceneObject& player = Scenes::RequireObject("Player");
    const Vector3 start = player.GetPosition();
    game.HoldStick({0, 1});
    game.Run(2);
    const Vector3 way = player.GetPosition() - start;
    EXPECT_GT(way.z, 6) << "up on the stick leads away from the eye, to the north";
    EXPECT_LT(way.x, -1) << "the camera looks a little to the west";
    EXPECT_NEAR(player.GetPosition().y, 0, 0.05f);

    game.ReleaseStick();
    game.Run(1);
    // Read a second after the release, so that slowing down is over and the next second must pass
    // without a step.
    const Vector3 end = player.GetPosition();
    game.Run(1);
    EXPECT_LT(Distance(player.GetPosition(), end), 0.01f);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST(Walk, NobodyFallsOffTheLedge)
{
    Game game;
    const SceneObject& player = Scenes::RequireObject("Player");
    game.HoldStick({0, -1});
    game.Run(5);
    EXPECT_LT(player.GetPosition().z, -38) << "he walks up to the rim";
    EXPECT_NEAR(player.GetPosition().y, 0, 0.05f);
}
