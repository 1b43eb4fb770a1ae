/*
 * Tests the step conditions that depend on the player: his bag, his tools, his pickups and where
 * he stands. Each test stages a sleeping step from JSON, wakes it with Start, then changes the bag
 * or the things and reads the count, the saved text, the hint or whether the step is done. The bag
 * outlives a stage, so later rounds of a test inherit its wood unless CarryWood sets it anew. A
 * recipe is put into the condition after Stage, because Stage builds a new condition each time.
 */
#include "engine/canvas/controls/Button.hpp"
#include "expeditions/windows/UIExpeditionPopup.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "items/equipment/EquipmentItemSlot.hpp"
#include "quest_kinds/KindTest.hpp"
#include "quests/conditions/IConditionQuestPanelRequirement.hpp"
#include "quests/panel/requirements/QuestResourcesRequirment.hpp"
#include "resources/pickups/EquipPickup.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"

class PlayerConditions : public KindTest {
protected:
    PlayerConditions()
    {
        // Level one costs 3 stone and 4 wood, level two 9 wood. The amounts differ so that a
        // wanted 3, 4 or 9 tells which level and which ingredient a condition has read.
        const Json levels = Json::Parse(R"({ "_levels": [
            { "info": { "recipe": [ { "item": "Stone", "count": 3 }, { "item": "Wood", "count": 4 } ] } },
            { "info": { "recipe": [ { "item": "Wood", "count": 9 } ] } } ] })");
        ContentReader().ReadMembers(price->GetType(), price.get(), levels);
    }

    // Further members go into `more` without a leading comma; one is added here when the text
    // isn't empty.
    static std::string HasWood(int amount, const std::string& more = "")
    {
        return R"({ "OnPlayerHasItem": { "_item": { "CommonItemSerialized": { "element": "Wood", "amount": )" +
               std::to_string(amount) + "} }" + (more.empty() ? "" : ",") + more + "} }";
    }
    // Unlike in HasWood, `more` must bring its own leading comma. The name is also the id, so "@A"
    // in a condition and Thing("A") in a test mean the same pickup.
    static std::string Pickup(const std::string& name, int x, const std::string& more = "")
    {
        return R"({ "template": "Wood Pickup", "set": { "PickUpResource": { "_disableOnPickup": true } }, "id": ")" +
               name + R"(", "name": ")" + name + R"(", "position": [)" + std::to_string(x) + ", 0, 0]" + more + "}";
    }
    void Take(const std::string& name)
    {
        // The search goes below the named thing, because Spawn puts its pickup into a child.
        Thing(name).RequireInChildren<PickUpResource>().TweenTo(Inventory(), Inventory().Owner());
        game.Run(1);
    }
    static void CarryWood(int amount)
    {
        // Emptying the slot first makes this set the amount instead of adding to it. With 0 no
        // slot is put back.
        Bag().RemoveSlot(Item("Wood"));
        if (amount > 0) Bag().Add(Item("Wood"), amount);
    }
    /// A pickup of wood in an expedition.
    static std::string Spawn(const std::string& kind, const std::string& name, int x, const std::string& more = "")
    {
        // The child gets a name of its own, such as InNear below Near, and lies at its parent's
        // origin. Hint compares only the outer things with the marker, so it answers "Near".
        return R"({ "name": ")" + name + R"(", "position": [)" + std::to_string(x) + R"(, 0, 0], "components": [ { ")" +
               kind + R"(": {} } ], "children": [)" + Pickup("In" + name, 0, more) + "] }";
    }
    /// The recipe is no asset of the game, so no text can name it.
    void GivePrice(Object& holder, std::string_view member) const
    {
        // The cast to void* gives the start of the whole object, whichever of its bases `holder`
        // refers to, and the field is found from there.
        const Field& field = *holder.GetType().FindField(member);
        field.type->set(field.In(dynamic_cast<void*>(&holder)), price.get());
    }

    const std::shared_ptr<UpgradeRecipe> price = MakeOwned<UpgradeRecipe>();
};

