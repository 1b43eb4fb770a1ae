/*
 * Checks path finding, the arrow that shows a path and the components that move along one, in a
 * running game with an extra floor. A test puts the player, an agent or an obstacle somewhere,
 * lets the game run for a moment and then reads the path shown, the mesh or the place reached. The
 * run in between matters, since a new hole in the mesh or a new line takes some frames to appear;
 * the update service is the exception and is checked without a frame in between. Lead bundles
 * these steps for the arrow.
 */
#include "engine/animation/Animator.hpp"
#include "engine/animation/AnimatorGraph.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/render/Line.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "navigation/DisableCollidersIfPlayerInside.hpp"
#include "navigation/NavmeshRuntimeUpdateService.hpp"
#include "navigation/PointOnMeshChecker.hpp"
#include "player/arrow/NavMeshArrowActivator.hpp"
#include "player/arrow/NavmeshArrow.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "resources/sites/PlaceableItem.hpp"
#include "spare/navigation/MovementModule.hpp"
#include "spare/navigation/NavmeshNavigator.hpp"
#include "support/Game.hpp"
#include "world/World.hpp"
#include <gtest/gtest.h>

namespace {

/// The valley, and east of it a bare floor with a tower that only a ladder leads up.
struct WaysTest : testing::Test {
    // The tower's box covers x 97 to 103, y 0 to 4 and z 2 to 8. So yard and foot lie on the floor
    // south of it, head and top on its roof, and these points must change together with the
    // numbers in the JSON below.
    static constexpr Vector3 yard{100, 0, -8}, foot{100, 0, 1}, head{100, 4, 3}, top{100, 4, 6};
    Game game;
    // Members are initialised in the order of their declaration, so game has to stay above the
    // references, which look things up in the world that it starts.
    SceneObject& player = Scenes::RequireObject("Player");
    NavmeshArrow& arrow = *DiNodeExternal::Get<NavmeshArrow>();
    // The floor reaches 15 to each side of its middle, with its surface at y 0. The link and the
    // ladder join the same two points, foot and head.
    SceneObject& floor = game.Add(R"({ "layer": "Ground", "position": [100, 0, 0], "components": [
        { "BoxCollider": { "_size": [30, 1, 30], "_center": [0, -0.5, 0] } },
        { "BoxCollider": { "_size": [6, 4, 6], "_center": [0, 2, 5] } },
        { "NavigationLink": { "_start": [0, 0, 1], "_end": [0, 4, 3] } },
        { "Ladder": { "_bottomPoint": "@foot", "_topPoint": "@head" } } ],
      "children": [ { "id": "foot", "position": [0, 0, 1] }, { "id": "head", "position": [0, 4, 3] } ] })");

    // This refers to the line's own points, which change as the game runs; whoever wants to keep a
    // path copies it, as Lead does.
    const std::vector<Vector3>& Shown() { return arrow.Require<Line>().GetPoints(); }
    /// What the arrow shows a moment later, on the ground.
    NavigationPath Lead(Vector3 from, Vector3 to)
    {
        player.SetPosition(from);
        arrow.SetEnabled(true);
        arrow.SetTarget(to);
        game.Run(0.3);
        NavigationPath way{Shown()};
        // The line is drawn 0.4 above the ground, so a corner shown at 4.4 on the roof becomes 4
        // and can be compared with points of the mesh.
        for (Vector3& corner : way.corners) corner.y -= 0.4f;
        return way;
    }
};

TEST_F(WaysTest, TheArrowLeadsANewPlayerToTheFireRingAndGoesWhenHeIsThere)
{
    ASSERT_TRUE(game.RunUntil([&] { return !Shown().empty(); }, 3));
    EXPECT_TRUE(arrow.ActiveByQuest());
    // The line's last point is its goal. Taking off the 0.4 puts him on the ground, 1.5 short of
    // it, which has to count as having arrived.
    player.SetPosition(Shown().back() - Vector3{0, 0.4f, 1.5f});
    EXPECT_TRUE(game.RunUntil([&] { return !arrow.ActiveByQuest(); }, 2));
    EXPECT_TRUE(Shown().empty());
}

