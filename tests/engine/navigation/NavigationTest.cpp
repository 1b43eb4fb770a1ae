/*
 * Checks pathfinding and agent movement on a scene of boxes. Tests add boxes, links or agents,
 * then ask Navigation for paths and points or step the engine until the agents have no path left.
 * Colliders shape the surface's mesh, and queries and agents work on that mesh. A mesh in use
 * follows a changed collider some frames later, so tests call Build to have it at once. Expected
 * numbers rest on the wall's faces at z = -0.5 and 0.5, its end at x = 9 and a clearance of about
 * 0.4 m.
 */
#include "engine/navigation/Navigation.hpp"
#include "engine/Engine.hpp"
#include "engine/data/Record.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "engine/navigation/NavigationLink.hpp"
#include "engine/navigation/NavigationModifier.hpp"
#include "engine/navigation/NavigationSurface.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/BoxCollider.hpp"
#include <gtest/gtest.h>

namespace {

/// Ground of 30 x 30 m at height 0 with a wall across the middle, open at its east end.
struct NavigationTest : testing::Test {
    // Declared first, because members are initialised in this order and the next ones already
    // create objects.
    Engine engine;
    // Spans x from -15 to 9, which leaves a gap up to the ground's edge at 15.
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
        // Gives up after 60 simulated seconds, so a result of 60 or more means that somebody still
        // has a path.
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
    // Two legs of about 10.3 m to the corners near x = 9.4, z = -0.9 and 0.9, and 1.8 m between
    // them.
    EXPECT_NEAR(around.Length(), 22, 0.7f);
    for (Vector3 corner : around.corners) EXPECT_NEAR(corner.y, 0, 1e-3f) << "on the ground, not above it";

    // Spans x from 8 to 16 and so closes the gap.
    MakeBox({12, 1, 0}, {8, 2, 1});
    surface.Build();
    const NavigationPath blocked = Navigation::FindPath({0, 0, -5}, {0, 0, 5});
    EXPECT_TRUE(blocked.isPartial);
    EXPECT_LT(blocked.corners.back().z, -0.5f);