TEST_F(PlayerConditions, ItemsAreCountedFromTheBagOrFromTheSavedCount)
{
    // He carries 4 wood and gains 3 - 1 = 2 in each round. Counted from the bag that is 4 to 6,
    // and a saved "1" changes nothing. With saves, or with the bag unchecked, the count goes on
    // from the saved number: 5 to 7, or 0 to 2 when nothing was saved.
    const struct {
        std::string members, saved, atStart, atTheEnd;
    } cases[] = {{"", "1", "4/10", "6/10"},
                 {R"("_useSaves": true)", "", "0/10", "2/10"},
                 {R"("_useSaves": true)", "5", "5/10", "7/10"},
                 {R"("_checkCurrentInventory": false)", "", "0/10", "2/10"},
                 {R"("_checkCurrentInventory": false)", "5", "5/10", "7/10"}};
    for (const auto& [members, saved, atStart, atTheEnd] : cases) {
        // The round before has left 6 wood in the bag.
        CarryWood(4);
        Stage("", HasWood(10, members));
        Start(saved);
        EXPECT_EQ(Count(), atStart) << members;
        for (int i = 0; i < 3; ++i) Bag().Add(Item("Wood"), 1);
        // Another item must not move the count of wood.
        Bag().Add(Item("Stone"), 20);
        Bag().Remove(Item("Wood"), 1);
        EXPECT_EQ(Count(), atTheEnd) << members;
        // The first character is the whole count only while the counts in the table have one
        // digit.
        EXPECT_EQ(Kind().SaveData(), atTheEnd.substr(0, 1));
        EXPECT_FALSE(Step().IsDone());
        Step().Debug_ForceComplete();
        EXPECT_TRUE(Step().IsDone());
    }

    // 12 is more than the 10 wanted, so the step is done the moment it starts.
    CarryWood(12);
    Stage("", HasWood(10));
    Start();
    EXPECT_TRUE(Step().IsInstantDone());

    Stage("", HasWood(10, R"("_checkCurrentInventory": false)"));
    Start();
    // The bag falls from 12 to 7, but the count stays at 0 and does not become -5.
    Bag().Remove(Item("Wood"), 5);
    EXPECT_EQ(Count(), "0/10") << "what he had before is his to spend";
    EXPECT_EQ(Kind().SaveData(), "0");
}

