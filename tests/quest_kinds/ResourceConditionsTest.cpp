/*
 * Tests the step conditions on the world around the player: trees and chests that fall, spawn
 * points, stockpiles, placed items and building sites. Each test stages things beside a sleeping
 * step, wakes it with Start, then damages, fills or switches on the things and compares count,
 * progress, hint and completion. What happens between Stage and Start plays the part of an earlier
 * time, and several tests turn on whether it still counts. Many conditions find their nodes below
 * "@things", the id that Stage gives to the parent of all the things.
 */
#include "engine/render/Visual.hpp"
#include "kernel/objects/TweenUtilities.hpp"
#include "quest_kinds/KindTest.hpp"
#include "quests/conditions/IConditionQuestPanelRequirement.hpp"
#include "quests/panel/requirements/QuestResourcesRequirment.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "resources/nodes/ExtractableResourceSpawn.hpp"
#include "resources/sites/CraftableObject.hpp"
#include "resources/sites/PlaceableItem.hpp"
#include "resources/stock/ResourceCargoConfig.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "support/TestBalance.hpp"

// TestBalance is the first base and so is constructed before the game and destroyed after it.
class ResourceConditions : TestBalance, public KindTest {
protected:
    // The ids are small letters for references such as "@a", the names capitals for Node and Fell.
    static inline const std::string threeTrees = R"(
        { "id": "a", "name": "A", "template": "Tree" },
        { "id": "b", "name": "B", "template": "Tree", "position": [4, 0, 0] },
        { "id": "c", "name": "C", "template": "Tree", "position": [8, 0, 0] })";
    static inline const std::string stockpile = R"({ "id": "pile", "name": "Pile", "template": "Stockpile" })";
    static inline const std::string belowParent = R"("_useParent": true, "_resourcesParent": "@things")";

    // The node may sit on the thing itself, within its template, or below a spawn point that has
    // made it.
    ExtractableResource& Node(const std::string& name) const
    {
        return Thing(name).RequireInChildren<ExtractableResource>();
    }
    void Hit(const std::string& name, float damage) const
    {
        Node(name).Extract(damage, [](const auto&) {});
    }
    // Far more than a tree can bear: the tests below take 5 damage as half of its health.
    void Fell(const std::string& name) const { Hit(name, 100); }

    /// Those of the named nodes that light up within a second, once the flash of a hit is over.
    std::string Blinking(const std::string& names)
    {
        game.Run(0.5);
        std::string blinking;
        for (const char name : names) {
            const Visual& look = *Node({name}).renderers().back();
            // A blink comes and goes, so one look could miss it. Each node is watched for up to a
            // second, one after the other, and one that stays dark costs that whole second of game
            // time.
            if (game.RunUntil([&] { return look.material.GetFloat(TweenUtilities::highlight) > 0.1f; }, 1))
                blinking += name;
        }
        return blinking;
    }
};

TEST_F(ResourceConditions, ThePanelCountsFallenTreesAndTheBarTheirLostHealth)
{
    const std::string usual = R"({ "name": "D", "template": "Tree", "position": [12, 0, 0] })";
    // This node has a part but nothing that draws it, so the panel finds no picture on it.
    const std::string unseen = R"({ "name": "D", "components": [ { "ExtractableResource": { "_childs": ["@part"] } } ],
        "children": [ { "id": "part", "name": "Part" } ] })";
    for (const std::string& first : {usual, unseen}) {
        Stage(first + "," + threeTrees, R"({ "OnResorcesExtract": { "_useBlinkTutorial": true, )" + belowParent + "} }",
              R"({ "ShowQuestPanel": { "_text": "Cut the trees", "_tryFindSprite": true } })");
        // Both blows fall before the step begins and count nevertheless. The panel shows one
        // fallen tree of four, while the bar adds the half of B: (1 + 0.5) / 4 = 0.375.
        Fell("A");
        Hit("B", 5);
        Start();
        game.Run(2);
        EXPECT_TRUE(Shown<Text>("1/4"));
        EXPECT_FLOAT_EQ(Step().Progress(), 0.375f);
        // The missing picture is reported once and doesn't stop the step, which goes on as with a
        // usual tree.
        EXPECT_EQ(game.CountLogged("Item renders is null"), first == unseen ? 1 : 0);

        Fell("D");
        // A and D are down, and of the two left B is nearer than C.
        EXPECT_EQ(Hint(), "B");
        EXPECT_TRUE(Shown<Text>("2/4"));
        Fell("B");
        EXPECT_FALSE(Step().IsDone());
        Fell("C");
        EXPECT_TRUE(Step().IsDone());
        game.Run(2);
    }
}

