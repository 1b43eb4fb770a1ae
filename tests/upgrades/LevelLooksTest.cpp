/*
 * Raises upgradable items level by level and compares the active children, their order and their
 * sizes with what the levels in the scene text ask for. The usual course is to add an object from
 * JSON, call UpLevel, run the game long enough for the change of looks to end, and only then read
 * the children; reading earlier meets looks that are still coming or going. Buildings that stand
 * from the start, decorations, the recoloured ground and a condition window are covered as well,
 * the last two without any levels of an item.
 */
#include "buildings/construction/Building.hpp"
#include "engine/render/ground/Ground.hpp"
#include "upgrades/Builder.hpp"
#include "upgrades/conditions/UIConditionModule.hpp"
#include "upgrades/looks/RecolorRadialTexture.hpp"
#include "upgrades/looks/UpgradableItem.hpp"

class LevelLooks : public Builder {
protected:
    // Inactive children are left out and a space follows each name, so the expected strings end in
    // a space and are sensitive to the order of children.
    static std::string ChildrenOf(const SceneObject& object)
    {
        std::string names;
        for (const auto& child : object.GetChildren())
            if (child->IsActive()) names += child->name + " ";
        return names;
    }
};

TEST_F(LevelLooks, LevelsAddToEachOtherOrReplaceTheOneBefore)
{
    SceneObject& house = game.Add(
        R"({ "id": "house", "components": [ { "UpgradableItem": { "_parentGraphic": "@house", "_upgradeLevels": [
        { "levelTemplate": "Fence" }, { "levelTemplate": "Column" }, { "levelTemplate": "Jars", "isReplaceGraphic": true } ] } } ] })");
    UpgradableItem& item = house.Require<UpgradableItem>();
    item.UpLevel(true);
    item.UpLevel(true);
    item.UpLevel(false);
    // Read before a frame has run: the new look is already a child of the house, but still has the
    // scale of a default vector. It gets its full size only during the run that follows.
    EXPECT_EQ(house.RequireChild("Jars(Clone)").GetLocalScale(), Vector3()) << "it waits for the old one to go";
    game.Run(0.5);
    // Replacing concerns only the level just before. Column, from the second level, is gone, while
    // Fence from the first stays.
    EXPECT_EQ(ChildrenOf(house), "Fence(Clone) Jars(Clone) ");
    EXPECT_EQ(house.RequireChild("Jars(Clone)").GetLocalScale(), Vector3::one);

    item.UpLevel(false);
    item.UpLevel(false);
    // Level counts from zero, so the third of three entries is 2. Two more calls go past the end;
    // they leave the level alone and the message is in the log once, not once per call.
    EXPECT_EQ(item.Level(), 2);
    EXPECT_EQ(game.CountLogged("Max Level 2"), 1);
}

