/*
 * Checks the quest conditions and actions that deal with crafting, announcements, treasures and
 * whole quest lines, against the game's real workshop and laboratory. A typical test stages a
 * step, starts it, causes an event through the fixture's helpers and then asks Kind whether the
 * condition is done. Workshop crafts are ordered, finished and collected in one go by
 * CraftAndCollect, while StartKits leaves a laboratory craft running so that a test can decide
 * when its time passes. Stations, recipes and the bag keep their state between the steps of a
 * test, which is why some tests clear the process slots or set a count by hand.
 */
#include "crafting/radio/RadioWindow.hpp"
#include "crafting/radio/UICraftTableButton.hpp"
#include "crafting/stations/CraftStationBehaviour.hpp"
#include "crafting/workshop/UICraftTable.hpp"
#include "crafting/workshop/window/UICraftTableRecipeSlot.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quest_kinds/KindTest.hpp"
#include "quests/branches/IsBranchComplete.hpp"
#include "quests/conditions/IExportCondition.hpp"
#include "quests/steps/QuestStepDebug.hpp"
#include "quests/steps/ValidatorsSequence.hpp"
#include "quests/tutorials/NewFeatureWindow.hpp"
#include "resources/pickups/ExpeditionTreasureType.hpp"
#include "save/SaveServicePrefs.hpp"
#include "support/Price.hpp"
#include "support/Shown.hpp"
#include "support/TestBalance.hpp"
#include "ui/UIManager.hpp"
#include "upgrades/bench/UpgradeBenchEquipment.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"
#include "upgrades/timer/ProcessTimer.hpp"

// TestBalance is the first base, so it is constructed before KindTest and destroyed after it. Keep
// that order: whatever it sets up is in place before the game's fixture is built.
class CraftingKindsTest : TestBalance, public KindTest {
protected:
    // For steps whose actions are what matters: nothing in those tests meets this condition while
    // they look, so the step stays open unless it is completed by hand.
    static constexpr const char* never = R"({ "OnCraftStationPanelClose": {} })";

    static UICraftTable& Table() { return *UIManager::GetModule<UICraftTable>(); }
    // Looked up at every call and not kept, since tests restart the game between uses. The result
    // of Find is not checked, so the scene must have a laboratory.
    static CraftStationBehaviourProcess& Lab()
    {
        return CraftStationBehaviour::Find(CraftStationEnumType::Laboratory)->Process();
    }
    static CraftTableSlot& Entry(std::string_view recipe)
    {
        return *Table().FindSlot(&Assets::Require<UpgradeRecipe>(recipe));
    }

    static void CraftAndCollect(CraftTableSlot& entry)
    {
        // The price comes first, because the order is paid from what he carries. The recipe slot
        // is asked for after ordering, and its timer is brought to its end before the click that
        // collects.
        GivePriceOf(*entry.recipe);
        Table().OnCraftSlot(entry);
        UICraftTableRecipeSlot& slot = *Table().GetRecipeSlot(entry.recipe.Get());
        slot.Timer().FullSkip();
        slot.Timer().SetDone();
        slot.OnGetClick();
    }
    static void StartKits()
    {
        const auto& kits = Assets::Require<UpgradeRecipe>("Aid Lab Recipe");
        GivePriceOf(kits);
        // The craft is left running. Tests let its time pass with RemoveLostTimeAllSlots or with a
        // restart that lasts 600 seconds.
        Lab().StartCraft(*Lab().GetRecipeSlot(&kits));
    }
};

TEST_F(CraftingKindsTest, CraftsAtTheWorkshopAreCountedOnFromTheSavedCount)
{
    Stage(
        "",
        R"({ "IsCraftOnCraftTable": { "_craftRecipe": "Plank Craft Table Recipe", "_needToCraft": 3, "_checkHasCraftedBefore": false } })");
    // The step is loaded with one craft already counted, so the next makes 2 of 3 and the one
    // after it completes the step.
    Start("1");
    CraftAndCollect(Entry("Plank Craft Table Recipe"));
    EXPECT_EQ(Count(), "2/3");
    EXPECT_EQ(Kind().SaveData(), "2");
    CraftAndCollect(Entry("Plank Craft Table Recipe"));
    EXPECT_TRUE(Kind().IsDone());

    // Without _checkHasCraftedBefore set to false, an earlier craft is enough at once. The need of
    // 9 shows that the number is not weighed then.
    Stage("", R"({ "IsCraftOnCraftTable": { "_craftRecipe": "Plank Craft Table Recipe", "_needToCraft": 9 } })");
    Start();
    EXPECT_TRUE(Kind().IsDone()) << "he has crafted one before";
}

