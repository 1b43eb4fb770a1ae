/*
 * Checks spawns, which stand in for a node and make it from a template when the camera looks near
 * enough. A spawn keeps the health and regrowth time itself, so it can be asked, felled and saved
 * with or without its node. The tests start from a stored record or a fresh scene, move the camera
 * or fell the spawn, and compare drops, records and what exists after a restart.
 */
#include "resources/nodes/ExtractableResourceSpawn.hpp"
#include "resources/Quarry.hpp"
#include "resources/nodes/OptionalParamsCache.hpp"
#include "resources/nodes/ResourcesGroup.hpp"

class Spawns : public Quarry {
protected:
    // The fragment has no comma at its end; the camera below brings its own in front. The made
    // node appears as a child, such as "Spawn/Tree(Clone)".
    static std::string Spawn(const std::string& original, int loadDistance = 0)
    {
        return R"({ "id": "spawn", "name": "Spawn", "components": [ { "ExtractableResourceSpawn": { "_template": ")" +
               original + R"(", "_loadDistance": )" + std::to_string(loadDistance) + " } } ] }";
    }
    // From a height of 10 and tilted by 45 degrees, it looks at the ground 10 metres ahead, at z
    // -21. That is 441 in squared metres from the spawn, just outside a load distance of 400.
    // Moved to z -30 it looks at z -20, which is exactly 400.
    static inline const std::string camera = R"(, { "id": "eye", "name": "Eye", "position": [0, 10, -31],
        "rotation": [45, 0, 0], "components": [ { "Camera": {} }, { "CameraHandler": { "mainCamera": "@eye" } } ] })";
};

TEST_F(Spawns, MakesItsNodeWhenTheCameraLooksNearAndHandsItTheRecord)
{
    Store("spawn", R"({"health":3.0,"restoreTime":0.0})");
    Open(Spawn("Tree", 400) + camera, {"spawn"});
    auto& spawn = *Find<ExtractableResourceSpawn>("Spawn");
    Wait(0.2);
    EXPECT_FALSE(spawn.IsLoaded());
    // 3 of 10 health, answered from the record while there is no node yet.
    EXPECT_FLOAT_EQ(spawn.NormalizedHealth(), 0.3f);

    Find<Component>("Eye")->Owner().SetPosition({0, 10, -30});
    Wait(0.2);
    ASSERT_TRUE(spawn.IsLoaded());
    // The tree comes with the 3 health of the record. This hit takes it to 2 and past the step at
    // 2.5, so that step's 2 wood drop.
    Find("Spawn/Tree(Clone)")->Extract(1, Vector3::forward);
    EXPECT_EQ(Sweep(), "Wood 2");
    EXPECT_EQ(RecordOf("spawn"), R"({"health":2.0,"restoreTime":0.0})");

    // Unloading is asked for after 100 ticks. Felling the spawn without its node must still drop
    // the last 2 wood, no more and no less.
    for (int i = 0; i < 100; ++i) spawn.TickUnload();
    EXPECT_TRUE(spawn.Unload());
    spawn.ExtractResourceFully();
    Wait(0.2);
    EXPECT_EQ(Sweep(), "Wood 2");
    EXPECT_EQ(spawn.NormalizedHealth(), 0);
}

TEST_F(Spawns, EndsForGoodWithANodeThatNeverComesBack)
{
    Open(Spawn("Wood Chest", 400), {"spawn"});
    Find<ExtractableResourceSpawn>("Spawn")->ExtractResourceFully();
    Run(1);
    // The chest does not come back, so its spawn goes as well, and the save has to remember that
    // for the second start.
    EXPECT_FALSE(Find<Component>("Spawn"));
    EXPECT_EQ(Sweep(), "Plank 2, Wood 10");
    Save();
    Open(Spawn("Wood Chest", 400), {"spawn"});
    EXPECT_FALSE(Find<Component>("Spawn"));
}

