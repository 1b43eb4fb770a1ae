/*
 * Moves a bike sideways frame by frame and checks that two separate animation components turn the
 * drift into the same lean.
 */
#include "spare/cutscenes/BikeLean.hpp"
#include "support/Game.hpp"
#include <gtest/gtest.h>

TEST(BikeLean, ABikeLeansToWhereItDrifts)
{
    Game game;
    SceneObject& bike = game.Add(R"({ "id": "bike", "components": [ { "Animator": { "_graph": "Cutscene Bike" } },
        { "BikeSideAnimation": { "_animator": "@bike" } },
        { "Cutscenes::BikeAnimations": { "_animator": "@bike", "_enableWheelAnimation": false, "_speedLerp": 0.1 } } ] })");
    // The cases share one bike, so each begins with the lean of the one before; 50 frames let it
    // swing from 10 across to -10.
    for (const auto& [step, lean] :
         {std::pair{Vector3{0, 0, 0.1f}, 0}, {{0.2f, 0, 0.1f}, 10}, {{-0.2f, 0, 0.1f}, -10}}) {
        for (int frame = 0; frame < 50; ++frame) bike.SetPosition(bike.GetPosition() + step), game.RunFrame();
        EXPECT_NEAR(bike.Require<BikeSideAnimation>().GetTurnValue(), lean, 0.1);
        EXPECT_NEAR(bike.Require<Cutscenes::BikeAnimations>().GetTurnValue(), lean, 0.1);
    }
}
