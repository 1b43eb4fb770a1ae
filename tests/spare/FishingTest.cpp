#include "spare/BareFloor.hpp"
#include "spare/player/fishing/CatchCircle.hpp"
#include <gtest/gtest.h>

using Fishing = BareFloor;

TEST_F(Fishing, ATapWhileTheArrowIsInAnArcTakesTheWholeArc)
{
    auto& dial = Add<CatchCircle>(
        R"({ "id": "dial", "components": [ { "Image": {} }, { "CatchCircle": { "_arrow": "@arrow", "_zones": "@zones",
        "_arrowSprite": "@arrow", "_sliderSprite": "@dial", "_rotationSpeed": 90, "_maxZones": 9, "_zoneRangeMin": 2, "_zoneRangeMax": 3 } } ],
      "children": [ { "id": "arrow", "components": [ { "Image": {} } ] },
        { "id": "zones", "name": "Zones", "components": [ { "ZoneParent": { "_zoneTemplate": "@zone", "_rotateStep": 10, "_spawnStep": 30 } } ] },
        { "active": false, "children": [ { "id": "zone", "components": [ { "Element": {} }, { "Group": {} },
            { "CatchZone": { "min": "@min", "max": "@max", "_canvas": "@zone" } } ],
          "children": [ { "id": "min", "position": [-8.7, 100, 0] }, { "id": "max", "position": [8.7, 100, 0] } ] } ] } ] })");
    const auto& segments = dial.Owner().RequireChild("Zones").GetChildren();
    dial.SpawnZones();
    const int arcs = int(segments.size()) / 2;
    EXPECT_TRUE(arcs == 4 || arcs == 5) << "ten places, and each arc takes its neighbours";
    EXPECT_FALSE(dial.CheckArrow());
    int catches = 0;
    game.RunUntil([&] { return catches += dial.CheckArrow(), false; }, 5);
    EXPECT_EQ(catches, arcs);
    EXPECT_TRUE(segments.empty());
}