TEST_F(CraftingKindsTest, CraftsAtAStationCountAsTheConditionSays)
{
    struct Case {
        const char* settings;
        bool isDoneByStart, isDoneByEnd;
    };
    // One craft is started in each case. It meets a need of 1 when it is ready, and a need of 2
    // only if its resources are counted. With _dontWaitCraft the start alone is enough, even for a
    // need of 2, unless _checkCountsAnywhere brings the number back into play.
    for (const Case& tried :
         {Case{R"("_needToCraft": 1)", false, true}, Case{R"("_needToCraft": 2)", false, false},
          Case{R"("_needToCraft": 2, "_countResources": true)", false, true},
          Case{R"("_needToCraft": 2, "_dontWaitCraft": true)", true, true},
          Case{R"("_needToCraft": 2, "_dontWaitCraft": true, "_checkCountsAnywhere": true)", false, false}}) {
        // Removes the craft that the case before has left in the station, which would otherwise be
        // counted here as well.
        Lab().SetProcessSlots({});
        Stage(
            "",
            std::string(
                R"({ "CraftStationRecipeCraftCountIsHas": { "_type": "Laboratory", "_recipe": "Aid Lab Recipe", "_checkHasCraftedBefore": false, )") +
                tried.settings + "} }");
        Start();
        StartKits();
        EXPECT_EQ(Kind().IsDone(), tried.isDoneByStart) << tried.settings;
        Lab().RemoveLostTimeAllSlots(600);
        game.RunFrame();
        EXPECT_EQ(Kind().IsDone(), tried.isDoneByEnd) << tried.settings;
    }
}

TEST_F(CraftingKindsTest, WhatAStationFinishesWhileTheGameIsClosedCountsAndWhatIsUnderWayDoesNot)
{
    struct Case {
        const char* settings;
        int needed;             ///< how many of the two that he has ordered must be ready
        std::string saved = ""; ///< by the step
    };
    // The first two settings accept crafts from before the step, the last two do not and depend on
    // what the step itself has saved. Each pair asks once for one craft and once for both.
    Case cases[] = {{R"("_needToCraft": 1)", 1},
                    {R"("_needToCraft": 2, "_checkCountsAnywhere": true)", 2},
                    {R"("_needToCraft": 1, "_checkHasCraftedBefore": false)", 1},
                    {R"("_needToCraft": 2, "_checkHasCraftedBefore": false, "_checkCountsAnywhere": true)", 2}};
    const auto begin = [this](const std::string& settings, const std::string& saved) {
        Stage("", R"({ "CraftStationRecipeCraftCountIsHas": { "_type": "Laboratory", "_recipe": "Aid Lab Recipe", )" +
                      settings + "} }");
        Start(saved);
    };
    StartKits();
    StartKits();
    for (int ready = 0; ready <= 2; ++ready) {
        // The two crafts finish one after the other: the first restart lets no time pass, and each
        // of the next two lasts long enough for one more to be ready.
        game.Restart(ready == 0 ? 0 : 600);
        game.Run(0.1);
        for (Case& tried : cases) {
            // Each setting continues from its own save of the round before, as a step does that
            // was open when the game was closed.
            begin(tried.settings, tried.saved);
            EXPECT_EQ(Kind().IsDone(), ready >= tried.needed) << tried.settings << ready;
            tried.saved = Kind().SaveData();
        }
    }
    // Both crafts are ready by now, but with an empty save they belong to the time before the step
    // and do not count.
    begin(cases[2].settings, "");
    EXPECT_FALSE(Kind().IsDone()) << "a step that begins only now asks for one more";
}

TEST_F(CraftingKindsTest, AStepThatBringsABenchAsksForThePriceOfItsRealLevel)
{
    Stage(R"({ "id": "bench", "name": "Bench", "template": "Tool Bench", "saveKey": "test_bench", "active": false,
        "components": [ { "PickaxeBenchInfo": { "_upgradePanel": "@bench/Panel" } } ], "set": {
        "UpgradeBenchEquipment": { "_recipe": "Pickaxe Bench", "_equipmentItem": "Pickaxe", "_toolBenchInfo": "@bench" } } })",
          R"({ "IsCraftOnCraftTable": { "_craftRecipe": "Plank Craft Table Recipe", "_needToCraft": 1,
        "_countResources": true, "_upgradeBenchEquipment": "@bench" } })");
    auto& bench = Thing<UpgradeBenchEquipment>("Bench");
    // The bench must know his equipment before the step asks for a price, because the price
    // depends on the level of the pickaxe he has. The 4 comes from there and replaces the need of
    // 1 in the settings.
    bench.SetEquipmentAndInventory(PlayerRoot::Find()->Require<CharacterEquipment>(), Inventory());
    bench.SetInfo(&Bag());
    Start();
    EXPECT_EQ(Count(), "0/4") << "the second pickaxe";
}