TEST_F(LevelLooks, WhatStandsFromTheBeginningHasTheLookOfItsLastLevelAtEachStart)
{
    // Both passes add a mill with the same saveKey and Restart lies between them, so the second
    // start can meet what the first one saved. The look must be there either way.
    for (const char* const start : {"first", "second"}) {
        // Four of the five levels are empty, so Column can come from the last one only. Finding it
        // shows that a mill built on start takes the look of its top level.
        SceneObject& mill = game.Add(R"({ "saveKey": "mill", "template": "Building", "position": [0, 0, -30],
            "components": [ { "TemplateSaveKeysContainer": {} } ], "set": {
                "Building": { "_recipe": "Pickaxe Bench", "_buildOnStart": true }, "Panel:UpgradePanel": { "_UPType": "Greenhouse" },
                "UpgradableItem": { "_upgradeLevels": [ {}, {}, {}, {}, { "levelTemplate": "Column" } ] } } })");
        mill.Require<Building>().SetInfo(&Bag());
        game.Run(0.5);
        EXPECT_TRUE(mill.RequireChild("Looks").FindChild("Column(Clone)")) << start;
        game.Restart();
    }
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(LevelLooks, ALevelMayShowWhatStandsInTheSceneByItsName)
{
    // No level here asks to replace anything, so the setting must make no difference: both passes
    // expect the same string.
    for (const std::string destroysOldLooks : {"true", "false"}) {
        SceneObject& house = game.Add(R"({ "id": "house", "components": [ { "UpgradableItem": {
            "_parentGraphic": "@house", "_isDestroyOldLevels": )" +
                                      destroysOldLooks + R"(,
            "_upgradeLevels": [ {}, { "graphicsFindByName": "Chimney" }, { "graphicsFindByName": "Vane" } ] } } ],
            "children": [ { "name": "Chimney" }, { "name": "Site" }, { "name": "Vane", "active": false } ] })");
        game.Run(0.1);
        // Nothing is listed before the first level: Chimney and Site are active in the scene text,
        // yet hidden by now. The string grows from "" to "| ", then "| | Chimney ", then "| |
        // Chimney | Chimney Vane ". Site is named by no level and never shows up.
        std::string seen = ChildrenOf(house);
        for (int level = 1; level <= 3; ++level) {
            house.Require<UpgradableItem>().UpLevel(false);
            game.Run(0.5);
            seen += "| " + ChildrenOf(house);
        }
        EXPECT_EQ(seen, "| | Chimney | Chimney Vane ") << destroysOldLooks;
    }
}

TEST_F(LevelLooks, TheOneBeforeLeavesUnlessTheNewLevelShowsItToo)
{
    // UpLevel gets each value of its flag in turn, and the looks that remain must be the same.
    for (const bool isRestored : {false, true}) {
        // Vane stands in both the third and the fourth level. The fourth replaces the third, but
        // must not take away an object that it shows itself, so Vane stays and Jars joins it.
        SceneObject& house = game.Add(
            R"({ "id": "house", "components": [ { "UpgradableItem": { "_parentGraphic": "@house", "_upgradeLevels": [
            { "levelTemplate": "Fence" }, { "levelTemplate": "Column", "isReplaceGraphic": true },
            { "graphicsFindByName": "Vane", "isReplaceGraphic": true },
            { "graphicsFindByName": "Vane", "levelTemplate": "Jars", "isReplaceGraphic": true } ] } } ],
            "children": [ { "name": "Vane" } ] })");
        std::string seen;
        for (int level = 1; level <= 4; ++level) {
            house.Require<UpgradableItem>().UpLevel(isRestored);
            game.Run(0.5);
            seen += "| " + ChildrenOf(house);
        }
        EXPECT_EQ(seen, "| Fence(Clone) | Column(Clone) | Vane | Vane Jars(Clone) ") << isRestored;
    }
}

TEST_F(LevelLooks, ALookThatComesBackAtALaterLevelHasItsSizeAgain)
{
    // Only the first level varies its typeShow; the third always brings Summer back with "Childs".
    // What the first way of showing did to the sizes must not be left over.
    for (const std::string typeShow : {"Parent", "Childs"}) {
        SceneObject& garden = game.Add(R"({ "id": "garden", "scale": [2, 2, 2], "components": [ { "UpgradableItem": {
            "_isDestroyOldLevels": false, "_isBounceOnUpgrade": true, "_upgradeLevels": [
            { "levelTemplate": "@garden/Summer", "typeShow": ")" +
                                       typeShow + R"(" },
            { "levelTemplate": "@garden/Winter", "isReplaceGraphic": true },
            { "levelTemplate": "@garden/Summer", "isReplaceGraphic": true, "typeShow": "Childs" } ] } } ],
            "children": [ { "name": "Summer", "children": [ { "name": "Tree", "scale": [2, 2, 2] } ] },
                          { "name": "Winter", "scale": [3, 3, 3] } ] })");
        for (int level = 1; level <= 3; ++level) {
            garden.Require<UpgradableItem>().UpLevel(false);
            // A full second, since the bounce is switched on here and the size is checked after
            // the last level.
            game.Run(1);
        }
        EXPECT_EQ(ChildrenOf(garden), "Summer ");
        // The scales multiply down the tree: garden 2, Summer 1, Tree 2, which makes 4. A Summer
        // or a Tree that kept a shrunken size from being replaced would give another number.
        EXPECT_EQ(garden.RequireChild("Summer/Tree").GetScale(), Vector3::one * 4) << typeShow;
    }
}

