/*
 * Tests steps that know their target by a key while the target is still inactive. The usual stage
 * puts the thing, and the container that maps the key to it, below one inactive parent called
 * "Brought". The step is started, the parent is switched on, and then the condition, the hint or
 * the closing action must reach the thing. It() fetches components from below that parent,
 * whatever their state. The last test differs: its key container is active from the beginning and
 * its step is never started.
 */
#include "buildings/construction/Building.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/MeshCollider.hpp"
#include "obstacles/barriers/AnimatedBreakableObstacle.hpp"
#include "obstacles/vines/VineGroup.hpp"
#include "player/camera/PlayerCameraPoint.hpp"
#include "quest_kinds/KindTest.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "support/Price.hpp"
#include "support/TestBalance.hpp"
#include "upgrades/bench/UpgradeBenchEquipment.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "villagers/people/VillagerState.hpp"

/// A thing that is not there yet as its step begins, and that the step knows by a key alone.
class WhatAStepBrings : TestBalance, public KindTest {
protected:
    // Pasted in as the value of a member, in conditions and actions alike. Its _type has to equal
    // the name under which the stage's KeyReferenceContainer files the target, or the two do not
    // meet.
    static inline const std::string key = R"({ "_refType": "Key", "_type": "HT10_TV" })";
    // Serves the cases about buildings, panels and recipes. The Building is on the root and the
    // UpgradePanel on its child, hence the two paths "it" and "it/Panel" in the table.
    static inline const std::string mill = R"({ "id": "it", "template": "Building", "saveKey": "test_mill", "set": {
        "Building": { "_recipe": "Pickaxe Bench", "_isUpgradeItem": false, "_upgradeItem": null },
        "Panel:UpgradePanel": { "_UPType": "Greenhouse", "_disableLoad": true } } })";

    /// `keyed`: the path to what the key names.
    void StageWithout(const std::string& thing, const std::string& keyed, const std::string& condition,
                      const std::string& actions = "")
    {
        // The thing and its key container are siblings below the inactive parent, so they become
        // available together when it wakes. `keyed` is put behind an "@" and must therefore begin
        // with an id, as "it/Panel" does.
        Stage(R"({ "id": "brought", "name": "Brought", "active": false, "children": [)" + thing +
                  R"(, { "components": [ { "KeyReferenceContainer": { "_keyReferences": { "HT10_TV": "@)" + keyed +
                  R"(" } } } ] } ] })",
              condition, actions);
    }
    // Search::All includes inactive objects, as the target may be asleep or, after a closing
    // action, switched off again.
    template <class T> T& It() const { return Thing("Brought").RequireInChildren<T>(SceneObject::Search::All); }
};

