/*
 * Checks canvas parts that work out their layout from their content: grids, scroll lists, a
 * progress bar of leagues and a culling mask. Most tests read a small tree from JSON, change its
 * children or its level and let frames pass before they measure. The last one uses a whole game
 * instead and counts the quads that the canvas draws.
 */
#include "engine/canvas/layout/GridLayout.hpp"
#include "spare/OverTheValley.hpp"
#include "spare/ui/widgets/StagesProgressBar.hpp"
#include "support/CanvasTest.hpp"
#include "ui/UIManager.hpp"
#include <gtest/gtest.h>

using Layouts = CanvasTest;

TEST_F(Layouts, LayoutsFollowTheirContent)
{
    SceneObject& grid =
        Read(root, R"({ "components": [ { "Element": {} }, { "GridLayout": {} }, { "GridGroupCountUpdate": {
        "_baseSettings": { "constraint": "Columns", "constraintCount": 5 },
        "_countPresets": [ { "countItems": 2, "constraintSettings": { "paddingTop": 7, "constraint": "Rows", "constraintCount": 1 } } ] } } ] })");
    const GridLayout& layout = grid.Require<GridLayout>();
    Frames(1);
    EXPECT_EQ(layout.GetConstraintCount(), 5);
    // An empty grid keeps the base settings with 5 columns. Two tiles reach the preset for 2
    // items, which replaces the constraint and the padding together.
    for (int i = 0; i < 2; ++i) SceneObject::Create("Tile", &grid).AddComponent<Element>();
    Frames(1);
    EXPECT_EQ(layout.GetConstraint(), GridLayout::Constraint::Rows);
    EXPECT_EQ(layout.GetPadding().top, 7);

    SceneObject& list = Read(
        root,
        R"({ "id": "list", "components": [ { "Element": { "_size": [200, 300] } }, { "ScrollView": { "_content": "@slots" } },
        { "ScrollRectSizeUpdate": { "_scrollContent": "@slots", "_scrollRect": "@list:ScrollView" } } ],
        "children": [ { "id": "slots", "name": "Slots", "components": [ { "Element": {} } ] } ] })");
    SceneObject& slots = list.RequireChild("Slots");
    const auto getHeight = [&] { return slots.Require<Element>().GetSize().y; };
    // Without slots the content is 340.3 high, already more than the 300 of the view.
    EXPECT_FLOAT_EQ(getHeight(), 340.3f);
    for (int i = 0; i < 6; ++i) SceneObject::Create("Slot", &slots).AddComponent<Element>();
    // One of six slots is switched off and takes no room, so 500 is 100 for each of the other
    // five.
    slots.GetChildren()[0]->SetActive(false);
    Frames(1);
    EXPECT_EQ(getHeight(), 500);

    SceneObject& pair = Read(
        root,
        R"({ "id": "a", "components": [ { "Element": { "_size": [10, 10] } }, { "SyncRectHeight": { "_originalRect": "@a", "_targetRect": "@b", "_offset": 5 } } ],
        "children": [ { "id": "b", "components": [ { "Element": { "_size": [10, 40.4] } } ] } ] })");
    // The other rect's 40.4 and the offset of 5 make 45.4, and the height is set to the whole
    // number 45.
    EXPECT_EQ(pair.Require<Element>().GetSize().y, 45);
}

TEST_F(Layouts, LeaguesGoOnForever)
{
    SceneObject& object = Read(
        root,
        R"({ "components": [ { "Element": {} }, { "StagesProgressBar": { "stagesInLeague": [3, 5], "stageSkins": [null, null] } } ] })");
    auto& bar = object.Require<StagesProgressBar>();
    // The second call must give the same answer, so neither the loops nor the list of numbers may
    // add up from call to call.
    for (int i = 0; i < 2; ++i) {
        bar.CalculateLeagues(9);
        EXPECT_EQ(bar.level, 2);
        EXPECT_EQ(bar.league, 0);
        EXPECT_EQ(bar.loops, 1);
        // Leagues of 3 and 5 use up levels 1 to 8, so the next one begins at 9. It has the index 0
        // again but is five levels long, not three.
        EXPECT_EQ(bar.LevelNumbersInCurrentLeague, (std::vector{9, 10, 11, 12, 13}));
    }
    // Level 3 is the last of the first league, and level 4 is the first of the second.
    EXPECT_EQ(bar.GetLevelInLeague(3), 3);
    EXPECT_EQ(bar.GetLevelInLeague(4), 1);
}

TEST_F(Layouts, WhatHePassesInOneLeagueLightsNothingUpInTheNext)
{
    std::string points, fills;
    for (const std::string id : {"a", "b", "c"}) {
        points += R"({ "components": [ { "Element": {} } ], "children": [ { "id": ")" + id +
                  R"(", "components": [ { "Image": {} } ] } ] },)";
        fills += (fills.empty() ? "\"@" : ", \"@") + id + '"';
    }
    SceneObject& object = Read(
        root,
        R"({ "components": [ { "Element": {} }, { "StagesProgressBar": { "stagesInLeague": [2, 3], "stageSkins": [null, null],
        "levelText": "@text", "currentSkin": "@skin", "nextSkin": "@skin", "levelsPointsFill": [)" +
            fills + R"(] } } ], "children": [)" + points + R"(
        { "id": "text", "components": [ { "Text": {} } ] }, { "id": "skin", "components": [ { "Image": {} } ] } ] })");
    auto& bar = object.Require<StagesProgressBar>();
    // The three points are the first children and the text and the skin come after them, so only
    // indices 0 to 2 are read. A fill counts as lit as soon as it has any alpha.
    const auto lit = [&] {
        std::string seen;
        for (int i = 0; i < 3; ++i)
            seen += object.GetChildren()[i]->GetChildren()[0]->Require<Image>().GetAlpha() > 0 ? "1" : "0";
        return seen;
    };
    bar.InitializeUI(1, "2");
    bar.ProgressTo();
    // Ten frames are meant to leave the fill under way when the next league is set up. Had the old
    // animation gone on, it would light a point in the 100 frames that follow.
    Frames(10);
    bar.InitializeUI(2, "3");
    Frames(100);
    EXPECT_EQ(lit(), "000");
    bar.ProgressTo();
    Frames(100);
    EXPECT_EQ(lit(), "110");
}

using CullingList = OverTheValley;

TEST_F(CullingList, AMaskLeavesOutWhatIsOutsideOnlyWhenItCulls)
{
    std::vector<std::size_t> added;
    Canvas& canvas = *UIManager::GetInstance()->mainCanvas;
    for (const std::string culls : {"true", "false"}) {
        // What was drawn before is subtracted, so that only the quads of this list count.
        const std::size_t before = canvas.GetDrawList().GetQuads().size();
        SceneObject& list =
            Put(game.Add(R"({ "template": "Culling List", "set": { "View:RectMask2DCulling": { "_useCulling": )" +
                         culls + " } } }"));
        for (int i = 0; i < 10; ++i)
            game.Add(R"({ "components": [ { "Image": { "_color": "#7CC9BC", "_size": [0, 90] } } ] })")
                .SetParent(list.FindChild("View/Rows"), SceneObject::Keep::LocalPose);
        // Lays out directly instead of running a frame, so nothing else in the game moves on
        // between the two counts.
        game.engine->onLayout();
        added.push_back(canvas.GetDrawList().GetQuads().size() - before);
        // The list has to be gone at once, or it would still be there when the next round counts.
        list.DestroyNow();
    }
    // Ten rows were added each time, and seven of them lie outside the mask.
    EXPECT_EQ(added[1] - added[0], 7u);
}