TEST_F(ResourceConditions, ANodeThatHasEndedOrGrownBackStaysCounted)
{
    Stage(threeTrees + R"(, { "name": "Chest", "template": "Wood Chest", "position": [12, 0, 0] })",
          R"({ "OnResorcesExtract": {)" + belowParent + "} }");
    Start();
    // The reference is taken before the fall, because it has to tell when the chest is gone; by
    // then the name finds nothing.
    const Ref<ExtractableResource> chest = &Node("Chest");
    Fell("Chest");
    ASSERT_TRUE(game.RunUntil([&] { return !chest; }));
    Fell("A");
    // The vanished chest and the fallen A make 2 of 4.
    EXPECT_FLOAT_EQ(Step().Progress(), 0.5f);
    // This ends A's time on the ground, so it can fall a second time. It was counted already, so
    // the count stays at 2.
    Node("A").CompleteFelledState();
    Fell("A");
    EXPECT_EQ(Count(), "2/4");
    // Forcing the step also fells the trees that still stand, and doesn't just mark it as done.
    Step().Debug_ForceComplete();
    EXPECT_TRUE(Node("B").IsFelled() && Node("C").IsFelled() && Step().IsDone());
}

TEST_F(ResourceConditions, NodesBlinkUntilTheyAreHit)
{
    // A light blow on B ends its own blinking, or with the flag that of the whole group.
    for (const auto& [all, blinking] : {std::pair{"false", "AC"}, {"true", ""}}) {
        Stage(threeTrees, R"({ "OnResorcesExtract": { "_useBlinkTutorial": true, "_removeBlinkOnAllGroup": )" +
                              std::string(all) + "," + belowParent + "} }");
        Start();
        EXPECT_EQ(Blinking("ABC"), "ABC");
        Hit("B", 1);
        EXPECT_EQ(Blinking("ABC"), blinking);
    }
}

