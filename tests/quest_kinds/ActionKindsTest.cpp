/*
 * Runs quest steps written as JSON and compares what is switched on, worn or carried while a step
 * is open with what is there once it is passed. BeginWith stages things and a step and starts it,
 * Pass completes that step, and SwitchedOn turns the staged things into one string to compare. The
 * tests about restarts add objects under their own save keys instead, because there it matters
 * what a loaded step remembers. Bag, treasures and player carry over between the parts of a test,
 * so the order of those parts matters.
 */
#include "engine/physics/Collider.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "items/equipment/EquipmentItemSerialized.hpp"
#include "kernel/services/IDiNode.hpp"
#include "quest_kinds/KindTest.hpp"
#include "resources/pickups/ExpeditionTreasureType.hpp"

/// What steps do to plain things and to the player.
class ActionKinds : public KindTest {
protected:
    /// A step with these actions begins, and stays open until `Pass`.
    void BeginWith(const std::string& actions, const std::string& things = "")
    {
        Stage(things, R"({ "EmptyCondition": {} })", actions);
        Start();
        game.RunFrame();
    }
    void Pass()
    {
        Step().ValidationComplete();
        game.RunFrame();
    }
    /// The things that are on, and those whose collider is: "lamp gate* ".
    std::string SwitchedOn() const
    {
        std::string names;
        // The walk starts at the lamp's parent, so a test that calls this must stage a thing named
        // Lamp. The parent is visited too and is left out by its name. Returning false lets the
        // walk go on, and children follow their parent: Cage, Door, Lock, Seeds.
        Thing("Lamp").GetParent()->VisitSubtree(Scenes::Search::All, [&](const SceneObject& thing) {
            if (thing.name == "Things") return false;
            const auto* const collider = thing.GetComponent<Collider>();
            if (thing.IsActive()) names += thing.name + (collider && collider->IsEnabled() ? "* " : " ");
            return false;
        });
        return names;
    }
};