TEST_F(LevelLooks, DecorationsComeLevelByLevelAndClearEarlierPiecesAway)
{
    // The first level brings the pieces of Plot and the second destroys some by name. "Rope" with
    // "All" removes each piece whose name contains it. "Peg" has no _destroyType, and pegs remain,
    // so the default does not clear every match. "Plank" has no compare type, and Planks stays, so
    // the default does not match on a part of the name.
    SceneObject& house =
        game.Add(R"({ "id": "house", "components": [ { "UpgradableItem": { "_upgradeLevels": [ {}, {} ] } },
        { "UpgradableItemVisuals": { "_upgradableItem": "@house", "_levels": [ { "_visualsTemplate": "Plot" }, { "_objectsToDestroy": [
            { "_objectName": "Rope", "_nameCompareType": "ContainsName", "_destroyType": "All" },
            { "_objectName": "Peg", "_nameCompareType": "ContainsName" }, { "_objectName": "Plank" } ] } ] } } ] })");
    house.Require<UpgradableItem>().UpLevel(true);
    game.Run(0.1);
    house.Require<UpgradableItem>().UpLevel(false);
    game.Run(1);
    // The pieces are not children of the house itself but of its first child.
    EXPECT_EQ(ChildrenOf(*house.GetChildren().at(0)), "Peg 2 Peg 3 Peg 4 Planks Crate Sign ");
}

TEST_F(LevelLooks, TheGreenSpreadsBehindTheWaterAndLevelsAddUp)
{
    Ground& ground = Scenes::Require<Ground>();
    auto& recolor = ground.Owner().AddComponent<RecolorRadialTexture>();
    const SceneObject& far = game.Add(R"({ "position": [14, 0, 0] })");
    // Half a second into a radius of 10 the green is at about 5, with the damp edge ahead of it at
    // about 6.5. The object at 14 is out of reach of both.
    recolor.Recolor(10, false);
    game.Run(0.5);
    EXPECT_NEAR(ground.GetWatering().greenRadius, 5, 0.3);
    EXPECT_NEAR(ground.GetWatering().dampRadius, 6.5, 0.4);
    EXPECT_FALSE(recolor.IsLerpFillObj(far));
    // The 5 is added to the 10 asked for before, not to the 5 reached so far: the end is 15, which
    // takes in the object at 14.
    recolor.Recolor(5, true);
    game.Run(1);
    EXPECT_EQ(ground.GetWatering().greenRadius, 15);
    EXPECT_TRUE(recolor.IsLerpFillObj(far));
}

TEST_F(LevelLooks, AConditionWindowOpensNearbyAndItsButtonWorksOnceAllIsMet)
{
    // Six units from the window, which is too far for it to open. The later position at -32 is two
    // units away.
    PlayerRoot::Find()->SetPosition({0, 0, -36});
    SceneObject& object = game.Add(R"({ "template": "Condition Window", "position": [0, 0, -30], "set": {
        "ConditionModule": { "_conditions": [ { "CheckPlayerHasCommonItem": { "_element": "Screw", "_count": 2 } } ] } } })");
    UIConditionModule& window = object.Require<UIConditionModule>();
    game.Run(1);
    EXPECT_TRUE(window.IsHide());
    PlayerRoot::Find()->SetPosition({0, 0, -32});
    game.Run(1.5);
    Tap("Use");
    // The button is tapped without any screws, which must not fulfil the window.
    EXPECT_FALSE(window.IsDone());

    Give("Screw", 2);
    // The slots are refreshed by hand after the screws arrive, before the second tap.
    window.UpdateSlots();
    Tap("Use");
    game.Run(1);
    EXPECT_TRUE(window.IsDone() && window.IsHide());
}