TEST_F(PlayerConditions, AnItemIsNotWantedWhenItsPurposeIsFulfilled)
{
    // The inner condition asks for 0 or 1 stone. None at all is already enough for 0, so that step
    // passes without its ten wood; with 1 it stays open.
    for (const int stones : {0, 1}) {
        Stage("", HasWood(10, R"("_checkWithCondition": true, "_condition": { "Conditions": [ { "OnPlayerHasItem": {
            "_item": { "CommonItemSerialized": { "element": "Stone", "amount": )" +
                                  std::to_string(stones) + "} } } } ] }"));
        Start();
        EXPECT_EQ(Step().IsDone(), stones == 0);
    }

    Stage(R"({ "id": "shelter", "name": "Shelter", "active": false })", HasWood(10, R"("_checkWithCondition": true,
              "_condition": { "Conditions": [ { "IsActiveSceneObject": { "_sceneObject": "@shelter" } } ] })"));
    Start();
    game.Run(0.1);
    EXPECT_FALSE(Step().IsDone());
    // No wood comes in here, so only the shelter can make the step pass.
    Thing("Shelter").SetActive(true);
    game.Run(0.1);
    EXPECT_TRUE(Step().IsDone()) << "also if it is asked in each frame";
}

TEST_F(PlayerConditions, WithoutATargetTheHintSearchesForASource)
{
    // The condition names no target and a tree is all there is to find. A running camera proves
    // that something was found, not what.
    Stage(R"({ "template": "Tree" })", HasWood(10, R"("_findNearResource": true)"));
    Start();
    Kind<IConditionTutorial>().ShowTutorial();
    EXPECT_TRUE(CameraStaticService::IsRunning());
}

TEST_F(PlayerConditions, APriceSaysHowMuchIsWanted)
{
    // One object carries all the parts, so "@bench" can fill a reference to any of them.
    const std::string bench = R"({ "id": "bench", "name": "Bench", "components": [
        { "UP_ResourceSlot": {} }, { "UP_ResourcesPanel": { "_slotTemplate": "@bench" } },
        { "UpgradePanel": { "_requiredResourcePanel": "@bench" } },
        { "UpgradeBenchEquipment": { "_upgradePanel": "@bench" } } ] })";
    // Two recipes of 3 stone make 0/6, as he has wood only. Item 7 is beyond the recipe's two, so
    // the condition's own 10 wood stands. Without the item sync it stays with wood and takes 4.
    // Level 2 with offset -1 gives index 1, counted from zero, which is the level of 9 wood. In
    // the two rows that name the bench the amount is that of a single recipe: 4 wood or 3 stone,
    // not 8 or 6.
    const std::pair<std::string, std::string> cases[] = {
        {R"("_recipesCount": 2)", "0/6"},
        {R"("_recipesCount": 2, "_useBuildingKey": true)", "0/6"}, // that building stands in another scene
        {R"("_itemId": 7)", "1/10"},
        {R"("_syncItem": false)", "1/4"},
        {R"("_syncItem": false, "_useLevel": true, "_recipeLvl": 2, "_recipeLvlOffset": -1)", "1/9"},
        {R"("_recipesCount": 2, "_itemId": 1, "building": "@bench")", "1/4"},
        {R"("_recipesCount": 2, "_upgradeBenchEquipment": "@bench")", "0/3"}};
    CarryWood(1);
    // The panel may get its recipe before or after the step begins, and the count must come out
    // the same.
    for (const bool startsWithTheGame : {false, true})
        for (const auto& [members, count] : cases) {
            Stage(bench, HasWood(10, R"("_syncWithRecipe": true, )" + members));
            GivePrice(Kind(), "_upgradeRecipe");
            if (startsWithTheGame) Start();
            Thing<UpgradePanel>("Bench").SetInfo(&Bag(), price.get(), price->GetLevelsInfo("Bench", nullptr), {}, {});
            if (!startsWithTheGame) Start();
            EXPECT_EQ(Count(), count) << members;
        }
}

TEST_F(PlayerConditions, OnlyTheOnePickupEndsAStepThatWaitsForIt)
{
    const std::string members = R"("_checkPickUpOnScene": true, "_scenePickUp": "@A", "_completeOnThisPickUp": true)";
    Stage(Pickup("A", 0), HasWood(2, members));
    Start();
    // 5 wood is more than the 2 wanted, yet only taking A may end this step.
    Bag().Add(Item("Wood"), 5);
    EXPECT_FALSE(Step().IsDone());
    Take("A");
    EXPECT_TRUE(Step().IsDone());

    CarryWood(0);
    // With this member the bag is enough again: 5 of 2, while A still lies there.
    Stage(Pickup("A", 0), HasWood(2, members + R"(, "_alwaysCompleteByInventory": true)"));
    Start();
    Bag().Add(Item("Wood"), 5);
    EXPECT_TRUE(Step().IsDone());

    // The pickup is off from the start. That alone passes the step, far short of 99 wood.
    Stage(Pickup("A", 0, R"(, "active": false)"), HasWood(99, members));
    Start();
    EXPECT_TRUE(Step().IsDone()) << "he took it in an earlier run";
}