TEST_F(ResourceConditions, EachKindPassesAfterItsNumberOfFalls)
{
    const std::string spawns = R"(
        { "id": "a", "name": "A", "components": [ { "ExtractableResourceSpawn": { "_template": "Wood Chest" } } ] },
        { "id": "b", "name": "B", "components": [ { "ExtractableResourceSpawn": { "_template": "Tree" } } ] },
        { "id": "c", "name": "C", "components": [ { "ExtractableResourceSpawn": { "_template": "Tree" } } ] })";
    // Only the second tree is active, so one fall is enough.
    const std::string goal = R"({ "name": "A", "components": [ { "MainGoalSpawn": {} } ],
        "children": [ { "template": "Tree", "active": false }, { "template": "Tree" } ] })";
    // No object here answers to this key. The condition is left without a parent and passes at
    // once instead of blocking the game.
    const std::string lostKey = R"("_useKey": true, "_keyParent": { "_refType": "Key", "_type": "Lab" })";
    // `falls` is how many must go down, in the order A, B, C, before the step passes. With
    // `_isAny` one is enough, and an empty entry among the spawn points counts as already fallen,
    // hence 0. A parent that is wanted but not given also means 0.
    const struct {
        std::string things, kind, members;
        int falls;
    } cases[] = {{threeTrees, "OnResorcesExtract", R"("_resources": ["@a", "@b"])", 2},
                 {threeTrees, "OnResorcesExtract", belowParent + R"(, "_isAny": true)", 1},
                 {threeTrees, "OnResorcesExtract", R"("_useKey": true, "_keyParent": { "_obj": "@things" })", 3},
                 {threeTrees, "OnResorcesExtract", lostKey, 0},
                 {goal, "OnResorcesExtract", R"("_findInGeneratedChunk": true)", 1},
                 {spawns, "OnResorcesExtractFromSpawner", belowParent, 3},
                 {spawns, "OnResorcesExtractFromSpawner", R"("_resourcesSpawn": ["@a", "@b"], "_isAny": true)", 1},
                 {spawns, "OnResorcesExtractFromSpawner", R"("_resourcesSpawn": [null, "@b"], "_isAny": true)", 0},
                 {spawns, "OnResorcesExtractFromSpawner", R"("_useParent": true)", 0},
                 {threeTrees, "OnDestroy", belowParent, 3},
                 {threeTrees, "OnDestroy", belowParent + R"(, "_isAny": true)", 1}};
    for (const auto& [things, kind, members, falls] : cases) {
        Stage(things, "{ \"" + kind + "\": {" + members + "} }");
        Start();
        int felled = 0;
        // The frame after each fall lets the step notice it. The limit of 3 ends the loop for a
        // step that doesn't pass, and the check of IsDone below tells that from one that passes at
        // the third fall.
        for (; !Step().IsDone() && felled < 3; game.RunFrame()) Fell({char('A' + felled++)});
        EXPECT_TRUE(Step().IsDone()) << kind << members;
        EXPECT_EQ(felled, falls) << kind << members;
    }
}

TEST_F(ResourceConditions, WhatWasFelledForGoodBeforeTheStepBeganNeedNotFallAgain)
{
    std::string chests;
    for (const std::string name : {"A", "B", "C"})
        chests += (chests.empty() ? "" : ",") + (R"({ "id": ")" + name) + R"(", "name": ")" + name +
                  R"(", "template": "Wood Chest" })";
    // After 0.1 seconds the felled chest still lies there, after 11 it is gone. Either way A must
    // count, so B and C are enough.
    for (const double seconds : {0.1, 11.0}) { // it lies there for a while
        Stage(chests, R"({ "OnDestroy": { "_resources": ["@A", "@B", "@C"] } })");
        Fell("A");
        game.Run(seconds);
        Start();
        Fell("B");
        EXPECT_FALSE(Step().IsDone());
        Fell("C");
        EXPECT_TRUE(Step().IsDone()) << seconds;
    }
    // Here the chests are looked up below the parent, and an empty group has to pass.
    Stage(chests, R"({ "OnDestroy": {)" + belowParent + "} }");
    for (const std::string name : {"A", "B", "C"}) Fell(name);
    game.Run(11);
    Start();
    EXPECT_TRUE(Step().IsDone()) << "none is left";
}

TEST_F(ResourceConditions, AGoalThatIsStillOffIsWaitedFor)
{
    // The goal exists but its tree is off. This must not be taken for an empty group, which would
    // pass at once.
    Stage(R"({ "name": "A", "components": [ { "MainGoalSpawn": {} } ],
               "children": [ { "name": "Goal", "template": "Tree", "active": false } ] })",
          R"({ "OnResorcesExtract": { "_findInGeneratedChunk": true } })");
    Start();
    EXPECT_FALSE(Step().IsDone());
    EXPECT_EQ(Step().Progress(), 0);
    Thing("A/Goal").SetActive(true);
    // The condition needs this frame to find the tree before it falls.
    game.RunFrame();
    Fell("A");
    EXPECT_TRUE(Step().IsDone());
}