    // Looks along the straight line, not along a path: the first line crosses the wall, the second
    // stays south of it.
    EXPECT_TRUE(Navigation::MeetsEdge({0, 0, -5}, {0, 0, 5}));
    EXPECT_FALSE(Navigation::MeetsEdge({-14, 0, -5}, {14, 0, -13}));
    EXPECT_EQ(Navigation::FindPath({-14, 0, -2}, {14, 0, -14}).corners.size(), 2u) << "straight across the tiles";
}

TEST_F(NavigationTest, TheMeshFollowsCollidersAFixedNumberOfFramesLaterAndAgentsPlanAnew)
{
    // Serves as a gauge: his remaining distance tells which mesh his path was planned on. At 2 mm
    // a frame he walks at most 0.1 m in 50 frames, well within the 0.8 m allowed.
    NavigationAgent& agent = MakeAgent({0, 0, -5});
    agent.speed = 0.1f;
    const auto framesUntilItHas = [&](float metres) {
        int frames = 0;
        for (; frames < 50 && std::abs(agent.GetRemainingDistance() - metres) > 0.8f; ++frames) engine.RunFrame(0.02);
        return frames;
    };
    ASSERT_TRUE(agent.SetDestination({0, 0, 5}));
    // The counts are compared for equality, so a mesh that follows too early fails as well.
    constexpr int late = NavigationSurface::rebuildFrames + 1;
    wall.SetEnabled(false);
    EXPECT_EQ(framesUntilItHas(10), late);
    wall.SetEnabled(true);
    EXPECT_EQ(framesUntilItHas(22), late);
    wall.Owner().SetPosition({-15, 1, 0});
    EXPECT_EQ(framesUntilItHas(10), late);
    // Wider than the ground, so the path ends before the wall, about 4.1 m from the agent.
    wall.SetBox({}, {80, 2, 1});
    EXPECT_EQ(framesUntilItHas(4), late);
    EXPECT_TRUE(agent.IsPathPartial());
    wall.Owner().DestroyNow();
    EXPECT_EQ(framesUntilItHas(10), late) << "it still knows where it was sent";
    EXPECT_FALSE(agent.IsPathPartial());
}

TEST_F(NavigationTest, AnAgentWaitsAtALinkUntilItIsBroughtAcrossOrCrossesItself)
{
    constexpr float border = 12.8f; // of two tiles, one of which has to take the link
    // The top lies at 3 m and the edge at z = -8, so foot and head are each 1 m from that edge.
    MakeBox({border, 1.5f, -11}, {6, 3, 6});
    const Vector3 below{border, 0, -3}, above{border, 3, -12}, aside{border - 2, 3, -12};
    const Vector3 foot{border, 0, -7}, head{border, 3, -9};
    EXPECT_TRUE(Navigation::FindPath(below, above).isPartial);
    SceneObject::Create("ladder").AddComponent<NavigationLink>().SetEnds(foot, head);
    surface.Build();
    EXPECT_FALSE(Navigation::FindPath(below, above).isPartial);
    EXPECT_TRUE(Navigation::FindPath(below, above, {.usesLinks = false}).isPartial);

    NavigationAgent& agent = MakeAgent(below);
    agent.crossesLinksItself = false;
    agent.SetDestination(above);
    EXPECT_GE(WalkAll({&agent}), 60);
    ASSERT_TRUE(agent.GetLink());
    EXPECT_LT(Distance(agent.Owner().GetPosition(), foot), 0.01f);
    EXPECT_LT(Distance(agent.GetLink()->end, head), 0.01f);
    // A new goal must not lose the link he waits at: CompleteLink comes after it, with the object
    // still at the foot, and has to bring him onto the box.
    EXPECT_TRUE(agent.SetDestination(aside));
    agent.CompleteLink();
    WalkAll({&agent});
    EXPECT_LT(Distance(agent.Owner().GetPosition(), aside), 0.01f);

    agent.crossesLinksItself = true;
    agent.SetDestination(below);
    // About 11.2 m in all: 3.6 to the head, 3.6 down the link and 4 on the ground. The limit
    // leaves little time for a halt at the link.
    EXPECT_LT(WalkAll({&agent}), 4);
    EXPECT_LT(Distance(agent.Owner().GetPosition(), below), 0.01f);

    agent.SetDestination(head);
    while (agent.Owner().GetPosition().y < 1) engine.RunFrame(1 / 60.0);
    agent.SetDestination(aside);
    WalkAll({&agent});
    EXPECT_LT(Distance(agent.Owner().GetPosition(), aside), 0.01f) << "sent on while he climbs";

    agent.crossesLinksItself = false;
    agent.SetDestination(head);
    WalkAll({&agent});
    // He already stands at the link's upper end and has no way to walk first, yet must take the
    // link and wait there.
    agent.SetDestination(below);
    WalkAll({&agent});
    EXPECT_TRUE(agent.GetLink()) << "sent down while he stands at the very top";
}

TEST_F(NavigationTest, ModifiersMakeAreasAndHideCollidersAndEachKindOfAgentHasItsSurface)
{
    const auto modify = [](Collider& collider, std::string_view record) {
        ReadRecord(collider.Owner().AddComponent<NavigationModifier>(), record);
    };
    // Flush with the ground and across the gap, so the only way round the wall leads through area
    // 3.
    modify(MakeBox({12, -0.5f, 0}, {8, 1, 4}), R"({"overrideArea":true,"area":3})");
    modify(MakeBox({-10, -0.5f, 10}, {4, 1, 4}), R"({"overrideArea":true,"area":1})");
    // For agent type 1 the wall is left out, and his way is the straight 10 m; the default type
    // still walks 22 m.
    modify(wall, R"({"ignoreFromBuild":true,"agentTypes":[1]})");
    ReadRecord(SceneObject::Create("ghosts").AddComponent<NavigationSurface>(),
               R"({"_agentType":1,"_collects":1,"_size":{"x":16,"y":8,"z":16}})");

    EXPECT_NEAR(Navigation::FindPath({0, 0, -5}, {0, 0, 5}).Length(), 22, 0.7f);
    EXPECT_TRUE(Navigation::FindPath({0, 0, -5}, {0, 0, 5}, {.areas = ~(1 << 3)}).isPartial);
    // Area 1 is no ground to walk on, and the point lies 2 m inside its edges.
    EXPECT_FALSE(Navigation::NearestPoint({-10, 0, 10}, 2));
    EXPECT_NEAR(Navigation::FindPath({0, 0, -5}, {0, 0, 5}, {.agentType = 1}).Length(), 10, 0.01f);
    EXPECT_FALSE(Navigation::NearestPoint({0, 0, 14}, 1, {.agentType = 1})) << "outside its volume";
}

TEST_F(NavigationTest, RampsCountUpToTheSteepestSlopeAndStepsUpToTheHighestClimb)
{
    constexpr float length = 4; // of each ramp, along the ground
    // The climb limits steps but not ramps: 0.1 m still allows a slope of 40 degrees.
    const struct {
        std::string members;
        float slope, step;
        bool goesUp;
    } cases[] = {
        {"", 40, 0, true},
        {"", 50, 0, false},
        {R"("_maxSlope":65)", 60, 0, true},
        {R"("_maxSlope":65)", 70, 0, false},
        {R"("_maxSlope":30)", 25, 0, true},
        {R"("_maxSlope":30)", 35, 0, false},
        {R"("_maxClimb":0.1)", 5, 0, true},
        {R"("_maxClimb":0.1)", 15, 0, true},
        {R"("_maxClimb":0.1)", 40, 0, true},
        {R"("_maxClimb":0.3)", 0, 0.25f, true},
        {R"("_maxClimb":0.1)", 0, 0.3f, false},
        {"", 0, 0.35f, true},
        {"", 0, 0.5f, false},
    };
    for (const auto& [members, slope, step, goesUp] : cases) {
        surface.SetEnabled(false);
        // A row starts from these two values and the members it names then replace them, so
        // nothing carries over from the row before.
        ReadRecord(surface, R"({"_maxSlope":45,"_maxClimb":0.4})");
        ReadRecord(surface, "{" + members + "}");
        surface.SetEnabled(true);
        // Height of the slope 4 m along the ground: with 40 degrees and no step, 4 * 0.839 = 3.36
        // m.
        const float height = step + length * std::tan(slope * degreesToRadians);
        BoxCollider& ramp = MakeBox({8, 0, -8}, {3, 8, 20});
        ramp.SetBox({0, -4, 10}, {3, 8, 20}); // its upper edge lies at the object
        ramp.Owner().SetPosition({8, step, -8});
        ramp.Owner().SetRotation(Quaternion::Euler({-slope, 0, 0}));
        // The ramp came after the surface was switched on, so the query has to see it without
        // Build or a frame in between.
        const NavigationPath way = Navigation::FindPath({8, 0, -12}, {8, height, -8 + length});
        EXPECT_EQ(!way.isPartial, goesUp) << members << slope << " degrees, " << step << " metres";
        ramp.Owner().DestroyNow();
    }
}

TEST_F(NavigationTest, AnAgentIsMovedDirectlyAsFarAsTheMeshReachesAndMayLeaveItsObjectAlone)
{
    NavigationAgent& agent = MakeAgent({0, 1, -5});
    agent.baseOffset = 1;
    // Would lead to z = 5 behind the wall, but ends about 0.4 m before its face. The height stays
    // 1 because of baseOffset.
    agent.Move({2, 0, 10});
    EXPECT_LT(Distance(agent.Owner().GetPosition(), {2, 1, -0.9f}), 0.5f);

    const Vector3 left = agent.Owner().GetPosition();
    agent.movesObject = false;
    agent.SetDestination({2, 0, -8});
    // The agent walks his 7.1 m and ends his path while the object stays: about 3.5 m/s, the
    // default speed.
    EXPECT_NEAR(WalkAll({&agent}), 2, 0.2f);
    EXPECT_EQ(agent.Owner().GetPosition(), left);
}

TEST_F(NavigationTest, NearestPointsKeepTheAgentsRadiusFromWallsAndCountOnlyWithinTheDistance)
{
    // The point lies about 0.3 m from the mesh: near enough for a distance of 1, too far for 0.1.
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
    // Covers z from 4 to 12 down to the ground, so the nearest mesh is beside it; mesh left inside
    // would be just 1 m away.
    MakeBox({0, 3, 8}, {8, 6, 8});
    surface.Build();
    EXPECT_GT(Distance(*Navigation::NearestPoint({0, 1, 8}, 5), {0, 1, 8}), 4) << "there is no room inside";
}

TEST_F(NavigationTest, AnAgentWalksToItsDestinationAndTurnsToItsWay)
{
    NavigationAgent& agent = MakeAgent({0, 0, -5});
    SceneObject& room = MakeAgent({}).Owner(); // others walk round it, but it does not hinder him
    room.SetParent(&agent.Owner());
    room.SetLocalPosition({0, 0.6f, 0});
    agent.speed = 2;
    agent.stoppingDistance = 1;
    ASSERT_TRUE(agent.SetDestination({0, 0, 5}));
    const float length = agent.GetRemainingDistance();
    EXPECT_NEAR(length, 22, 0.7f);
    engine.RunFrame(0.1);
    EXPECT_NEAR(agent.GetVelocity().Length(), 2, 1e-3f);
    EXPECT_NEAR(agent.GetRemainingDistance(), length - 0.2f, 1e-3f);
    // (22 - 1) / 2 = 10.5 s, less the 0.1 s already walked; the tolerance covers that.
    EXPECT_NEAR(WalkAll({&agent}), (length - 1) / 2, 0.2f);
    engine.RunFrame(0.1);
    EXPECT_EQ(agent.GetVelocity(), Vector3::zero);
    EXPECT_NEAR(Distance(agent.Owner().GetPosition(), {0, 0, 5}), 1, 0.01f);
    EXPECT_LT(Angle(agent.Owner().Forward(), Vector3{0, 0, 5} - agent.Owner().GetPosition()), 1);

    for (const float distance : {0.1f, 0.2f, 0.3f, 0.4f, 0.5f, 0.6f, 0.7f, 0.8f, 0.9f}) {
        agent.stoppingDistance = distance;
        // The old destination is read before it is replaced, so the goal changes sides of the wall
        // each time.
        agent.SetDestination({10 * distance, 0, agent.GetDestination().z > 0 ? -5.0f : 5.0f});
        EXPECT_LT(WalkAll({&agent}), 20) << distance;
    }
}

TEST_F(NavigationTest, AnAgentStopsWhenResetOrSwitchedOffAndFindsItsWayAfterAPush)
{
    NavigationAgent& agent = MakeAgent({0, 0, -5});
    agent.SetDestination({5, 0, -5});
    agent.ResetPath();
    engine.RunFrame(0.1);
    EXPECT_EQ(agent.Owner().GetPosition().x, 0);

    agent.SetDestination({5, 0, -5});
    // Puts him beyond the wall, where the path planned from the old place no longer fits.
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
    // With a radius of about 0.4 m two agents touch at 0.8, so a slight overlap passes.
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

TEST_F(NavigationTest, WhoGetsUpBesideTheMeshDoesNotLeapOntoItToMakeRoom)
{
    MakeBox({0, 0.5f, 8}, {2, 1, 0.8f}); // a bench
    // Sits inside the bench's footprint, about 0.7 m from the mesh, which begins near z = 8.8.
    NavigationAgent& sitter = MakeAgent({0, 0, 8.1f});
    MakeAgent({0.2f, 0, 9.2f}); // stands before it
    sitter.SetDestination({0, 0, 12});
    float farthest = 0; // in one frame
    while (sitter.HasPath()) {
        const Vector3 before = sitter.Owner().GetPosition();
        engine.RunFrame(1 / 60.0);
        farthest = std::max(farthest, Distance(sitter.Owner().GetPosition(), before));
    }
    EXPECT_LT(farthest, 1.5f * sitter.speed / 60);
}

TEST_F(NavigationTest, TwoWhoRoundACornerTogetherNeitherGoToAndFroNorShake)
{
    NavigationAgent &first = MakeAgent({8, 0, -4}), &second = MakeAgent({10, 0, -5});
    first.SetDestination({10, 0, 4});
    second.SetDestination({8, 0, 4});
    struct Walk {
        Vector3 velocity, forward;
        float turn; ///< degrees to the right since the last frame
    };
    std::map<NavigationAgent*, Walk> last;
    int turnsBack = 0;
    float shaking = 0; // degrees
    while (first.HasPath() || second.HasPath()) {
        engine.RunFrame(1 / 60.0);
        for (NavigationAgent* agent : {&first, &second}) {
            Walk& before = last[agent];
            const Vector3 forward = agent->Owner().Forward();
            const float turn = Angle(before.forward, forward) * (Cross(before.forward, forward).y > 0 ? 1.0f : -1.0f);
            turnsBack += Dot(agent->GetVelocity(), before.velocity) < 0;
            // Counts a turn only as far as it undoes the last one: 5 degrees right, then 3 left,
            // add 3. A steady curve adds nothing.
            if (turn * before.turn < 0) shaking += std::min(std::abs(turn), std::abs(before.turn));
            before = {agent->GetVelocity(), forward, turn};
        }
    }
    EXPECT_LT(turnsBack, 4);
    EXPECT_LT(shaking, 20);
}

TEST_F(NavigationTest, TwoWhoMeetAtACornerDontPushEachOtherToAndFroForLong)
{
    NavigationAgent &first = MakeAgent({8, 0, -4}), &second = MakeAgent({8, 0, 4});
    first.speed = second.speed = 2;
    for (const float side : {0.0f, 0.3f, 0.6f, 0.9f}) {
        first.Warp({8, 0, -4});
        second.Warp({8 + side, 0, 4});
        first.SetDestination({8 + side, 0, 4});
        second.SetDestination({8, 0, -4});
        // Alone: 3.4 m to the first corner, 1.8 past the wall's end and 3.4 on, 8.6 m at 2 m/s.
        EXPECT_LT(WalkAll({&first, &second}), 7) << side << "; alone it takes 4.3 s";
    }
}

TEST_F(NavigationTest, OfTwoWhoSetOffTogetherOneFallsBackUntilTheyAreApart)
{
    NavigationAgent &first = MakeAgent({-8, 0, 6}), &second = MakeAgent({-8, 0, 6});
    for (NavigationAgent* agent : {&first, &second}) agent->SetDestination({8, 0, 6});
    for (int frame = 0; frame < 60; ++frame) engine.RunFrame(1 / 60.0);
    EXPECT_GT(Distance(first.Owner().GetPosition(), second.Owner().GetPosition()), 0.7f);
    // The 16 m are timed after a second has already passed, so falling back may cost less than one
    // second in all.
    EXPECT_LT(WalkAll({&first, &second}), 16 / first.speed) << "and then goes at his usual pace";
}

TEST_F(NavigationTest, WhoWalksBehindSomebodySlowerDoesSoEvenlyAndSoHeGoesOnAlone)
{
    constexpr float frame = 1 / 60.0f;
    NavigationAgent &first = MakeAgent({-7, 0, 6}), &second = MakeAgent({-8, 0, 6});
    for (NavigationAgent* agent : {&first, &second}) agent->SetDestination({8, 0, 6});
    float pace = second.speed, greatestChange = 0;
    const auto walk = [&](int frames) {
        for (int i = 0; i < frames; ++i) {
            // Pushed back before each frame, the first gets on at 60 percent of his speed.
            first.Owner().SetPosition(first.Owner().GetPosition() - Vector3{0.4f * first.speed * frame, 0, 0});
            engine.RunFrame(frame);
            greatestChange = std::max(greatestChange, std::abs(second.GetVelocity().Length() - pace));
            pace = second.GetVelocity().Length();
        }
    };
    walk(240);
    EXPECT_LT(pace, 0.7f * second.speed);
    first.SetEnabled(false);
    walk(30);
    EXPECT_NEAR(pace, second.speed, 0.01f);
    EXPECT_LT(greatestChange, 0.1f * second.speed);
}

TEST_F(NavigationTest, ARowOfStandingAgentsHoldsNobodyUpForGood)
{
    // Seven agents 0.8 m apart, from x = 9.5 to 14.3, close the gap shoulder to shoulder.
    for (float x = 9.5f; x < 15; x += 0.8f) MakeAgent({x, 0, 0}); // in the only gap of the wall
    NavigationAgent& agent = MakeAgent({12, 0, -5});
    agent.SetDestination({12, 0, 5});
    EXPECT_LT(WalkAll({&agent}), 12);
    EXPECT_LT(Distance(agent.Owner().GetPosition(), {12, 0, 5}), 0.01f);
}

}