TEST_F(PlayerConditions, AnExpeditionSaysWhatIsWanted)
{
    // No amount is given: the two pickups lying there make it 2. The hint goes to the nearer one
    // and moves on when that is taken.
    Stage(Spawn("KeySpawn", "Far", 30) + "," + Spawn("KeySpawn", "Near", 3),
          R"({ "OnPlayerHasItem": { "_findInGeneratedChunk": true, "_findSecondaryItems": true,
                                    "_needPickUpResource": "Wood Pickup" } })");
    Start();
    EXPECT_EQ(Hint(), "Near");
    Take("Near");
    EXPECT_EQ(Count(), "1/2");
    EXPECT_EQ(Hint(), "Far");

    CarryWood(0);
    Stage(Spawn("MainGoalSpawn", "Goal", 0), R"({ "OnPlayerHasItem": { "_findInGeneratedChunk": true } })");
    Start();
    EXPECT_EQ(Hint(), "Goal");
    EXPECT_FALSE(Step().IsDone());
    Take("Goal");
    EXPECT_TRUE(Step().IsDone());
}

TEST_F(PlayerConditions, AnExpeditionWantsWhatLiesThereNotWhatHeHasAlready)
{
    // The 5 he brings are added to the 2 that lie there, hence 5/7.
    CarryWood(5);
    Stage(Spawn("KeySpawn", "Far", 30) + "," + Spawn("KeySpawn", "Near", 3),
          R"({ "OnPlayerHasItem": { "_findInGeneratedChunk": true, "_findSecondaryItems": true,
                                    "_needPickUpResource": "Wood Pickup" } })");
    Start();
    EXPECT_EQ(Count(), "5/7");
    Take("Far");
    EXPECT_EQ(Count(), "6/7");
    EXPECT_EQ(Hint(), "Near");
    // He drops from 6 to 3 and the last pickup brings him to 4 of 7. The step passes all the same,
    // because nothing is left to fetch.
    Bag().Remove(Item("Wood"), 3);
    Take("Near");
    EXPECT_TRUE(Step().IsDone()) << "what he has spent can't be fetched there";

    // He still has 4 wood from above, and that must not pass the step before the goal is taken.
    Stage(Spawn("MainGoalSpawn", "Goal", 0), R"({ "OnPlayerHasItem": { "_findInGeneratedChunk": true } })");
    Start();
    EXPECT_FALSE(Step().IsDone());
    Take("Goal");
    EXPECT_TRUE(Step().IsDone());
}

TEST_F(PlayerConditions, ABetterToolThanHeHasMayBeWanted)
{
    // He must own the tool already, or the test would not show that owning it isn't enough.
    ASSERT_GT(Bag().CountAsEquipment(&Assets::Require<EquipmentItem>("Pickaxe")), 0);
    SceneObject& player = *PlayerRoot::Find();
    auto& equipment = player.RequireInChildren<CharacterEquipment>();
    // The wanted tool is found either through the goal of the expedition or by a direct reference.
    // The second round starts with what the first has left him, and there the bag is not checked.
    for (const std::string members : {R"("_findInGeneratedChunk": true)", R"("_checkEquipOnScene": true,
             "_sceneEquip": "@better", "_checkCurrentInventory": false,
             "_item": { "EquipmentItemSerialized": { "Item": "Pickaxe" } })"}) {
        Stage(R"({ "name": "Goal", "components": [ { "MainGoalSpawn": {} } ], "children": [ { "id": "better",
                  "name": "Better", "components": [ { "EquipPickup": { "_equipItem": "Pickaxe", "_level": 1 } } ] } ] })",
              R"({ "OnPlayerHasItem": { )" + members + " } }");
        Start();
        game.Run(0.1);
        EXPECT_FALSE(Step().IsDone()) << members;
        // A tool needs the bag, the equipment and the player to fly to, so Take can't be used.
        Thing("Goal/Better").Require<EquipPickup>().TweenTo(Bag(), equipment, &player);
        game.Run(2);
        EXPECT_TRUE(Step().IsDone()) << members;
    }
}