TEST_F(ResourceConditions, SpawnPointsCountBeforeTheirNodesAreThere)
{
    // The short load distance keeps the nodes from appearing by themselves, as the stage is far
    // from the player.
    const std::string spawn =
        R"("components": [ { "ExtractableResourceSpawn": { "_template": "Tree", "_loadDistance": 1 } } ])";
    Stage(R"({ "name": "A", )" + spawn + R"(}, { "name": "B", "position": [4, 0, 0], )" + spawn + "}",
          R"({ "OnResorcesExtractFromSpawner": { "_useBlinkTutorial": true, "_useInitDelay": true, "_initDelay": 1, )" +
              belowParent + "} }");
    Start();
    // Nothing is looked up until the delay of one second is over. After that both points count,
    // though neither has a node yet.
    EXPECT_EQ(Count(), "0/0");
    game.Run(1.1);
    EXPECT_EQ(Count(), "0/2");

    // Nodes that arrive after the step began must blink too.
    for (const char* name : {"A", "B"}) Thing<ExtractableResourceSpawn>(name).Load();
    EXPECT_EQ(Blinking("A"), "A");
    Hit("B", 5);
    // A blow on B ends A's blinking as well, with no flag set for it here.
    EXPECT_EQ(Blinking("A"), "");
    // Half of one tree out of two: 0.5 / 2.
    EXPECT_FLOAT_EQ(Step().Progress(), 0.25f);
}

TEST_F(ResourceConditions, DeliveriesAreCountedOnAcrossRestarts)
{
    // The pile holds 4 before the step begins and gets 2 more. Without `_cargoCheck` only
    // deliveries count, from 0 or from the saved number. With it the count begins at the 4 in
    // stock, unless a number was saved: then 1 goes on to 3. A full pile is 20 at the first level.
    // The count may pass the need, as in 6/5.
    const struct {
        std::string members, saved, atStart, afterTwoMore;
    } cases[] = {{R"("_cargoNeed": 5)", "", "0/5", "2/5"},
                 {R"("_cargoNeed": 5)", "3", "3/5", "5/5"},
                 {R"("_cargoNeed": 5, "_cargoCheck": true)", "", "4/5", "6/5"},
                 {R"("_cargoNeed": 5, "_cargoCheck": true)", "1", "1/5", "3/5"},
                 {R"("_needFullCargo": true, "_cargoCheck": true)", "", "4/20", "6/20"}};
    for (const auto& [members, saved, atStart, afterTwoMore] : cases) {
        Stage(stockpile, R"({ "OnAddToCargo": { "_cargo": "@pile", )" + members + "} }");
        auto& pile = Thing<ResourcesCargo>("Pile");
        // This has to come before Start, or it would count as a delivery.
        pile.AddResources(nullptr, 4);
        Start(saved);
        EXPECT_EQ(Count(), atStart) << members;
        pile.AddResources(nullptr, 2);
        game.Run(1);
        EXPECT_EQ(Count(), afterTwoMore) << members;
        EXPECT_EQ(Kind().SaveData(), afterTwoMore.substr(0, 1));
        EXPECT_EQ(Step().IsDone(), afterTwoMore == "5/5" || afterTwoMore == "6/5");
    }
    EXPECT_EQ(Hint(), "Pile");
}

TEST_F(ResourceConditions, AStepThatBeginsBeforeItsStockpileHasLoadedLooksAgain)
{
    Stage(stockpile, R"({ "OnAddToCargo": { "_cargo": "@pile", "_needFullCargo": true } })");
    // A first level holds 20, so 25 would pass if that need were kept. Once the pile has its
    // second level the need is 40, and the step must stay open.
    Start("25"); // more than its first level holds
    auto& pile = Thing<ResourcesCargo>("Pile");
    pile.Config()->LevelUp(&pile);
    game.Run(1);
    EXPECT_EQ(Count(), "25/40");
    EXPECT_FALSE(Step().IsDone());
}

