/*
 * Drives the player by the stick against walls, water and things, and checks from his positions
 * where he is stopped and where he gets through. Roam collects the space he can reach and
 * ExpectFilled compares it with the borders of a district. Other tests place single objects in his
 * way, and the last one counts how often solid things move in the finished valley.
 */
#include "engine/data/Templates.hpp"
#include "engine/math/Bounds.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/PhysicsWorld.hpp"
#include "engine/render/Camera.hpp"
#include "kernel/space/CameraExtensions.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "support/Game.hpp"
#include <gtest/gtest.h>
#include <map>

namespace {

// The player is looked up in the running game, so game has to be declared before it. The reference
// does not outlast a restart; the test that restarts makes no use of it afterwards.
struct Borders : testing::Test {
    Game game;
    SceneObject& player = Scenes::RequireObject("Player");

    /// All that the player reaches when he runs straight on from each start, in twelve directions. At a wall he slides
    /// along, so he finds every gap in it.
    Bounds Roam(const std::vector<Vector2>& starts)
    {
        constexpr double seconds = 4;
        game.Run(1);
        // Begins as a single point at the first start, so there must be at least one.
        Bounds reached{{starts[0].x, 0, starts[0].y}, {}};
        for (const Vector2 start : starts)
            for (float degrees = 0; degrees < 360; degrees += 30) {
                player.SetPosition({start.x, 0, start.y});
                game.HoldStick({std::sin(degrees * degreesToRadians), std::cos(degrees * degreesToRadians)});
                // The condition is used for its side effect: it adds the position at each check
                // and returns false, so the run lasts its full four seconds. Ten starts in twelve
                // directions make 480 seconds of game time.
                game.RunUntil([&] { return reached.Encapsulate(player.GetPosition()), false; }, seconds);
            }
        return reached;
    }