TEST_F(WaysTest, TheArrowLeadsRoundATreeAndThroughItsPlaceOnceItIsFelled)
{
    game.Run(1);
    auto& tree = game.Add(R"({ "template": "Tree", "position": [105, 0, -8] })").Require<ExtractableResource>();
    const Vector3 behind{110, 0, -8};
    const NavigationPath around = Lead(yard, behind);
    // Two corners are a straight line from start to goal, so a third one means that the path
    // bends.
    ASSERT_GT(around.corners.size(), 2u);
    // The straight way runs along z = -8, and corner 0 is the start. The first bend must therefore
    // lie clearly to one side of that line.
    EXPECT_GT(std::abs(around.corners[1].z + 8), 0.3f);
    tree.ExtractFully();
    EXPECT_EQ(Lead(yard, behind).corners.size(), 2u);
    // The felled state brings the obstacle back. The player is in the yard, 5 away from the tree,
    // so he does not hold this up.
    tree.CompleteFelledState();
    game.Run(0.5); // until it is sure that nobody stands in it
    EXPECT_GT(Lead(yard, behind).corners.size(), 2u);
}

TEST_F(WaysTest, ANodesObstacleIsInTheWayOfAgentsButNotOfThePlayer)
{
    // The obstacle covers x 96 to 104, so the point at 103 is inside it and at least 1 away from
    // its nearest edge.
    auto& crop =
        game.Add(
                R"({ "template": "Tree", "position": [100, 0, -8], "set": { "ExtractableResource": { "_navmeshObstacle": "@room", "_isCantBreak": true } },
        "children": [ { "id": "room", "layer": "Navigation", "components": [ { "BoxCollider": { "_size": [8, 4, 8] } } ] } ] })")
            .Require<ExtractableResource>();
    const Vector3 beside{103, 0, -8};
    player.SetPosition(beside);
    game.Run(0.3);
    // A solid box would have pushed him out by now.
    EXPECT_LT(Distance(player.GetPosition(), beside), 0.05f);
    // The search radius of 0.5 is smaller than the way to the edge, so an empty result shows that
    // the mesh has a hole here.
    EXPECT_FALSE(Navigation::NearestPoint(beside, 0.5f));
    crop.SetCantBreak(false);
    crop.ExtractFully();
    game.Run(0.3);
    EXPECT_TRUE(Navigation::NearestPoint(beside, 0.5f));
}

TEST_F(WaysTest, WhatALadderBringsForTheMeshAloneStaysAndTheRestGoes)
{
    // Both children are boxes of the same size in the ladder's list and differ in their layer. The
    // railing, on the Navigation layer, has to cut the mesh at x 105; the sketch at x 110 must
    // leave no hole.
    game.Add(
        R"({ "position": [105, 0, -8], "components": [ { "Ladder": { "_navmeshObjects": ["@railing", "@sketch"] } } ],
        "children": [ { "id": "railing", "layer": "Navigation", "components": [ { "BoxCollider": { "_size": [2, 4, 2] } } ] },
            { "id": "sketch", "position": [5, 0, 0], "components": [ { "BoxCollider": { "_size": [2, 4, 2] } } ] } ] })");
    game.Run(0.3);
    EXPECT_FALSE(Navigation::NearestPoint({105, 0, -8}, 0.5f));
    EXPECT_TRUE(Navigation::NearestPoint({110, 0, -8}, 0.5f));
}

TEST_F(WaysTest, TheArrowLeadsToTheLadderWhereOnlyThatGoesOn)
{
    game.Run(1);
    // No floor leads up to the roof, so the line ends where the ladder begins and not at the goal:
    // at foot on the way up, at head on the way down.
    EXPECT_LT(Distance(Lead(yard, top).corners.back(), foot), 0.01f);
    EXPECT_LT(Distance(Lead(top, yard).corners.back(), head), 0.01f);
}

TEST_F(WaysTest, TheArrowLeadsRoundTheTowerOnItsNearerSide)
{
    game.Run(1);
    // The straight line of about 14.6 would cut through the tower. Past its north side the way is
    // a little over 15, past its south side more than 19, so the limit of 16 tells the two apart.
    EXPECT_LT(Lead({90, 0, 4}, {104, 0, 8}).Length(), 16);
}

