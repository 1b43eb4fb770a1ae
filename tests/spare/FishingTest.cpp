/*
 * Plays the fishing dial, where an arrow turns past arcs and a tap catches the arc it is in. The
 * first test counts catches over more than a full turn, and the second looks at the animations
 * that answer a tap. Both read the results from the scene objects, so they need frames to run
 * between the calls.
 */
#include "engine/animation/Animator.hpp"
#include "engine/canvas/Image.hpp"
#include "spare/BareFloor.hpp"
#include "spare/player/fishing/CatchCircle.hpp"
#include <gtest/gtest.h>

using Fishing = BareFloor;

TEST_F(Fishing, ATapWhileTheArrowIsInAnArcTakesTheWholeArc)
{
    // The marks of a zone lie 8.7 to each side at a height of 100, about 5 degrees each way. A
    // segment is thus 10 degrees wide, the same as the rotate step, and neighbouring segments meet
    // without a gap.
    auto& dial = Add<CatchCircle>(
        R"({ "id": "dial", "components": [ { "Animator": {} }, { "Image": {} }, { "CatchCircle": { "_arrow": "@arrow", "_zones": "@zones",
        "_arrowSprite": "@arrow", "_sliderSprite": "@dial", "_rotationSpeed": 90, "_maxZones": 9, "_zoneRangeMin": 2, "_zoneRangeMax": 3 } } ],
      "children": [ { "id": "arrow", "components": [ { "Image": {} } ] },
        { "id": "zones", "name": "Zones", "components": [ { "ZoneParent": { "_zoneTemplate": "@zone", "_rotateStep": 10, "_spawnStep": 30 } } ] },
        { "active": false, "children": [ { "id": "zone", "components": [ { "Element": {} }, { "Group": {} },
            { "CatchZone": { "min": "@min", "max": "@max", "_canvas": "@zone" } } ],
          "children": [ { "id": "min", "position": [-8.7, 100, 0] }, { "id": "max", "position": [8.7, 100, 0] } ] } ] } ] })");
    const auto& segments = dial.Owner().RequireChild("Zones").GetChildren();
    dial.SpawnZones();
    // Each arc is made of two segments here, so half the number of children is the number of arcs.
    const int arcs = int(segments.size()) / 2;
    EXPECT_TRUE(arcs == 4 || arcs == 5) << "ten places, and each arc takes its neighbours";
    EXPECT_FALSE(dial.CheckArrow());
    int catches = 0;
    // The comma makes the condition false whatever was caught, so the run lasts its full 5
    // seconds: 450 degrees at 90 a second. Asking in every frame gives one catch per arc only if
    // the first hit removes both segments.
    game.RunUntil([&] { return catches += dial.CheckArrow(), false; }, 5);
    EXPECT_EQ(catches, arcs);
    EXPECT_TRUE(segments.empty());

    dial.SpawnZones();
    game.RunUntil([&] { return dial.Require<Animator>().Call("CheckArrow"), false; }, 5);
    EXPECT_TRUE(segments.empty()) << "a button can call it, too";
}

TEST_F(Fishing, QuickTapsLeaveTheDialAsItWas)
{
    auto& dial = Add<CatchCircle>(
        R"({ "id": "dial", "components": [ { "Image": {} }, { "CatchCircle": { "_arrow": "@arrow", "_arrowSprite": "@arrow",
        "_sliderSprite": "@dial", "_successColor": "#00FF00", "_failColor": "#FF0000" } } ],
      "children": [ { "id": "arrow", "name": "Arrow", "components": [ { "Image": { "_color": "#0000FF" } } ] } ] })");
    const SceneObject& arrow = dial.Owner().RequireChild("Arrow");
    // Each tap starts while the last one may still be moving. If a tap took the present scale or
    // colour as the one to return to, the arrow would be left off its start values.
    for (int tap = 0; tap < 3; ++tap) {
        dial.SuccessTap();
        game.Run(0.1);
    }
    game.Run(0.5);
    EXPECT_EQ(arrow.GetLocalScale(), Vector3::one);
    EXPECT_EQ(arrow.Require<Image>().GetColor(), Color(0, 0, 1));
    dial.SuccessTap();
    game.Run(0.1);
    // Closing the dial in the middle of a tap must put the arrow back at once, as no frame runs
    // before the check.
    for (const bool isOpen : {false, true}) dial.Owner().SetActive(isOpen);
    EXPECT_EQ(arrow.GetLocalScale(), Vector3::one) << "the next time it opens";
    for (int tap = 0; tap < 3; ++tap) {
        dial.FailTap(0.3f);
        game.Run(0.1);
    }
    game.Run(0.5);
    EXPECT_EQ(dial.Owner().GetLocalScale(), Vector3::one);
}