TEST_F(WhatAStepBrings, IsFoundAsSoonAsItIsThere)
{
    // The slot, both panels and the equipment share one object, so the references between them all
    // read "@it".
    const std::string bench = R"({ "id": "it", "components": [
        { "UP_ResourceSlot": {} }, { "UP_ResourcesPanel": { "_slotTemplate": "@it" } },
        { "UpgradePanel": { "_requiredResourcePanel": "@it" } },
        { "UpgradeBenchEquipment": { "_upgradePanel": "@it", "_equipmentItem": "Flamethrower" } } ] })";
    const std::string ada = R"({ "id": "it", "saveKey": "ada", "template": "Villager",
        "components": [ { "TemplateSaveKeysContainer": {} } ],
        "set": { "DataContainer": { "_saveData": false }, "VillagerState": { "_isCanHelp": false } } })";
    // The building must be given the player's bag and a moment to run before its panel can be
    // bought, so the cases that buy share this order.
    const auto buy = [this] {
        It<Building>().SetInfo(&Bag());
        game.Run(0.1);
        It<UpgradePanel>().DebugBuy();
    };
    // `members` stops right after the colon of its key member, and the loop appends `key` and the
    // closing braces. A case must therefore put its key member last.
    const struct {
        std::string thing, keyed, kind, members;
        std::function<void()> happen;
    } cases[] = {
        {R"({ "id": "it", "template": "Stockpile" })", "it", "OnAddToCargo",
         R"("_cargoNeed": 2, "_useKey": true, "_cargoKey": )", [&] { It<ResourcesCargo>().AddResources(nullptr, 2); }},
        {ada, "it", "OnVillagerActionChange", R"("_needVillagerKey": true, "_villagerKey": )",
         [&] { It<VillagerState>().SetActionType(VillagerState::ActionType::FollowPlayer); }},
        {ada, "it", "OnVillagerRescued", R"("_useKey": true, "_villagerStateKey": )",
         [&] { It<VillagerState>().SetActionType(VillagerState::ActionType::Routine); }},
        {R"({ "id": "it" })", "it", "OnPlayerCloseToPoint", R"("_distance": 2, "_useKey": true, "_keyTarget": )",
         [&] { PlayerRoot::Find()->SetPosition(Thing("Brought").GetPosition()); }},
        {R"({ "id": "it", "components": [ { "AnimatedBreakableObstacle": {} } ] })", "it", "OnObstacleLockMsgShow",
         R"("_useKey": true, "_obstacleKey": )", [&] { It<AnimatedBreakableObstacle>().onLockMsgShow(); }},
        {mill, "it/Panel", "OnUPPanelUpgraded", R"("_useKey": true, "_panelKey": )", buy},
        {mill, "it", "OnBuildingUpdgraded",
         R"("_completeBeforeClaim": true, "_useHolderKey": true, "_keyUpgradePanelHolder": )", buy},
        {mill, "it/Panel", "OnPanelShowed", R"("_needKey": true, "_panelKey": )",
         [&] {
             It<Building>().SetInfo(&Bag());
             game.Run(0.2);
             It<UpgradePanel>().onShow();
         }},
        {mill, "it", "OnPlayerHasItem",
         R"("_syncWithRecipe": true, "_useBuildingKey": true, "_keyReferenceBuilding": )",
         [&] {
             // The condition takes its items from the building's recipe, so the building is set up
             // first. The check in between makes sure that learning the price is not mistaken for
             // having paid it.
             It<Building>().SetInfo(&Bag());
             game.Run(0.1);
             EXPECT_FALSE(Kind().IsDone()) << "now he knows the price";
             GivePriceOf(Thing("Brought"));
         }},
        {bench, "it", "OnUpgradeOnBench", R"("_neededLevel": 1, "_needKey": true, "_key": )",
         [&] {
             // The level is raised before the event, so whoever reads it during onUpgrade finds 1,
             // the level that is needed.
             It<UpgradePanel>().SetOnlyDataLevel(1);
             It<UpgradeBenchEquipment>().onUpgrade();
         }},
        {R"({ "id": "it", "template": "Tool Bench", "set": { "UpgradeBenchEquipment": {
             "_recipe": "Flamethrower Bench", "_equipmentItem": "Flamethrower" } } })",
         "it", "OnUpgradeOnBench", R"("_neededLevel": 99, "_needKey": true, "_key": )",
         [&] {
             It<UpgradeBenchEquipment>().SetInfo(&Bag());
             game.Run(0.1);
             EXPECT_FALSE(Kind().IsDone()) << "there are better ones";
             It<UpgradePanel>().SetOnlyDataLevel(99);
             It<UpgradeBenchEquipment>().onUpgrade();
         }},
        {R"({ "id": "it", "template": "Vine Patch" })", "it/Group", "OnWeedBurned", R"("_needKey": true, "_key": )",
         [&] {
             game.Run(0.2);
             It<VineGroup>().Clear();
         }},
    };
    for (const auto& [thing, keyed, kind, members, happen] : cases) {
        // Left to its defaults, SetActiveGO switches its object off when the step ends, as the
        // test of the closing actions shows. _doNegativeonStart adds the opposite at the start, so
        // here it is Start() that brings the thing.
        StageWithout(thing, keyed, "{ \"" + kind + "\": {" + members + key + "} }",
                     R"({ "SetActiveGO": { "_sceneObject": "@brought", "_doNegativeonStart": true } })");
        Start();
        game.Run(0.1);
        // The thing has been there for a moment by now; its mere appearance must not complete the
        // condition.
        EXPECT_FALSE(Kind().IsDone()) << kind;
        happen();
        game.Run(0.1);
        EXPECT_TRUE(Kind().IsDone()) << kind;
    }
}