TEST_F(ResourceConditions, PlacingAnItemPassesItsStep)
{
    Stage(R"({ "id": "bench", "name": "Bench", "active": false,
               "components": [ { "PlaceableItem": { "_placeableItemType": "Static", "_graphicRoot": "@bench" } } ] })",
          R"({ "OnItemPlaced": { "_item": "@bench" } })");
    Start();
    // The hint has to find the item while it is still off.
    EXPECT_EQ(Hint(), "Bench");
    EXPECT_FALSE(Step().IsDone());
    // Switching it on is the placing, and the step passes within the call, with no frame run.
    Thing("Bench").SetActive(true);
    EXPECT_TRUE(Step().IsDone());
}

TEST_F(ResourceConditions, OfSeveralSitesThePanelCountsTheFullOnesAndListsWhatTheOthersTake)
{
    // The site's name serves as id and save key too, which keeps the two sites apart.
    const auto site = [](const std::string& name, const std::string& price) {
        return R"({ "id": ")" + name + R"(", "name": ")" + name + R"(", "template": "Build Site", "saveKey": ")" +
               name + R"(", "set": { "CraftableObject": { "_recipe": { "_requiredResources": [)" + price + "] } } } }";
    };
    Stage(site("Swing", R"({ "_craftResource": "Wood", "count": 20 }, { "_craftResource": "Screw", "count": 8 })") +
              "," + site("Kennel", R"({ "_craftResource": "Wood", "count": 10 })"),
          R"({ "OnSitesFilled": { "_sites": ["@Swing", "@Kennel"] } })");
    Start();
    // The row is fetched once, before anything is delivered, and must follow the deliveries by
    // itself.
    const auto row =
        std::dynamic_pointer_cast<QuestResourcesRequirment>(Kind<IConditionQuestPanelRequirement>().GetRequirements());
    const auto pour = [&](const std::string& name, const char* item, int count) {
        Thing<CraftableObject>(name).AddResource(Assets::Require<CommonItem>(item), count);
        game.Run(0.1);
    };
    pour("Swing", "Wood", 20);
    // 20 of 38 goods are delivered, but Swing still lacks its screws. With several sites neither
    // the count nor the progress moves until one is full.
    EXPECT_TRUE(Count() == "0/2" && Step().Progress() == 0) << "most of the goods, but no site";
    pour("Swing", "Screw", 8);
    pour("Kennel", "Wood", 3);
    EXPECT_TRUE(Count() == "1/2" && Step().Progress() == 0.5f);
    // Swing is full and has left the list; Kennel still takes 10 - 3 = 7 wood.
    EXPECT_EQ(row->requiredResources().GetTotalCount(), 7);
}

TEST_F(ResourceConditions, WhatFullSitesHaveCostIsListedNoMore)
{
    // With a single site the goods are counted, 3/4, and not the sites. The second condition asks
    // him to come to the far stage, which he never does, so the step stays open after the site is
    // full and the list can still be read.
    Stage(R"({ "id": "site", "name": "Site", "template": "Build Site", "saveKey": "site", "set": { "CraftableObject": {
                 "_enterPoint": "@site", "_recipe": { "_requiredResources": [ { "_craftResource": "Wood", "count": 4 } ] } } } })",
          R"({ "OnSitesFilled": { "_sites": ["@site"] } },
             { "OnPlayerCloseToPoint": { "_targetPoint": "@things", "_distance": 2 } })");
    Start();
    const auto price =
        std::dynamic_pointer_cast<QuestResourcesRequirment>(Kind<IConditionQuestPanelRequirement>().GetRequirements());
    Thing<CraftableObject>("Site").AddResource(Assets::Require<CommonItem>("Wood"), 3);
    game.Run(0.1);
    EXPECT_TRUE(Count() == "3/4" && !price->IsComplete());
    Thing<CraftableObject>("Site").AddResource(Assets::Require<CommonItem>("Wood"), 1);
    game.Run(0.1);
    // The full site leaves nothing to pay, although the step itself goes on.
    EXPECT_TRUE(Kind().IsDone() && price->IsComplete() && !Step().IsDone());
}