TEST_F(ActionKinds, ThingsAreSwitchedWhenAStepBeginsAndWhenItIsPassed)
{
    // Found beforehand so that the treasure check has both outcomes below: the seeds go because
    // Seed Box is found, the radio stays because Old Radio is not.
    Assets::Require<ExpeditionTreasureType>("Seed Box").SetComplete();
    const std::string things = R"(
        { "id": "lamp", "name": "Lamp" },
        { "id": "gate", "name": "Gate", "components": [ { "BoxCollider": {} } ] },
        { "id": "cage", "name": "Cage", "components": [ { "BoxCollider": {} } ], "children": [
            { "name": "Door", "components": [ { "BoxCollider": {} } ] },
            { "id": "lock", "name": "Lock", "active": false, "components": [ { "BoxCollider": {} } ] } ] },
        { "id": "seeds", "name": "Seeds" }, { "id": "radio", "name": "Radio" }, { "id": "bell", "name": "Bell", "active": false })";
    // The text before is read while the step is open, the text after once it is passed. The two
    // cage cases differ in the inactive lock: with _collectInactive its collider is switched off
    // too, which shows as "Lock " without a star once the second action turns the lock on. Without
    // that setting it comes up as "Lock* ".
    const struct {
        std::string action, before, after;
    } cases[] = {
        {R"({ "SetActiveGO": { "_sceneObject": "@lamp", "_state": true, "_doNegativeonStart": true } })",
         "Gate* Cage* Door* Seeds Radio ", "Lamp Gate* Cage* Door* Seeds Radio "},
        {R"({ "Control_Collider": { "_collider": "@gate", "_stateOnFire": true } })",
         "Lamp Gate Cage* Door* Seeds Radio ", "Lamp Gate* Cage* Door* Seeds Radio "},
        {R"({ "SetActiveComponent": { "_component": "@gate:BoxCollider" } })", "Lamp Gate* Cage* Door* Seeds Radio ",
         "Lamp Gate Cage* Door* Seeds Radio "},
        {R"({ "SetCollidersState": { "_collidersRoot": "@cage" } }, { "SetActiveGO": { "_sceneObject": "@lock", "_state": true } })",
         "Lamp Gate* Cage Door Seeds Radio ", "Lamp Gate* Cage* Door* Lock* Seeds Radio "},
        {R"({ "SetCollidersState": { "_collidersRoot": "@cage", "_collectInactive": true, "_stateOnComplete": false } },
            { "SetActiveGO": { "_sceneObject": "@lock", "_state": true } })",
         "Lamp Gate* Cage* Door* Seeds Radio ", "Lamp Gate* Cage Door Lock Seeds Radio "},
        {R"({ "DisableSceneobject": { "_checkByThreasure": true, "_threasure": "Seed Box", "_go": "@seeds" } },
            { "DisableSceneobject": { "_checkByThreasure": true, "_threasure": "Old Radio", "_go": "@radio" } },
            { "DisableSceneobject": { "_go": "@lamp" } })",
         "Lamp Gate* Cage* Door* Seeds Radio ", "Lamp Gate* Cage* Door* Radio "},
        {R"({ "CustomAction": { "onActionStart": [ { "target": "@lamp", "call": "SetActive", "arg": false } ],
                "onActionFire": [ { "target": "@bell", "call": "SetActive", "arg": true } ] } })",
         "Gate* Cage* Door* Seeds Radio ", "Gate* Cage* Door* Seeds Radio Bell "},
    };
    for (const auto& [action, before, after] : cases) {
        // Staging puts the things back as written, so no case sees what the one before it
        // switched.
        BeginWith(action, things);
        EXPECT_EQ(SwitchedOn(), before) << action;
        Pass();
        EXPECT_EQ(SwitchedOn(), after) << action;
    }

    BeginWith(
        R"({ "DelayedAction": { "_delay": 0.5, "onActionStart": [ { "target": "@lamp", "call": "SetActive", "arg": false } ],
        "onActionEnded": [ { "target": "@bell", "call": "SetActive", "arg": true } ] } })",
        things);
    Pass();
    // The step's object goes off while the half second is still running. Were the wait tied to
    // that object, the bell would stay off.
    Step().Owner().SetActive(false);
    EXPECT_EQ(SwitchedOn(), "Gate* Cage* Door* Seeds Radio ");
    game.Run(0.5);
    EXPECT_EQ(SwitchedOn(), "Gate* Cage* Door* Seeds Radio Bell ") << "a wait outlasts its step";
}

TEST_F(ActionKinds, AfterAScriptedMomentHeHasHisToolBack)
{
    const auto worn = [] {
        const auto tool = PlayerRoot::Find()->RequireInChildren<CharacterEquipment>().GetSlot(EquipmentItemType::Tool);
        return tool ? tool->element->name : "";
    };
    // An assertion that ends the test, because the later checks tell a changed tool from an
    // unchanged one by this name.
    ASSERT_EQ(worn(), "Pickaxe");
    PlayerRoot::Find()->Require<GameplayAttributes>().AddTag(GameplayTag::CharacterInAction);
    const std::string lend = R"({ "Player_SetEqupment": { "_item": "Watering Can" } })";
    BeginWith(lend);
    Pass();
    EXPECT_EQ(worn(), "Pickaxe") << "he has no can";

    EquipmentItemSerialized can;
    can.Item = &Assets::Require<EquipmentItem>("Watering Can");
    // Hens are added until the bag refuses a new slot, so the loop relies on the bag having a
    // limit.
    while (Bag().AddNewSlot(Item("Hen"), 1)) {
    } // a full bag takes what he is given
    can.AddSlot(Bag(), &IDiNode::Of(*PlayerRoot::Find()));
    // Beginning the step leaves the pickaxe in his hand; the can replaces it when the step is
    // passed.
    BeginWith(lend);
    EXPECT_EQ(worn(), "Pickaxe");
    Pass();
    EXPECT_EQ(worn(), "Watering Can");
    BeginWith(R"({ "Player_ExecuteEqupment": { "_item": "Watering Can" } })");
    Pass();
    // The can is put away about a second after the step is passed: it is still worn at 0.9 seconds
    // and gone at 1.1.
    game.Run(0.9);
    EXPECT_EQ(worn(), "Watering Can");
    game.Run(0.2);
    EXPECT_EQ(worn(), "Pickaxe");
}