TEST_F(CraftingKindsTest, ALookIntoTheWorkshopEndsWhenItsWindowCloses)
{
    Stage("", R"({ "OnCraftStationPanelClose": { "_stationType": "Workshop" } })");
    Start();
    // Opening the window is not enough, however long it is open; the condition waits for the
    // closing.
    Table().Show();
    game.Run(0.5);
    EXPECT_FALSE(Kind().IsDone());
    Tap("Close");
    game.Run(0.5);
    EXPECT_TRUE(Kind().IsDone());
}

TEST_F(CraftingKindsTest, AStationsConditionIsRebuiltFromItsExport)
{
    Stage(
        "",
        R"({ "CraftStationRecipeCraftCountIsHas": { "_type": "Laboratory", "_recipe": "Aid Lab Recipe", "_canBeExported": true,
        "_dontWaitCraft": true, "_useKey": true, "_tutorKey": { "_refType": "Key", "_type": "ExpeditionExit" } } })");
    const std::string record = Kind<IExportCondition>().Export();
    // Compared letter by letter, so the names, their order and the defaults written along with
    // them are all part of the format. checkHasCraftedBefore is in the record although the step
    // above does not set it.
    EXPECT_EQ(record, R"({"type":1,"craftRecipe":"Aid Lab Recipe","tutorTarger":{"instanceID":0},"useKey":true,)"
                      R"("keyTarget":128,"dontWaitCraft":true,"checkHasCraftedBefore":true})");
    Stage("", R"({ "CraftStationRecipeCraftCountIsHas": {} })");
    // The settings arrive before the step starts, on a condition that was staged with none. That
    // it is done below as soon as a craft starts, without any time passing, shows that
    // _dontWaitCraft came across.
    Kind<IExportCondition>().Import(record);
    Start();
    EXPECT_FALSE(Kind().IsDone());
    StartKits();
    EXPECT_TRUE(Kind().IsDone());
}

TEST_F(CraftingKindsTest, AnUnlockIsNoticedWhateverCausesIt)
{
    Stage("", R"({ "IsCraftRecipeIsOpen": { "_craftRecipe": "Wooden Frame Table Recipe" } })");
    Start();
    // Another recipe's unlock must not count. No frame runs between an unlock and its check, so
    // the condition has to react to the event itself.
    Entry("Wrench Table Recipe").Unlock();
    EXPECT_FALSE(Kind().IsDone());
    Entry("Wooden Frame Table Recipe").Unlock();
    EXPECT_TRUE(Kind().IsDone());

    UpgradeRecipe* const kit = &Assets::Require<UpgradeRecipe>("Aid Lab Recipe");
    // Locked first, so that the step does not find the recipe open when it begins.
    Lab().LockRecipe(kit);
    Stage("", R"({ "CraftStationRecipeIsUnlock": { "_type": "Laboratory", "_recipe": "Aid Lab Recipe" } })");
    Start();
    EXPECT_FALSE(Kind().IsDone());
    Lab().UnlockRecipe(kit);
    EXPECT_TRUE(Kind().IsDone());
}

TEST_F(CraftingKindsTest, AFrameThatIsLostCanBeCraftedAgain)
{
    CraftTableSlot& frame = Entry("Wooden Frame Table Recipe");
    // The extra text goes inside the action's settings and therefore has to start with a comma.
    const auto startStep = [&](const std::string& more = "") {
        Stage(R"({ "id": "bridge", "name": "Bridge" })", never,
              R"({ "EnableCraftRecipe": { "_craftRecipe": "Wooden Frame Table Recipe")" + more + "} }");
        Start();
        game.Run(0.1);
    };
    frame.Unlock();
    CraftAndCollect(frame);
    startStep();
    EXPECT_TRUE(frame.IsMaxCraft());
    // While he carries the frame the recipe stays used up. Losing it frees the recipe at once,
    // with no frame of the game in between.
    Bag().Remove(Item("Wooden Frame"), 1);
    EXPECT_FALSE(frame.IsMaxCraft());
    // Marks the recipe as used up again without giving him a frame. With the bridge standing it
    // stays so; without that condition the next step frees it as it begins.
    frame.countCraft = 1;
    startStep(R"(, "_condition": { "IsActiveSceneObject": { "_sceneObject": "@bridge" } })");
    EXPECT_TRUE(frame.IsMaxCraft()) << "he needs it no more";
    startStep();
    EXPECT_FALSE(frame.IsMaxCraft());
}