TEST_F(Spawns, ATreeThatWasSavedFelledGrowsBackAlsoFarFromTheCamera)
{
    // 58 of a tree's 60 seconds have passed. After 1 second it is still down, after 2.5 it is
    // whole, although the load distance of 1 keeps the node from being made.
    Store("spawn", R"({"health":0.0,"restoreTime":58.0})");
    Open(Spawn("Tree", 1) + camera, {"spawn"});
    auto& spawn = *Find<ExtractableResourceSpawn>("Spawn");
    Wait(1);
    EXPECT_TRUE(spawn.IsDestroyed());
    Wait(1.5);
    EXPECT_FALSE(spawn.IsDestroyed());
    EXPECT_EQ(spawn.NormalizedHealth(), 1);
}

TEST_F(Spawns, SetsTheNumbersOfItsNode)
{
    // 4 replaces the template's 10 health. The second parameter must not disturb the first, whose
    // value of 1 reaches the tree.
    Open(R"({ "name": "Spawn", "components": [ { "ExtractableResourceSpawn": { "_template": "Tree", "_health": 4,
        "_optionalParams": [ { "ParamName": "Disable Fade", "Value": 1 }, { "ParamName": "Colour", "Value": 2 } ] } } ] })");
    const ExtractableResource& tree = *Find("Spawn/Tree(Clone)");
    EXPECT_EQ(tree.CurrentHealth(), 4);
    EXPECT_EQ(tree.Require<IOptionalSpawnParam>().Value(), 1);
}

TEST_F(Spawns, ABarThatShowsChangesStaysAwayWhileItsTreeIsMade)
{
    // The original tree lies under an inactive parent and is used as a template. Setting its
    // health to 20 changes its value while it is being made, and the bar, which appears at
    // changes, must not take that for a hit.
    Open(R"({ "active": false, "children": [ { "id": "tree", "template": "Tree", "children": [ { "template": "Vine Bar",
            "set": { "ProgressBarObserver": { "_progressBarValue": "@tree", "_hideType": "ShowIfChanged" } } } ] } ] },
        { "name": "Spawn", "components": [ { "ExtractableResourceSpawn": { "_template": "@tree", "_health": 20 } } ] })");
    Wait(0.5);
    const SceneObject& board = Find<Component>("Spawn/Tree(Clone)/Vine Bar/Board")->Owner();
    EXPECT_FALSE(board.IsActive());
    Find("Spawn/Tree(Clone)")->Extract(5, Vector3::forward);
    EXPECT_TRUE(board.IsActive());
}

TEST_F(Spawns, ANodeThatWasDestroyedIsNotMadeAnew)
{
    // The camera is well within 900, so distance is no reason for the node to stay away; its being
    // destroyed is.
    Open(Spawn("Tree", 900) + camera, {"spawn"});
    Wait(0.2);
    Find("Spawn/Tree(Clone)")->Destroy();
    Wait(0.2);
    EXPECT_FALSE(Find("Spawn/Tree(Clone)"));
}

TEST_F(Spawns, AGroupCompletesOnceWithItsLastNodeAndAgainAtEachStart)
{
    const std::string objects = R"({ "id": "gate", "name": "Gate" }, { "name": "Group", "components": [
        { "ResourcesGroup": { "OnGroupCompleted": [ { "target": "@gate", "call": "SetActive", "arg": false } ] } } ],
        "children": [ { "id": "rubble", "template": "Barricade Rubble" }, )" +
                                Spawn("Tree") + " ] }";
    // The gate is not among the saved ids and starts switched on again. At the second start only
    // the group's own event can switch it off.
    Open(objects, {"rubble", "spawn"});
    int completions = 0;
    auto* group = Find<ResourcesGroup>("Group");
    group->OnGroupCompleted.Add(group, [&] { ++completions; });

    Find("Group/Barricade Rubble")->ExtractFully();
    // Long enough for the felled rubble to be removed. Its going must not complete the group while
    // the spawn still stands.
    Wait(11);
    EXPECT_FALSE(Find("Group/Barricade Rubble"));
    EXPECT_EQ(completions, 0);
    Find<ExtractableResourceSpawn>("Group/Spawn")->ExtractResourceFully();
    EXPECT_EQ(completions, 1);

    Save();
    Open(objects, {"rubble", "spawn"});
    EXPECT_FALSE(engine->ActiveScene().RequireChild("Gate").IsActive());
}
