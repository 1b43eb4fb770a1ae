#include "engine/navigation/Navigation.hpp"
#include "engine/Engine.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "engine/navigation/NavigationSurface.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/BoxCollider.hpp"
#include <gtest/gtest.h>

namespace {

/// Ground of 30 x 30 m at height 0 with a wall across the middle, open at its east end.
struct NavigationTest : testing::Test {
    Engine engine;
    BoxCollider& wall = MakeBox({-3, 1, 0}, {24, 2, 1});
    NavigationSurface& surface = SceneObject::Create("surface").AddComponent<NavigationSurface>();

    NavigationTest()
    {
        MakeBox({0, -0.5f, 0}, {30, 1, 30});
        engine.RunFrame(0.02);
    }
    BoxCollider& MakeBox(Vector3 position, Vector3 size)
    {
        SceneObject& object = SceneObject::Create("box");
        object.SetPosition(position);
        BoxCollider& box = object.AddComponent<BoxCollider>();
        box.SetBox({}, size);
        return box;
    }
    NavigationAgent& MakeAgent(Vector3 position)
    {
        SceneObject& object = SceneObject::Create("agent");
        object.SetPosition(position);
        return object.AddComponent<NavigationAgent>();
    }
    /// Seconds until all have arrived.
    float WalkAll(std::initializer_list<NavigationAgent*> agents)
    {
        const double start = engine.clock.now;
        while (std::any_of(agents.begin(), agents.end(), [](auto* agent) { return agent->HasPath(); }) &&
               engine.clock.now < start + 60)
            engine.RunFrame(1 / 60.0);
        return float(engine.clock.now - start);
    }
};

TEST_F(NavigationTest, PathsLeadAroundWallsAndSayWhenTheyDontReachTheGoal)
{
    const NavigationPath around = Navigation::FindPath({0, 0, -5}, {0, 0, 5});
    ASSERT_GE(around.corners.size(), 3u);
    EXPECT_FALSE(around.isPartial);
    EXPECT_LT(Distance(around.corners.front(), {0, 0, -5}), 0.01f);
    EXPECT_LT(Distance(around.corners.back(), {0, 0, 5}), 0.01f);
    EXPECT_NEAR(around.Length(), 22, 0.7f);
    for (Vector3 corner : around.corners) EXPECT_NEAR(corner.y, 0, 1e-3f) << "on the ground, not above it";

    MakeBox({12, 1, 0}, {8, 2, 1});
    surface.Build();
    const NavigationPath blocked = Navigation::FindPath({0, 0, -5}, {0, 0, 5});
    EXPECT_TRUE(blocked.isPartial);
    EXPECT_LT(blocked.corners.back().z, -0.5f);

    wall.SetEnabled(false);
    surface.BuildInBackground();
    EXPECT_TRUE(Navigation::FindPath({0, 0, -5}, {0, 0, 5}).isPartial) << "the old mesh serves until the next frame";
    Jobs::WaitForAll();
    engine.RunFrame(0.02);
    EXPECT_NEAR(Navigation::FindPath({0, 0, -5}, {0, 0, 5}).Length(), 10, 0.01f);
}

TEST_F(NavigationTest, NearestPointsKeepTheAgentsRadiusFromWallsAndCountOnlyWithinTheDistance)
{
    const auto beside = Navigation::NearestPoint({0, 0, -0.6f}, 1);
    ASSERT_TRUE(beside);
    EXPECT_LT(Distance(*beside, {0, 0, -0.9f}), 0.15f);
    EXPECT_FALSE(Navigation::NearestPoint({0, 0, -0.6f}, 0.1f));
    EXPECT_FALSE(Navigation::NearestPoint({0, 0, 25}, 5));
    EXPECT_NEAR(Navigation::NearestPoint({0, 0, 1000}, INFINITY)->z, 14.5f, 0.2f);
    surface.SetEnabled(false);
    EXPECT_FALSE(Navigation::NearestPoint({0, 0, 5}, 5));
}

TEST_F(NavigationTest, OnlyWhatStandsStillIsPartOfTheGround)
{
    MakeBox({0, 1, 8}, {2, 2, 2}).SetTrigger(true);
    MakeBox({0, 1, 8}, {2, 2, 2}).Owner().AddComponent<Body>().isKinematic = true;
    surface.Build();
    EXPECT_LT(Distance(*Navigation::NearestPoint({0, 0, 8}, 5), {0, 0, 8}), 0.01f);
    MakeBox({0, 3, 8}, {8, 6, 8});
    surface.Build();
    EXPECT_GT(Distance(*Navigation::NearestPoint({0, 1, 8}, 5), {0, 1, 8}), 4) << "there is no room inside";
}

TEST_F(NavigationTest, AnAgentWalksToItsDestinationAndTurnsToItsWay)
{
    NavigationAgent& agent = MakeAgent({0, 0, -5});
    agent.speed = 2;
    agent.stoppingDistance = 1;
    ASSERT_TRUE(agent.SetDestination({0, 0, 5}));
    const float length = agent.GetRemainingDistance();
    EXPECT_NEAR(length, 22, 0.7f);
    engine.RunFrame(0.1);
    EXPECT_NEAR(agent.GetVelocity().Length(), 2, 1e-3f);
    EXPECT_NEAR(agent.GetRemainingDistance(), length - 0.2f, 1e-3f);
    EXPECT_NEAR(WalkAll({&agent}), (length - 1) / 2, 0.2f);
    engine.RunFrame(0.1);
    EXPECT_EQ(agent.GetVelocity(), Vector3::zero);
    EXPECT_NEAR(Distance(agent.Owner().GetPosition(), {0, 0, 5}), 1, 0.01f);
    EXPECT_LT(Angle(agent.Owner().Forward(), Vector3{0, 0, 5} - agent.Owner().GetPosition()), 1);
}

TEST_F(NavigationTest, AnAgentStopsWhenResetOrSwitchedOffAndFindsItsWayAfterAPush)
{
    NavigationAgent& agent = MakeAgent({0, 0, -5});
    agent.SetDestination({5, 0, -5});
    agent.ResetPath();
    engine.RunFrame(0.1);
    EXPECT_EQ(agent.Owner().GetPosition().x, 0);

    agent.SetDestination({5, 0, -5});
    agent.Owner().SetPosition({0, 0, 5});
    WalkAll({&agent});
    EXPECT_LT(Distance(agent.Owner().GetPosition(), {5, 0, -5}), 0.01f);

    EXPECT_TRUE(agent.Warp({0, 1, 5}));
    EXPECT_TRUE(agent.IsOnMesh());
    EXPECT_LT(Distance(agent.Owner().GetPosition(), {0, 0, 5}), 0.01f);
    EXPECT_FALSE(agent.Warp({0, 0, 50}));
    agent.SetEnabled(false);
    EXPECT_FALSE(agent.SetDestination({5, 0, 5}));
}

TEST_F(NavigationTest, AgentsStepAsideForEachOtherButNotForThoseOfLessImportance)
{
    NavigationAgent &first = MakeAgent({-8, 0, 6}), &second = MakeAgent({8, 0, 6}), &standing = MakeAgent({0, 0, 9});
    first.priority = 10;
    first.SetDestination({8, 0, 6});
    second.SetDestination({-8, 0, 6});
    float nearest = INFINITY, farthestAside = 0;
    while (first.HasPath() || second.HasPath()) {
        engine.RunFrame(1 / 60.0);
        nearest = std::min(nearest, Distance(first.Owner().GetPosition(), second.Owner().GetPosition()));
        farthestAside = std::max(farthestAside, std::abs(first.Owner().GetPosition().z - 6));
    }
    EXPECT_GT(nearest, 0.7f);
    EXPECT_LT(farthestAside, 0.01f);

    first.Warp({0, 0, 5});
    first.SetDestination({0, 0, 12});
    nearest = INFINITY;
    while (first.HasPath()) {
        engine.RunFrame(1 / 60.0);
        nearest = std::min(nearest, Distance(first.Owner().GetPosition(), standing.Owner().GetPosition()));
    }
    EXPECT_GT(nearest, 0.7f) << "everybody walks around who stands";
}

}
