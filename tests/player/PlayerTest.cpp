/*
 * Checks the player's settings, the services that the game registers for his camera, and the cone
 * that decides what he sees. The cone is tested in a bare engine, the rest in a whole game.
 */
#include "camera/TransformFollower.hpp"
#include "engine/data/Assets.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerConfig.hpp"
#include "player/PlayerRoot.hpp"
#include "player/VisionAngle.hpp"
#include "player/camera/PlayerCameraPoint.hpp"
#include "support/Game.hpp"
#include <gtest/gtest.h>

TEST(PlayerConfig, ARowChangesWhatItNamesButNotThePlayerWhoIsThere)
{
    Game game;
    PlayerConfig& config = Assets::Require<PlayerConfig>("Player Config");
    const float radius = config.extractionBaseRadius, angle = config.extractionBaseTriggerAngle;
    const float splashAngle = config.extractionBaseHitSplashAngle;
    // A negative radius and a word in place of a number leave the old values, and the good third
    // cell is still taken.
    config.Import(TableDataRow(config.name, {{"Extraction Base Radius", "-2"},
                                             {"Extraction Base Trigger Angle", "wide"},
                                             {"Extraction Base Hit Splash Angle", "45"}}));
    EXPECT_EQ(config.extractionBaseRadius, radius);
    EXPECT_EQ(config.extractionBaseTriggerAngle, angle);
    EXPECT_EQ(config.Export().TryGetValue("Extraction Base Hit Splash Angle", 0.0f), 45);

    auto& attributes = DiNodeExternal::Get<PlayerRoot>()->Require<GameplayAttributes>();
    // The player was set up before the import, so he keeps the old angle.
    EXPECT_EQ(attributes.Find(Attribute::ExtractionHitSplashAngle)->value(), splashAngle);
}

TEST(Player, TheLocatorKnowsHisCameraAndThePointThatItFollows)
{
    Game game;
    EXPECT_TRUE(DiNodeExternal::TryGet<TransformFollower>());
    EXPECT_TRUE(DiNodeExternal::TryGet<PlayerCameraPoint>());
}

TEST(VisionAngle, SeesHalfItsAngleToEachSideAtAnyHeight)
{
    Engine engine;
    VisionAngle& cone = SceneObject::Create("Eye").AddComponent<VisionAngle>();
    // Tilted up by 70 degrees, so the checks pass only if height is left out of the angle.
    const auto at = [](float heading) { return Quaternion::Euler({-70, heading, 0}) * Vector3::forward; };
    EXPECT_TRUE(cone.InVision(at(-22)));
    EXPECT_FALSE(cone.InVision(at(23)));
    EXPECT_FALSE(cone.InVision(Vector3::up));
    EXPECT_TRUE(cone.InVision(Vector3::right, at(100)));
    // The centre is 68 degrees to the right, but the box reaches from x 0 to 10 and z 1 to 3, so
    // its nearest point is straight ahead.
    EXPECT_TRUE(cone.InVision(Bounds{{5, 0, 2}, {5, 1, 1}})) << "by its nearest point";
}