TEST_F(PlayerConditions, ACountTravelsToAnotherScene)
{
    // He collects 3 in the first scene and has 7 in the second. A condition that checks the bag
    // shows the 7; the other carries on from its exported 3.
    for (const auto& [checksBag, count] : {std::pair{"true", "7/10"}, {"false", "3/10"}}) {
        CarryWood(0);
        Stage("", HasWood(10, R"("_checkCurrentInventory": )" + std::string(checksBag)) +
                      R"(, { "IsActiveSceneObject": {} })");
        Start();
        Bag().Add(Item("Wood"), 3);
        const std::string exported = Step().conditionArray().ExportConditions();
        EXPECT_EQ(Step().conditionArray().ExportFirstConditionScenePath(), "scenes/World_2.json");

        // A condition on a scene object exports nothing, so the text from the first stage holds
        // the wood alone. The import replaces this one, which leaves a single condition.
        Stage("", R"({ "IsActiveSceneObject": {} })");
        EXPECT_EQ(Step().conditionArray().ExportConditions(), "");
        CarryWood(7);
        Step().conditionArray().ImportConditions(exported);
        Start();
        EXPECT_EQ(Step().conditionArray().Conditions.size(), 1u);
        EXPECT_EQ(Count(), count);
    }
}

TEST_F(PlayerConditions, AStepWhoseImportFailedNeverPasses)
{
    // Zero wood is wanted, so this condition is met at once and can't be what holds the step back.
    const ConditionArray::ConditionData met{R"({"ElementKey":"Wood","ElementAmount":0})", "OnPlayerHasItem"};
    // A name without a type, a type that is no condition, a condition on a scene object, and a
    // good type with an item key that isn't found.
    const ConditionArray::ConditionData wrong[] = {
        {"{}", "Unknown"}, {"{}", "PlayerRoot"}, {"{}", "IsSceneObjectDisabled"}, {R"({"ElementKey":"?"})", met.Type}};
    for (const auto& data : wrong) {
        Stage("", "");
        const int problems = game.CountProblems();
        // The good condition comes first, so Kind() reads that one. Each bad one reports exactly
        // one problem and must keep the step shut, instead of dropping out and letting it pass.
        Step().conditionArray().ImportConditions(WriteRecord(ConditionArray::SerializedConditionsData{{met, data}}));
        EXPECT_EQ(game.CountProblems(), problems + 1);
        Start();
        game.RunFrame();
        EXPECT_TRUE(Kind().IsDone());
        EXPECT_FALSE(Step().IsDone()) << data.Type;
    }
}

TEST_F(PlayerConditions, PickupsThatAreGoneCountAsTaken)
{
    // The inactive A and the empty entry count as taken, hence 2/4. C follows B in the list but
    // lies nearer, so the hint shows C first. The same holds when the pickups are named by key.
    const std::string pickups = Pickup("A", 0, R"(, "active": false)") + "," + Pickup("B", 30) + "," + Pickup("C", 10);
    for (const std::string members :
         {R"("_resources": ["@A", "@B", "@C", null])",
          R"("_useKey": true, "_resourceKeys": [ { "_obj": "@A" }, { "_obj": "@B" }, { "_obj": "@C" }, {} ])"}) {
        Stage(pickups, R"({ "OnPlayerPickUp": {)" + members + "} }");
        Start();
        EXPECT_EQ(Count(), "2/4");
        EXPECT_EQ(Hint(), "C");
        Take("C");
        EXPECT_FLOAT_EQ(Step().Progress(), 0.75f);
        EXPECT_EQ(Hint(), "B");
        Take("B");
        EXPECT_TRUE(Step().IsDone());
    }
}