TEST_F(WaysTest, AnActivatorLeadsTheArrowToThePointThatAMoverHasFetched)
{
    game.Run(1);
    player.SetPosition(yard);
    // The point starts at (110, 0, -4) and Stop is at (108, 0, -8). The box covers x 103 to 105,
    // right on the line from the yard to Stop.
    SceneObject& guide = game.Add(R"({ "position": [110, 0, -8], "components": [ { "NavMeshArrowActivator": {} } ],
        "children": [ { "id": "point", "position": [0, 0, 4] },
            { "name": "Stop", "position": [-2, 0, 0], "components": [ { "Mover": { "smh": "@point" } } ] },
            { "position": [-6, 0, 0], "components": [ { "BoxCollider": { "_size": [2, 4, 2] } }, { "NavMeshCollider": {} } ] } ] })");
    auto& activator = guide.Require<NavMeshArrowActivator>();
    // Stop has no children in the JSON. That its first child can be passed on here shows that the
    // mover has already taken the point over.
    activator.SetActivate(true, &*guide.RequireChild("Stop").GetChildren().at(0));
    game.Run(0.5);
    ASSERT_EQ(Shown().size(), 2u) << "the box is switched off in play";
    EXPECT_LT(Distance(Shown().back(), {108, 0.4f, -8}), 0.05f);

    activator.SetActivate(false, nullptr);
    arrow.SetEnabled(true);
    game.Run(0.5);
    EXPECT_TRUE(Shown().empty()) << "it has forgotten its target";
}

TEST(Ways, LeadOverTheCanalOnceTheFootbridgeStands)
{
    Game game;
    const Vector3 south{3, 0, -16}, north{3, 0, -6};
    // Trees and rocks could lengthen the way, and the limit on the length below is meant for the
    // crossing alone.
    for (const auto& node : World::GetActualWorld()->All<ExtractableResource>()) node->SetCollidersEnabled(false);
    game.Run(0.3);
    // A partial path goes as near as it can and stops short of the goal, here at the canal.
    EXPECT_TRUE(Navigation::FindPath(south, north).isPartial);
    for (const auto& item : World::GetActualWorld()->All<PlaceableItem>())
        if (item->Owner().name == "Footbridge") item->PlaceItem();
    game.Run(5);
    const NavigationPath over = Navigation::FindPath(south, north);
    EXPECT_FALSE(over.isPartial);
    // The points are 10 apart, so less than 13 leaves room for a small bend to the bridge but not
    // for a long way round.
    EXPECT_LT(over.Length(), 13);

    auto& arrow = *DiNodeExternal::Get<NavmeshArrow>();
    Scenes::RequireObject("Player").SetPosition(south);
    arrow.SetEnabled(true);
    arrow.SetTarget(north);
    game.Run(0.1);
    const NavigationPath shown{arrow.Require<Line>().GetPoints()};
    // The line's height above the ground is the same everywhere and does not change its length, so
    // no correction is needed.
    EXPECT_NEAR(shown.Length(), over.Length(), 0.5f);
}