TEST_F(ActionKinds, WhatHeHasCollectedSinceAStepBeganStaysHisAfterARestart)
{
    // The first round gives 5 stones and he collects 3 more. In the second the step is loaded
    // under the same save key and must leave the 8 alone: giving again would make 13, setting the
    // amount back would make 5.
    for (const int held : {5, 8}) {
        game.Add(R"({ "saveKey": "gift", "components": [ { "TemplateSaveKeysContainer": {} },
            { "ConditionValidator": { "_conditionArray": { "Conditions": [ { "EmptyCondition": {} } ] } } },
            { "GameActionOnValidation": { "_events": [ { "AddQuestItems": { "_atStart": true,
                "_item": { "CommonItemSerialized": { "element": "Stone", "amount": 5 } } } } ] } } ] })");
        game.Run(0.1);
        EXPECT_EQ(Bag().GetAmount(Item("Stone")), held);
        Bag().Add(Item("Stone"), 3);
        game.Restart();
    }

    // The stones already fill the one place, so nothing of the five wood is added, not even a
    // part.
    Bag().SetMaxItems(1);
    BeginWith(R"({ "AddQuestItems": { "_item": { "CommonItemSerialized": { "element": "Wood", "amount": 5 } } } })");
    Pass();
    EXPECT_EQ(Bag().GetAmount(Item("Wood")), 0);
    EXPECT_EQ(game.CountLogged("Inventory is full"), 1) << "or nobody would know why he has none";
}

TEST_F(ActionKinds, WhatAStepHasGivenItDoesNotGiveAgainAtALoad)
{
    // This and the next helper return the tail of an action: the caller opens the action and its
    // settings, and the text closes both. A changed brace here breaks the callers' JSON.
    const auto gift = [](const char* item) {
        return R"("_showClaimButton": true, "_data": { "items": [ { "CommonItemSerialized": { "element": ")" +
               std::string(item) + R"(", "amount": 7 } } ] } } })";
    };
    const auto five = [](const char* item) {
        return R"("_item": { "CommonItemSerialized": { "element": ")" + std::string(item) + R"(", "amount": 5 } } } })";
    };
    const auto load = [&](const std::string& key, const std::string& actions) -> ConditionValidator& {
        auto& step = game.Add(R"({ "saveKey": ")" + key + R"(", "components": [ { "TemplateSaveKeysContainer": {} },
            { "ConditionValidator": { "_validateOnLoadIfDone": true, "_conditionArray": { "Conditions": [ { "EmptyCondition": {} } ] } } },
            { "GameActionOnValidation": { "_events": [)" +
                              actions + "] } } ] }");
        game.Run(0.1);
        return step.Require<ConditionValidator>();
    };
    // One step stays open with its announcement begun, the other is returned to be passed. Both
    // are added again after a restart, under the same keys.
    const auto play = [&]() -> ConditionValidator& {
        load("open", R"({ "ShowComingSoonPopup": { "_executeAt": "Start", )" + gift("Metal Plate"));
        return load("passed", R"({ "AddQuestItems": { )" + five("Stone") +
                                  R"(, { "AddQuestItems": { "_atStart": true, )" + five("Wood") +
                                  R"(, { "ShowComingSoonPopup": { )" + gift("Screw"));
    };
    const auto amounts = [] {
        std::string text;
        for (const char* item : {"Stone", "Wood", "Screw", "Metal Plate"})
            text += std::to_string(Bag().GetAmount(Item(item))) + " ";
        return text;
    };
    play().ValidationComplete();
    game.Run(0.1);
    // Stone and wood arrive directly, but the gifts of the two announcements are still unclaimed.
    EXPECT_EQ(amounts(), "5 5 0 0 ");
    // One amount goes up and one down, so that both giving again and setting back to 5 would show.
    Bag().Add(Item("Stone"), 3);
    Bag().SetAmount(Item("Wood"), 2);
    // The first load hands over the two unclaimed gifts, 7 of each. The later loads must add
    // nothing, or the screws would stand at 14.
    for (int start = 0; start < 3; ++start) {
        game.Restart();
        play();
        EXPECT_EQ(amounts(), "8 2 7 7 ") << start;
    }
}