    /// He came close to all four borders, crossed none, and neither fell nor climbed.
    static void ExpectFilled(const Bounds& reached, Vector2 southWest, Vector2 northEast)
    {
        constexpr float close = 0.5f; // he stops between 0 and twice this before a border
        // With a western border at -19.3, results from -19.3 to -18.3 pass: further out he has
        // crossed it, further in he has not come near.
        EXPECT_NEAR(reached.Min().x, southWest.x + close, close);
        EXPECT_NEAR(reached.Max().x, northEast.x - close, close);
        EXPECT_NEAR(reached.Min().z, southWest.y + close, close);
        EXPECT_NEAR(reached.Max().z, northEast.y - close, close);
        EXPECT_LT(reached.Size().y, 0.5f);
    }
};

TEST_F(Borders, WallsAndTheCanalKeepThePlayerInTheYard)
{
    const Bounds reached = Roam({{0, -38},
                                 {-15, -37},
                                 {14, -37},
                                 {-17, -30},
                                 {17, -30},
                                 {-17, -24},
                                 {17, -24},
                                 {-15, -14},
                                 {15, -15},
                                 {0, -13}});
    ExpectFilled(reached, {-19.3f, -46.3f}, {19.3f, -11.7f}); // the gate stands open to the causeway
}

TEST_F(Borders, WallsAndTheCanalKeepThePlayerInTheSquare)
{
    const Bounds reached =
        Roam({{-6, -7}, {6, -7}, {-16, -6}, {16, -6}, {-17, 2}, {17, 2}, {-16, 14}, {16, 14}, {0, 14}});
    ExpectFilled(reached, {-19.3f, -9.3f}, {19.9f, 17.3f}); // the sand of the buried street begins behind the wall
}

TEST_F(Borders, HeStopsAtWhatStandsInHisWay)
{
    constexpr float runUp = 2.6f; // metres
    game.Run(1);
    Scenes::RequireObject("Road Out", Scenes::Search::All).SetActive(true);
    std::vector<std::pair<std::string, Vector3>> things{{"Parked Bike", {37.8f, 0, -17}}};
    for (const auto& [look, middle] : {std::pair{"Stranded Boat", Vector3()},
                                       {"Collector Look 2", {-1.3f, 0, -1.6f}},
                                       {"Collector Look 3", {1.8f, 0, -1.3f}}}) {
        // The list already holds the bike, so the three looks stand at x -5, 0 and 5.
        const Vector3 place = Vector3{5 * float(things.size()) - 10, 0, -32};
        // The middle of a look may lie off its origin; subtracting it puts the middle on the
        // chosen place.
        Templates::Require(look).Copy(&game.engine->ActiveScene()).SetPosition(place - middle);
        things.emplace_back(look, place);
    }
    for (const auto& [name, middle] : things) {
        // The stick works relative to the camera, so the start is moved against the camera's right
        // and a push to the right leads him to the middle.
        const Vector3 start = middle - CameraExtensions::ApplyCameraRotation(*Camera::Main(), Vector3::right) * runUp;
        player.SetPosition(start);
        game.HoldStick({1, 0});
        game.Run(0.6);
        game.ReleaseStick();
        // Less than the run-up means that he never got to the middle. This tells something while
        // he runs faster than 2.6 / 0.6, about 4.3 metres a second.
        EXPECT_LT(Distance(player.GetPosition(), start), runUp) << name;
    }
}

TEST_F(Borders, RubbleThatGrowsBackDoesNotWallHimInInTheCornerBehindIt)
{
    constexpr Vector3 place{18, 0, -8}, corner{18.4f, 0, -8.9f};
    const auto nodes = Scenes::FindComponents<ExtractableResource>();
    // Found by its place, within ten centimetres; if the rubble is moved in the scene, place has
    // to follow, as the result is dereferenced unchecked.
    ExtractableResource& rubble =
        **std::ranges::find_if(nodes, [&](auto* node) { return Distance(node->Owner().GetPosition(), place) < 0.1f; });
    rubble.ExtractFully();
    // He has to be in the corner before the rubble grows back, which may take up to ten minutes of
    // game time.
    player.SetPosition(corner);
    ASSERT_TRUE(game.RunUntil([&] { return !rubble.IsFelled(); }, 600));
    game.HoldStick({-0.7f, 0.7f});
    game.Run(1);
    EXPECT_GT(Distance(player.GetPosition(), corner), 2);
}

TEST_F(Borders, TheFootbridgeLeadsToTheBarricadeAndNoWayLeadsRoundThat)
{
    Templates::Require("Footbridge").Copy(&game.engine->ActiveScene()).SetPosition({0, 0, -10.5f});
    const Bounds reached = Roam({{0, -13}, {-1.4f, -9.5f}, {1.4f, -9.5f}});
    // Beyond -9 he has come over the bridge; short of -7.5 he is still held by the barricade.
    EXPECT_GT(reached.Max().z, -9);
    EXPECT_LT(reached.Max().z, -7.5f);
    EXPECT_LT(reached.Size().y, 0.5f);
}

/// Each move of something solid has the ways around it worked out anew, which takes longer than all else in a frame.
TEST_F(Borders, NothingThatBobsOrSwingsInTheFinishedValleyIsSolid)
{
    game.PassSteps();
    game.Restart();
    game.Run(3);
    std::map<std::string, int> moves;
    // Taken after the restart, so that it belongs to the world that is then counted.
    auto& onMoved = PhysicsWorld::Get().onStandingChanged;
    const Subscription counting = onMoved.Add(
        game.engine.get(), [&](const Collider& collider, const Bounds&) { ++moves[collider.Owner().GetPath()]; });
    game.Run(4);
    // The callback writes into moves, so it is removed before that map is destroyed.
    onMoved.Remove(counting);
    // Fifty moves in four seconds are 12.5 a second, which lets things settle now and then but not
    // move in every frame.
    for (const auto& [path, count] : moves) EXPECT_LT(count, 50) << path;
}

}