TEST_F(WhatAStepBrings, IsShownToWhoAsksForAHint)
{
    // Here the key names the place to point at, not the thing waited for. Goals such as 99 Wood or
    // a Pickaxe of level 9 are not reached in the test, so there is still something to hint at.
    const std::pair<std::string, std::string> cases[] = {
        {"OnObstacleLockMsgShow", R"("_useTargetKey": true, "_targetKey": )"},
        {"OnMapOpened", R"("_useTargetKey": true, "_targetKey": )"},
        {"OnExpeditionOpened", R"("_useTargetKey": true, "_targetKey": )"},
        {"CheckCurrentScene", R"("_scene": { "scenePath": "Expedition Farm" }, "_useTutorKey": true, "_tutorKey": )"},
        {"IsTreasuresComplete", R"("_threasures": ["Old Radio"], "_needKey": true, "_key": )"},
        {"CheckEquipmentLevel", R"("_neededEquip": "Pickaxe", "_neededLevel": 9, "_needKey": true, "_tutorKey": )"},
        {"OnAnyVillagerHealed", R"("_useKey": true, "_tutorialTargetKey": )"},
        {"OnAnyVillagerArrived", R"("_needVillagersCount": 1, "_needTutorKey": true, "_tutorKey": )"},
        {"OnPlayerHasItem", R"("_item": { "CommonItemSerialized": { "element": "Wood", "amount": 99 } },
                               "_useTargetKey": true, "_keyTarget": )"}};
    for (const auto& [kind, members] : cases) {
        StageWithout(R"({ "id": "it" })", "it", "{ \"" + kind + "\": {" + members + key + "} }");
        Start();
        game.Run(0.1);
        // The parent wakes when the step is already running, and the hint is read without a frame
        // in between. A key looked up once at Start() and never again would give no hint.
        Thing("Brought").SetActive(true);
        EXPECT_EQ(Hint(), "Brought") << kind;
    }
}

TEST_F(WhatAStepBrings, IsThereForTheActionsAtItsEnd)
{
    StageWithout(R"({ "id": "it", "name": "It", "components": [ { "BoxCollider": {} } ] })", "it",
                 R"({ "EmptyCondition": {} })",
                 R"({ "SetActiveGO": { "_needKey": true, "_key": )" + key +
                     R"( } }, { "Control_Collider": { "_needKey": true, "_key": )" + key +
                     R"( } }, { "CameraLookAtTween": { "_useKey": true, "_keyTarget": )" + key + " } }");
    Start();
    game.Run(0.1);
    // Waking the target between the start and the end of the step means that the three actions
    // must look up their key late; at Start() there was nothing to find.
    Thing("Brought").SetActive(true);
    Step().ValidationComplete();
    game.Run(0.1);
    EXPECT_FALSE(Thing("Brought/It").IsActive());
    EXPECT_FALSE(It<Collider>().IsEnabled());
    EXPECT_TRUE(PlayerCameraPoint::IsCameraAway());
}

TEST_F(WhatAStepBrings, IsThereForWhoHasLeftTheStepBehind)
{
    const std::string members = R"("_useHolderKey": true, "_keyUpgradePanelHolder": )";
    // The container stands outside "Brought" and is active at once, unlike in StageWithout(). The
    // key is known while the building it leads to is still asleep.
    Stage(R"({ "components": [ { "KeyReferenceContainer": { "_keyReferences": { "HT10_TV": "@it" } } } ] },
             { "name": "Brought", "active": false, "children": [ )" +
              mill + " ] }",
          R"({ "OnBuildingUpdgraded": {)" + members + key + "} }");
    // Marks the conditions as done without Start() ever being called. When the mill wakes later
    // and gets its bag, its panel must reach level 1 with no purchase, so a player who is past the
    // step finds the upgrade in place.
    Step().OverrideConditionsSavesAsDone();
    Thing("Brought").SetActive(true);
    It<Building>().SetInfo(&Bag());
    game.Run(0.2);
    EXPECT_EQ(It<UpgradePanel>().CurrentLevel(), 1);
}