TEST_F(PlayerConditions, HeMustComeNearerThanTheDistance)
{
    const std::string point = R"({ "id": "point", "name": "Point" })";
    // The comma before `members` is fixed, so they can't be empty.
    const auto closeTo = [](const std::string& members) {
        return R"({ "OnPlayerCloseToPoint": { "_targetPoint": "@point", "_distance": 4, )" + members + "} }";
    };
    // The point moves, not the player. The frame lets the condition measure again.
    const auto placeBeside = [this](float metres) {
        Thing("Point").SetPosition(PlayerRoot::Find()->GetPosition() + Vector3::right * metres);
        game.RunFrame();
    };
    // The target has a key as well as a point, and the hint shows that the point is used.
    Stage(point, closeTo(R"("_useKey": true, "_keyTarget": { "_refType": "Key", "_type": "Lab" })"));
    Start();
    EXPECT_EQ(Hint(), "Point");
    placeBeside(4.1f);
    EXPECT_FALSE(Step().IsDone());
    placeBeside(3.9f);
    EXPECT_TRUE(Step().IsDone());

    Stage(point, closeTo(R"("_onlyIfActive": true)"));
    Start();
    // Even at distance 0 an inactive point doesn't count; one frame after it wakes, it does.
    Thing("Point").SetActive(false);
    placeBeside(0);
    EXPECT_FALSE(Step().IsDone());
    Thing("Point").SetActive(true);
    game.RunFrame();
    EXPECT_TRUE(Step().IsDone());

    // He has the pickaxe, and that is enough while the point is still far away.
    Stage(point, closeTo(R"("_checkHasItem": true, "_item": { "EquipmentItemSerialized": { "Item": "Pickaxe" } })"));
    Start();
    EXPECT_TRUE(Step().IsDone());

    Stage(point, closeTo(R"("_isExpedition": true)"));
    Start();
    placeBeside(0);
    EXPECT_FALSE(Step().IsDone());
    // In an expedition nearness doesn't count. Leaving passes the step within the call, with no
    // frame in between.
    UIExpeditionPopup::OnLeave();
    EXPECT_TRUE(Step().IsDone());
}

TEST_F(PlayerConditions, AToolIsCheckedOnceAndItsPriceListed)
{
    const std::string condition = R"({ "CheckEquipmentLevel": { "_neededEquip": "Pickaxe", "_neededLevel": 2 } })";
    Stage("", condition);
    GivePrice(Kind(), "_upgradeRecipe");
    Start();
    const auto listed = Kind<IConditionQuestPanelRequirement>().GetRequirements();
    // The list was fetched before he got the wood and still has to show it: 9 for level two less 2
    // leaves 7.
    CarryWood(2);
    EXPECT_EQ(dynamic_cast<QuestResourcesRequirment&>(*listed).remainedResources().ToString(), "Wood:7, ");

    // The better tool doesn't pass a step that is already running; only the next one, which checks
    // as it starts, sees it.
    Bag().GetSlot<EquipmentItemSlot>("Pickaxe")->UpTierLevel();
    game.RunFrame();
    EXPECT_FALSE(Step().IsDone());
    Stage("", condition);
    Start();
    EXPECT_TRUE(Step().IsDone());
}

TEST_F(PlayerConditions, TheHintButtonFiresTheStepsOwnActionUntilItIsPassed)
{
    Stage(R"({ "id": "sign", "name": "Sign", "active": false })", HasWood(1),
          R"({ "ShowQuestPanel": { "_text": "Find wood" } },
             { "SetCustomSmhAction": { "_customSmhAction": { "SetActive_SceneObject": { "_go": "@sign" } } } })");
    Start();
    // The panel with its button needs time to appear.
    game.Run(2);
    Button& hint = ShownButton("Hint");
    Tap(hint);
    EXPECT_TRUE(Thing("Sign").IsActive());

    Thing("Sign").SetActive(false);
    CarryWood(1);
    // The handler is called directly, so it doesn't matter whether the button can still be tapped.
    // With 1 wood the step is passed, and the sign must stay off.
    hint.onClick();
    EXPECT_FALSE(Thing("Sign").IsActive());
}