TEST_F(CraftingKindsTest, AStationGivesBackAOneTimeRecipeButNotWhileItsCraftRuns)
{
    auto& kits = *Lab().GetRecipeSlot(&Assets::Require<UpgradeRecipe>("Aid Lab Recipe"));
    kits.maxCountCraft = 1;
    StartKits();
    // In the first round the only allowed craft is still running, so the recipe stays used up.
    // Emptying the slots ends that, and the same action then gives the recipe back.
    for (const bool isUnderWay : {true, false}) {
        Stage("", never, R"({ "CraftStationRestoreRecipe": { "_type": "Laboratory", "_recipe": "Aid Lab Recipe" } })");
        Start();
        game.Run(0.1);
        EXPECT_EQ(kits.IsMaxCraft(), isUnderWay);
        Lab().SetProcessSlots({});
    }
}

TEST_F(CraftingKindsTest, AStepLeadsToAStationWaitsUntilItIsClosedAndAnnouncesWhatIsNew)
{
    const auto press = [this](std::string_view button) {
        Tap(button);
        game.Run(0.6);
    };
    StartKits(); // so that it is listed
    SaveServicePrefs::SetInt("view_is_first_tutorial_showed_Laboratory", 1);
    Stage("", R"({ "OnCraftStationPanelClose": { "_stationType": "Laboratory" } })",
          R"({ "SetEnableButtonCraftTableUI": {} }, { "ShowRadioTutorial": { "_targetWorkshopKey": "Laboratory" } },
             { "ShowNewFeatureWindow": { "_delay": 1, "_useConfig": false,
                 "_model": { "TitleString": { "text": "Crafting", "localizationKey": "craft_title_all" } } } })");
    Start();
    game.Run(0.5);
    EXPECT_TRUE(Shown<Element>("Glove"));
    DiNodeExternal::Get<UICraftTableButton>()->Show();
    game.Run(0.6);
    EXPECT_TRUE(RequireShown<Element>("Glove").Owner().GetComponentInParent<RadioWindow>());
    press("Open");
    EXPECT_FALSE(Kind().IsDone());

    // A second step closes the station's panel by its action, so the first one is completed
    // although nobody tapped a button.
    Make(R"({ "components": [ { "ConditionValidator": { "_conditionArray": { "Conditions": [)" + std::string(never) +
         R"(] } } }, { "GameActionOnValidation": { "_events": [
             { "CraftStationPopupHide": { "_onStart": true } } ] } } ] })");
    game.Run(0.6);
    EXPECT_TRUE(Kind().IsDone());
    EXPECT_TRUE(Shown<Button>("Open")) << "the list is back";
    // Longer than the announcement's delay of 1 second, yet it holds back while the list is open
    // and comes after that is closed.
    game.Run(1.5);
    EXPECT_FALSE(UIManager::GetModule<NewFeatureWindow>()) << "it does not lie on top";
    press("Close");
    game.Run(0.6);
    EXPECT_TRUE(UIManager::GetModule<NewFeatureWindow>());
}

TEST_F(CraftingKindsTest, QuestItemsLeaveHimWithExactlyTheirAmount)
{
    // The first round starts without screws and gets 5. The others start with 3 and with 8 and
    // must end at 5 as well, so the action sets the amount and does not add to it.
    for (const int more : {0, -2, 3}) {
        if (more) Bag().SetAmount(Item("Screw"), 5 + more);
        Stage("", never, R"({ "AddQuestItems": { "_atStart": true,
            "_item": { "CommonItemSerialized": { "element": "Screw", "amount": 5 } } } })");
        Start();
        game.Run(0.1);
        EXPECT_EQ(Bag().GetAmount(Item("Screw")), 5);
    }
}

