/*
 * Follows what happens when something is upgraded: panels make room for each other, captions
 * change, sounds and animations play, goods are thrown out and the camera flies over. The tests
 * buy, raise a level or run a recipe, then let the game run and look at the scene, the bag or the
 * player's input. Several of them set a level reached in play against one that is restored, as the
 * restored one must come back quietly.
 */
#include "camera/CameraHandler.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/data/ContentReader.hpp"
#include "engine/physics/SphereCollider.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"
#include "upgrades/LevelReplay.hpp"
#include "upgrades/Mills.hpp"
#include "upgrades/looks/UpgradableItem.hpp"
#include "upgrades/slots/UP_ResourceSlot.hpp"
#include "upgrades/slots/UP_ResourcesPanel.hpp"
#include <gtest/gtest.h>

using LevelUps = Mills;

TEST_F(LevelUps, TheBarOfOnePanelMakesRoomForItsNeighbour)
{
    const SceneObject& both = Bind(R"({ "components": [ { "SyncUpgradePanelsShowAndHide": {
        "_panels": ["@west/Panel", "@east/Panel"] } } ], "children": [)" +
                                   Mill("west", -4, {}) + "," + Mill("east", 4, {}) + "] }");
    const SceneObject &west = *both.GetChildren()[0], &east = *both.GetChildren()[1];
    // Only the west mill is raised and bought from, which leaves it with a panel that shows even
    // from a distance. It gives way while he stands at the east one and comes back when he leaves.
    Raise(west);
    StandAt(west);
    game.Run(1);
    PanelOf(west).DebugBuy();
    StandAt(east);
    EXPECT_TRUE(PanelOf(east).IsShow() && !PanelOf(west).IsShow());
    WalkAway();
    EXPECT_TRUE(!PanelOf(east).IsShow() && PanelOf(west).IsShow());
}

TEST_F(LevelUps, CaptionAndBackgroundFollowTheLevel)
{
    const SceneObject& mill =
        AddMill({.components = R"(
        { "UP_UpdateButtonInfo": { "_upgradePanel": "@mill/Panel", "_buttonText": "@back", "_levelButtonNames": ["A", "B"] } },
        { "UP_ContentResize": { "_upgradePanel": "@mill/Panel", "_datas": [ { "back": "@back" } ] } })",
                 .children = R"({ "id": "back", "name": "Back", "components": [ { "Text": {} } ] })"});
    const Text& back = mill.RequireChild("Back").Require<Text>();
    const float slot = PanelOf(mill).RequiredResource()->Slot()->Size().x;
    // There are two names, so level 3 is past the end and takes the last one. The width follows
    // the slots: one slot and 50 more at level 0, two slots at level 3.
    for (const auto& [level, caption, width] : {std::tuple{0, "A", slot + 50}, std::tuple{3, "B", 2 * slot}}) {
        PanelOf(mill).UpdateContent(level, true);
        game.Run(0.1);
        EXPECT_EQ(back.GetText(), caption);
        EXPECT_EQ(back.GetSize().x, width);
    }
}