TEST_F(WaysTest, EachKindOfLinkMoverBringsItsAgentUpTheTowerAndDownAgain)
{
    // The animators get a pointer to this graph, so it is declared outside the loop and outlives
    // each walker.
    AnimatorGraph graph;
    graph.layers.emplace_back();
    for (const char* name : {"Movement", "ladder_start_up", "ladder_end_up", "ladder_start_down", "ladder_end_down"})
        graph.layers[0].states.emplace_back().name = name;
    graph.Prepare();
    // For each method: the states entered, each followed by a space, the seconds spent on the link
    // up and down together, and the greatest height. The roof is at 4, so Parabola's arc rises
    // half a unit above it.
    const struct {
        std::string method, states;
        float seconds, highest;
    } cases[] = {{"Teleport", "ladder_start_up Movement ladder_start_down Movement ", 6.2f, 4},
                 {"NormalSpeed", "ladder_start_up ladder_end_up ladder_start_down ladder_end_down ", 11.2f, 4},
                 {"Parabola", "", 1, 4.5f}};
    for (const auto& [method, states, seconds, highest] : cases) {
        SceneObject& walker = game.Add(R"({ "position": [100, 0, -8], "components": [
            { "DiNode": { "_references": [ { "dependency": "@figure:Animator" } ] } }, { "NavigationAgent": { "speed": 3 } },
            { "NavMeshAgentCustomRotation": {} }, { "AgentLinkMover": { "method": ")" +
                                       method + R"(" } } ],
          "children": [ { "id": "figure", "components": [ { "Animator": {} } ] } ] })");
        auto& agent = walker.Require<NavigationAgent>();
        auto& animator = walker.RequireInChildren<Animator>();
        animator.SetGraph(&graph);
        // The walk starts in Movement, so that is not noted. Exchange stores the new name and
        // returns the old one, which adds one entry for each change: Movement, ladder_start_up,
        // Movement gives "ladder_start_up Movement ".
        std::string played, last = "Movement";
        float onLinks = 0, height = 0;
        for (const Vector3 goal : {top, yard}) {
            ASSERT_TRUE(agent.SetDestination(goal));
            game.RunUntil([&] {
                if (const std::string now(animator.GetCurrentState().name); std::exchange(last, now) != now)
                    played += now + " ";
                // Each frame on a link adds its own length, so the sum is in seconds of game time.
                onLinks += agent.GetLink() ? float(Game::frame) : 0;
                const Vector3 place = walker.GetPosition();
                height = std::max(height, place.y);
                // The tower's wall stands at z 2. Between floor and roof height the walker has to
                // stay in front of it, and may go further north only once he is up.
                EXPECT_FALSE(place.y > 0.1f && place.y < 3.9f && place.z > 2) << method << " leads through the wall";
                return !agent.HasPath();
            });
            // The figure is measured and not the walker, so an offset that a mover left on the
            // child would show as well.
            EXPECT_LT(Distance(animator.Owner().GetPosition(), goal), 0.01f) << method;
        }
        EXPECT_EQ(played, states);
        EXPECT_NEAR(onLinks, seconds, 0.25f) << method;
        EXPECT_NEAR(height, highest, 0.02f) << method;
        EXPECT_TRUE(agent.turnsToMovement);
        walker.DestroyNow();
    }
}

TEST_F(WaysTest, WhatAppearsAroundThePlayerIsSolidOnlyOnceHeHasLeft)
{
    player.SetPosition(yard);
    SceneObject& wall = game.Add(R"({ "position": [100, 1, -8], "components": [
        { "BoxCollider": { "_size": [2, 2, 2] } }, { "DisableCollidersIfPlayerInside": {} } ] })");
    // The box is 2 wide around the yard, so the player stands in its middle when the check begins.
    wall.Require<DisableCollidersIfPlayerInside>().StartCheck();
    game.Run(2);
    // A second start while he is still inside must not make the wall solid.
    wall.Require<DisableCollidersIfPlayerInside>().StartCheck();
    EXPECT_LT(Distance(player.GetPosition(), yard), 0.05f);
    EXPECT_TRUE(wall.Require<Collider>().IsTrigger());
    player.SetPosition(foot);
    game.Run(0.4);
    EXPECT_FALSE(wall.Require<Collider>().IsTrigger());
    // The wall's top is at y 2, so this point is 0.2 above it and within the tolerance of 0.3; the
    // next one, at 0.4, is not.
    EXPECT_TRUE(PointOnMeshChecker::IsPointOnMesh({100, 2.2f, -8}, wall.Require<Collider>(), 0.3f));
    EXPECT_FALSE(PointOnMeshChecker::IsPointOnMesh({100, 2.4f, -8}, wall.Require<Collider>(), 0.3f));
}

TEST_F(WaysTest, AnUpdateServiceBuildsItsOwnSurfaceAtOnceAndTakesOnlyThatAlong)
{
    // An agent type of its own keeps this surface apart from the valley's mesh in the queries
    // below.
    constexpr NavigationFilter own{.agentType = 1};
    for (const bool isCached : {false, true}) {
        SceneObject& level = game.Add(R"({ "position": [-100, 0, 0], "components": [
            { "NavigationSurface": { "_collects": "Children", "_agentType": 1 } },
            { "NavmeshRuntimeUpdateService": { "_cacheSources": )" +
                                      std::string(isCached ? "true" : "false") + R"( } },
            { "BoxCollider": { "_size": [10, 1, 10], "_center": [0, -0.5, 0] } } ],
          "children": [ { "name": "Rock", "active": false, "components": [ { "BoxCollider": { "_size": [2, 6, 2] } } ] } ] })");
        auto& service = level.Require<NavmeshRuntimeUpdateService>();
        service.UpdateNavmesh(false);
        // The test floor is in the world too, but it is no child of the level and must not be
        // collected.
        EXPECT_FALSE(Navigation::NearestPoint(yard, 5, own));
        level.RequireChild("Rock").SetActive(true);
        service.UpdateNavmesh(false);
        // With the cache the second build uses the sources of the first, when the rock was still
        // off, so the middle stays walkable. Without it the rock is found and cuts a hole that
        // reaches 1 to each side.
        EXPECT_EQ(Navigation::NearestPoint({-100, 0, 0}, 0.5f, own).has_value(), isCached);
        service.DestroyNow();
        // The rock ends at x -101, so at -103 it cannot be the reason for an empty result: the
        // surface has gone with its service.
        EXPECT_FALSE(Navigation::NearestPoint({-103, 0, 0}, 5, own));
        EXPECT_TRUE(Navigation::NearestPoint(yard, 1));
        level.DestroyNow();
    }
}