TEST_F(CraftingKindsTest, TheGiftOfAnAnnouncementArrivesOnceWheneverTheGameIsClosed)
{
    const auto announce = [this] {
        Stage("", never,
              R"({ "ShowComingSoonPopup": { "_executeAt": "Start", "_showClaimButton": true, "_data": { "showDelay": 1,
            "items": [ { "CommonItemSerialized": { "element": "Screw", "amount": 7 } } ] } } })");
        Start();
        game.Run(0.1);
    };
    announce();
    EXPECT_FALSE(Shown<Button>("Claim"));
    // The announcement is delayed by a second and the game closes before it is seen. Its 7 screws
    // are in the bag after the restart all the same.
    game.Restart();
    EXPECT_EQ(Bag().GetAmount(Item("Screw")), 7);

    announce();
    game.Run(4);
    const Button& claim = ShownButton("Claim");
    // Both taps hit the same button. Together with the 7 from before the total must be 14; a gift
    // per tap would make 21.
    Tap(claim);
    Tap(claim);
    game.Run(0.4);
    EXPECT_TRUE(Shown<Element>("Flying Sprite(Clone)"));
    game.Run(2);
    EXPECT_FALSE(Shown<Button>("Claim"));
    game.KillAndRestart();
    EXPECT_EQ(Bag().GetAmount(Item("Screw")), 14);
}

TEST_F(CraftingKindsTest, ATreasureStaysFound)
{
    const auto treasure = [](const char* name) { return &Assets::Require<ExpeditionTreasureType>(name); };
    treasure("Seed Box")->SetComplete();
    game.Restart();
    EXPECT_TRUE(treasure("Seed Box")->IsComplete());
    EXPECT_FALSE(treasure("Old Radio")->IsComplete());
}

TEST_F(CraftingKindsTest, ABranchIsWatchedUpToOneOfItsQuests)
{
    // The branch object is inactive and merely holds the controller that the step watches.
    // Completing that controller completes the step without a frame in between.
    Stage(
        R"({ "id": "branch", "name": "Branch", "active": false, "components": [ { "ConditionValidator": { "_conditionArray": { "Conditions": [
            { "IsBranchComplete": { "_branchController": { "_branchConfig": { "Config": "Old Well", "BranchSaveKey": "watched" } } } } ] } } } ] })",
        R"({ "CheckQuestFromConfig": { "_questBranchValidator": "@branch", "_questID": 1 } })");
    Start();
    EXPECT_FALSE(Kind().IsDone());
    Thing<ConditionValidator>("Branch")
        .conditionArray()
        .GetConditions<IsBranchComplete>()
        .at(0)
        ->BranchController()
        .SetComplete();
    EXPECT_TRUE(Kind().IsDone());
}

TEST_F(CraftingKindsTest, AllQuestsAreSkippedUpToTheFinalOne)
{
    game.Restart(); // with its quest line
    Stage("", never, R"({ "CompleteAllQuests": {} })");
    Start();
    game.Run(0.5);
    Step().ValidationComplete();
    const auto& line = *DiNodeExternal::Get<ValidatorsSequence>();
    EXPECT_TRUE(game.RunUntil([&] { return line.lastActivatedQuest()->IsFinalValidator(); }));
    // One more second, to see that the skipping stops at the final quest and does not complete it
    // too.
    game.Run(1);
    EXPECT_FALSE(line.lastActivatedQuest()->IsDone());
}

TEST_F(CraftingKindsTest, AStepOfALineSkipsThoseThatFollowIt)
{
    Assets::Require<ExpeditionTreasureType>("Old Radio").SetComplete();
    for (const std::string action :
         {R"({ "CompleteQuestsByTreasure": { "_validators": ["@1", "@2"], "_treasure": "Old Radio" } })",
          R"({ "CompleteAllQuests": { "_sequence": "@line" } })"}) {
        const std::string empty = R"({ "EmptyCondition": {} })";
        // The first step carries the action and the last is final. Both actions must complete the
        // two between them, whether these are named one by one or reached through the line, and
        // leave the last one open.
        Begin({{empty, action}, {empty, ""}, {empty + "," + empty, ""}, {empty, ""}});
        StepAt(3).SetFinalValidator(true);
        StepAt(0).Owner().GetParent()->AddComponent<QuestStepDebug>();
        game.Run(1);
        StepAt(0).Debug_ForceComplete();
        game.Run(2);
        EXPECT_TRUE(StepAt(1).IsDone() && StepAt(2).IsDone()) << action;
        EXPECT_TRUE(StepAt(3).Owner().IsActive() && !StepAt(3).IsDone()) << action;
    }
}