TEST_F(LevelUps, LevelsAreHeardAndPlayedOnlyOnceEach)
{
    const SceneObject& welder = game.Add(R"({ "id": "it", "components": [ { "Animator": { "_graph": "Welder" } },
        { "UpgradableItem": { "_upgradeLevels": [ {}, {}, {} ],
            "_onAnyUpgrade": [ { "target": "@it:UpgradableItemAnimation", "call": "PlayAnimation" } ] } },
        { "UpgradableItemSoundPlayer": { "_levelUpSounds": ["Pop"] } },
        { "UpgradableItemAnimation": { "_animator": "@it", "_levels": [ { "animKey": "none" },
            { "animKey": "Weld", "enableGO": ["@it/Arm"] } ] } } ],
        "children": [ { "name": "Arm", "active": false }, { "name": "Smoke", "active": false, "children": [ { "id": "sparks", "name": "Sparks", "active": false } ],
            "components": [ { "BuildingAnimationsFx": { "_animator": "@it", "_levels": [ { "AnimationKey": "Welding",
                "FxStates": [ { "_typeObject": "GO", "_typeTrigger": "Percent", "_go": "@sparks", "_valueTriggerPlay": 0.5 } ] } ] } } ] } ] })");
    UpgradableItem& item = welder.Require<UpgradableItem>();
    // True marks a level that is restored, which plays no sound. The animation still runs, because
    // the event for any upgrade is called for these levels as well.
    item.UpLevel(true);
    item.UpLevel(true);
    EXPECT_FALSE(Scenes::FindObject("TempAudioSource")) << "they come from a save";
    game.Run(0.5);
    EXPECT_EQ(welder.Require<Animator>().GetCurrentState().name, "Weld");
    // The effects are switched on after the clip has begun, so they have to take the trigger point
    // of 0.5 from the clip and not from their own start.
    welder.RequireChild("Smoke").SetActive(true);
    game.Run(0.2);
    EXPECT_FALSE(welder.RequireChild("Smoke/Sparks").IsActive()) << "not before the middle of the clip";
    // A level reached in play makes a sound through an object of its own, which is gone again
    // after 2 seconds.
    item.UpLevel(false);
    EXPECT_TRUE(Scenes::FindObject("TempAudioSource"));
    game.Run(2);
    EXPECT_FALSE(Scenes::FindObject("TempAudioSource"));
    EXPECT_TRUE(welder.RequireChild("Arm").IsActive() && welder.RequireChild("Smoke/Sparks").IsActive());
    // Three upgrades meet only two animation entries and a single sound, and running out of them
    // must not be reported as a problem.
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(LevelUps, ALevelThrowsOutItsGoodsInSharesThatAreHisWhetherHeCollectsThemOrLeaves)
{
    // The recipe lives outside the lambda, so it is still there after the restarts. Each call
    // fills it again and adds a new object to throw from.
    const auto recipe = MakeOwned<UpgradeRecipe>();
    const auto throwOut = [&] {
        ContentReader().ReadMembers(recipe->GetType(), recipe.get(),
                                    Json::Parse(R"({ "_levels": [ { "info": { "actions": [
            { "DropItems": { "_drops": [ { "_item": "Screw", "_count": 10, "_pickable": 3, "_delay": 0.5 } ] } } ] } } ] })"));
        recipe->OnRecipeActions(game.Add(R"({ "position": [3, 0, -28] })"), 0);
    };
    // The first round restarts before the delay of 0.5 seconds is over, the second when the goods
    // are already out. In both the full 10 must be in the bag afterwards.
    for (const double seconds : {0.1, 2.0}) {
        throwOut();
        game.Run(seconds);
        game.Restart();
        EXPECT_EQ(Carried("Screw"), 10) << seconds;
        // Empties the bag, or the second round would start with the first round's 10.
        Bag().RemoveSlot(&Assets::Require<InventoryElement>("Screw"));
    }

    // Now he stays away, so that the goods lie on the ground long enough to be counted.
    throwOut();
    WalkAway();
    game.Run(4);
    std::vector<Vector3> places;
    for (const PickUpResource* pickup : Scenes::FindComponents<PickUpResource>()) {
        if (!pickup->Owner().name.starts_with("Screw")) continue;
        // The places are noted before he moves, because the pickups may be gone once he starts
        // collecting.
        places.push_back(pickup->Owner().GetPosition());
        EXPECT_LT(pickup->Require<SphereCollider>().GetRadius(), 0.5f) << "he draws it in from afar";
    }
    EXPECT_EQ(places.size(), 3u);
    for (const Vector3 place : places) {
        PlayerRoot::Find()->SetPosition(place);
        game.Run(1.5);
    }
    // Three pickups hold all 10, so the shares cannot be equal: three times 3 would lose one.
    EXPECT_EQ(Carried("Screw"), 10);
}

TEST_F(LevelUps, TheCameraFliesOnlyToALevelReachedInPlayAndAlwaysGivesTheStickBack)
{
    SceneObject& house =
        game.Add(R"({ "id": "house", "components": [ { "UpgradableItem": { "_upgradeLevels": [ {}, {}, {} ] } },
        { "UpgradableItemCameraTween": { "_upgradableItem": "@house", "_useDefaultTween": true, "_defaultAnimation": { "_distance": 15 } } } ] })");
    UpgradableItem& item = house.Require<UpgradableItem>();
    const auto isFlying = [] { return CameraHandler::GetInstance().mainCameraFollower->isTweened(); };
    game.Run(2);
    {
        // The level is raised as if in play, but inside a replay, and so the camera stays. The
        // braces end the replay before the next level is raised.
        const LevelReplay replay;
        item.UpLevel(false);
    }
    game.Run(0.5);
    EXPECT_FALSE(isFlying());

    item.UpLevel(false);
    // The stick is taken away during the flight, so the test looks once in the middle of it and
    // once after it.
    game.Run(0.5);
    EXPECT_TRUE(isFlying());
    EXPECT_FALSE(User::GetInput().IsOn());
    game.Run(2);
    EXPECT_TRUE(User::GetInput().IsOn());

    // Another flight with a delay of 2 seconds keeps the camera busy when the level is raised. The
    // input must not be switched off for a flight that never starts, since no end of it would
    // switch it on again.
    CameraHandler::GetInstance().mainCameraFollower->LookAtTween(
        {.targetPoint = {5, 0, 5}, .distance = 10, .lookDelay = 2});
    item.UpLevel(false);
    game.Run(0.1);
    EXPECT_TRUE(User::GetInput().IsOn()) << "the busy camera has refused";
}