TEST_F(WaysTest, ANavigatorSteersAnActorWithoutAnAgentWhoIsKeptOnTheMesh)
{
    // Each component finds the actor through the id "actor". He has a body and a capsule but no
    // NavigationAgent, and his rotation is frozen so that a collision cannot tip him over.
    SceneObject& actor = game.Add(R"({ "id": "actor", "position": [100, 0, -2], "components": [
        { "Body": { "frozen": { "rotation": true } } }, { "CapsuleCollider": { "_radius": 0.2, "_center": [0, 0.5, 0], "_height": 1, "_material": "Smooth" } },
        { "MovementModule": { "rg": "@actor", "checkGroundPivot": "@actor", "canMove": true, "canRotate": true, "groundLayer": ["Ground"] } },
        { "NavmeshNavigator": { "_moveable": "@actor", "repathDelay": 1 } },
        { "KeepOnNavmeshModule": { "_moveable": "@actor", "keepOnNavmesh": "onlyWhenMoving" } }, { "Animator": {} } ] })");
    auto& navigator = actor.Require<NavmeshNavigator>();
    auto& module = actor.Require<MovementModule>();
    auto& clips = actor.Require<Animator>();
    const Vector3 behind{100, 0, 12};
    // Calls by name go through the Animator. This one comes before there is a destination and must
    // leave the distance at minus infinity.
    clips.Call("RecalculateCurrentPath");
    EXPECT_EQ(navigator.GetCurrentPathDistance(), -INFINITY) << "nobody has sent him yet";
    EXPECT_FALSE(navigator.IsDestinationReachable(top));
    // The floor ends at z 15, which is 5 away from this goal and more than the 2 allowed.
    EXPECT_FALSE(navigator.SetDestination({100, 0, 20}, 2));
    ASSERT_TRUE(navigator.SetDestination(behind, 1));
    // The straight way is 14, but the tower is in it. Round its corners it is 5 + 6 + 5 = 16, and
    // a little more for keeping clear of the wall.
    EXPECT_NEAR(navigator.GetCurrentPathDistance(), 16.5f, 1);
    EXPECT_TRUE(game.RunUntil([&] { return navigator.destinationReached(); }, 8));
    EXPECT_LT(Distance(actor.GetPosition(), behind), 0.6f);
    EXPECT_TRUE(navigator.SetDestination(behind, 1));
    // He is there already, so the destination is accepted without starting a path.
    EXPECT_FALSE(navigator.pathIsRunning());

    SceneObject& post = SceneObject::Create("post");
    post.SetPosition(behind);
    for (const float pushed : {102, 98}) {
        module.SetPosition({pushed, 0, 12});
        clips.Call("WalkTo", Ref<Object>(&post));
        EXPECT_TRUE(game.RunUntil([&] { return navigator.destinationReached(); }, 2));
        EXPECT_LT(Distance(actor.GetPosition(), behind), 0.6f) << "he goes back to his post";
    }

    // The floor ends at x 115, so he is put 3 beyond it. While he stands still he is left there;
    // once his state is "running" he must be brought back onto the mesh.
    module.SetPosition({118, 0, 0});
    game.RunFrame();
    EXPECT_GT(actor.GetPosition().x, 117);
    clips.Call("SetMovementState", std::string("running"));
    game.Run(0.1);
    EXPECT_LT(actor.GetPosition().x, 115);
}

}
