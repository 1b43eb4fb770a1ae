/*
 * Plays the branch "Old Well", generated lines of steps, the debug calls that force steps, and the
 * level reports, in a whole running game instead of on a small stage. A test brings the game to a
 * step, acts or forces quests, often restarts or loads a save, and compares the current step, the
 * stored preferences and the reports. Some tests first rewrite the branch's list in memory and do
 * so again after a restart. The short helpers look up their service at each call, so they stay
 * usable across restarts.
 */
#include "engine/data/Assets.hpp"
#include "engine/data/ContentReader.hpp"
#include "engine/data/GameFile.hpp"
#include "engine/platform/Files.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/utilities/StringUtilities.hpp"
#include "quests/branches/IsBranchComplete.hpp"
#include "quests/panel/UIQuestInfo.hpp"
#include "quests/panel/requirements/QuestResourcesRequirment.hpp"
#include "quests/reports/BranchQuestsLevelEvents.hpp"
#include "quests/reports/MainQuestsLevelEvents_FixedType.hpp"
#include "quests/reports/QuestsAnalyticsNumberConfig.hpp"
#include "quests/steps/QuestStepDebug.hpp"
#include "quests/steps/SequenceConfig.hpp"
#include "quests/steps/ValidatorsSequence.hpp"
#include "quests/tutorials/NewFeatureWindow.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "resources/sites/PlaceableItem.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/scenes/SceneLoadUtility.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "spare/quests/ConditionsGenerator.hpp"
#include "support/Item.hpp"
#include "support/Newcomer.hpp"
#include "support/Reports.hpp"
#include "support/TaskOf.hpp"
#include "support/TestBalance.hpp"
#include "ui/UIManager.hpp"
#include "world/World.hpp"
#include <gtest/gtest.h>

namespace {

ValidatorsSequence& Line() { return *DiNodeExternal::Get<ValidatorsSequence>(); }
std::string CurrentStep() { return Line().lastActivatedQuest()->Owner().name; }
CharacterInventoryCollection& Bag() { return DiNodeExternal::Get<CharacterInventory>()->Collection(); }

std::vector<ExtractableResource*> StandingWellRubble()
{
    auto heaps = Scenes::RequireObject("Well Rubble").GetComponentsInChildren<ExtractableResource>(Scenes::Search::All);
    // Felled heaps can still be found below the rubble, so they are sorted out here. An empty
    // result means that the digging is over.
    std::erase_if(heaps, [](const auto* heap) { return heap->IsFelled(); });
    return heaps;
}

/// For this run of the game, "Old Well" is another list.
void Rewrite(const std::string& members)
{
    auto& list = Assets::Require<ConditionsGenerationConfig>("Old Well");
    // Reads the members into the loaded list itself, so steps built afterwards follow the new
    // text. It throws std::runtime_error when two elements share a _uniqueName.
    ContentReader().ReadMembers(list.GetType(), &list, Json::Parse(members));
}

// This order fixes the letters of StatesOf(): the first stands for Wood, the second for Stone.
constexpr std::array errands{"Wood", "Stone", "Water", "Plank", "Screw"};

/// Builds a step for each errand, which waits for one piece of it.
SceneObject& GenerateErrands(Game& game, const std::string& sequenceType)
{
    std::string elements;
    for (const std::string item : errands)
        elements += (elements.empty() ? "" : ",") + (R"({ "_uniqueName": ")" + item) +
                    R"(", "_element": { "_condition": [
            { "OnPlayerHasItem": { "_item": { "InventoryElementSerialized": { "amount": 1, "element": ")" +
                    item + R"(" } } } } ] } })";
    Rewrite(R"({ "_sequenceType": ")" + sequenceType + R"(", "_elements": [)" + elements + "] }");
    // The steps are generated as the object awakes, so Rewrite() has to come first. The saveKey is
    // the same at each call, which lets a call after a restart find the progress of the one before
    // it.
    SceneObject& root = game.Add(R"({ "saveKey": "errands", "components": [ { "TemplateSaveKeysContainer": {} },
        { "ConditionsGenerator": { "_config": "Old Well", "_generateAtAwake": true } } ] })");
    game.Run(0.3);
    return root;
}

/// A letter for each step: done, live or waiting.
std::string StatesOf(const SceneObject& root)
{
    std::string states;
    // Being done is asked first, so a finished step shows as D whether or not its object is still
    // active. "DDL--" reads: two done, the third live, two still waiting.
    for (const auto& step : ConditionValidator::FindAllBelow(root))
        states += step->IsDone() ? 'D' : step->Owner().IsActive() ? 'L' : '-';
    return states;
}

/// A step that waits for the branch "Old Well". `more`: members of its `_branchConfig`, each with a comma before it.
ConditionValidator& AddGate(Game& game, const std::string& more = "")
{
    // Without `more`, the branch's quests are shown on the panel but not activated in this scene;
    // SceneActivatedQuests lists those that are. Forcing the gate ends the branch's current quest,
    // and the gate itself is done after the last one.
    return game
        .Add(
            R"({ "saveKey": "gate", "components": [ { "TemplateSaveKeysContainer": {} }, { "ConditionValidator": { "_conditionArray": {
        "Conditions": [ { "IsBranchComplete": { "_branchController": { "_branchConfig": {
            "Config": "Old Well", "BranchSaveKey": "side")" +
            more + " } } } } ] } } } ] }")
        .Require<ConditionValidator>();
}

/// Its only quest begins after a second, and announces something a second after its end.
ConditionValidator& AddGateToLateQuest(Game& game)
{
    // Nothing in these tests stores the key "never", so the quest stays open until it is forced.
    Rewrite(
        R"({ "_elements": [ { "_uniqueName": "Late", "_element": { "_overrideSequenceDelay": true, "_sequenceDelay": 1,
        "_condition": [ { "OnFindSavedKey": { "_key": "never", "_value": "1" } } ],
        "_action": [ { "ShowNewFeatureWindow": { "_delay": 1, "_useConfig": false } } ] } } ] })");
    return AddGate(game, R"(, "SceneActivatedQuests": ["Late"])");
}

void BreakAHeap()
{
    // Needs a standing heap, since front() of an empty vector is undefined. One blow of 100 fells
    // it, and the loop that clears the whole well depends on that to end.
    StandingWellRubble().front()->Extract(100, [](const auto&) {});
}

}

TEST(Branch, TheOldWellIsDugOutAndDrunkFromAcrossRestarts)
{
    Game game;
    Newcomer newcomer(game);
    game.PassSteps("Old Well");
    game.Run(6);
    EXPECT_EQ(newcomer.ReadTask(), TaskOf("Dig"));
    EXPECT_GT(CountReported(R"(["level_started","10_Dig",10,0)"), 0);
    BreakAHeap();
    BreakAHeap();

    game.Restart();
    EXPECT_EQ(newcomer.ReadTask(), TaskOf("Dig"));
    // The two heaps broken before the restart stay broken. The quest is resumed rather than begun,
    // so the next check finds no second report of its start.
    ASSERT_EQ(StandingWellRubble().size(), 1u);
    EXPECT_EQ(CountReported("level_started"), 0);
    BreakAHeap();
    EXPECT_EQ(newcomer.ReadTask(), TaskOf("Drink"));
    EXPECT_FALSE(Scenes::FindObject("Well Water")) << "he reads first";

    game.KillAndRestart();
    EXPECT_EQ(newcomer.ReadTask(), TaskOf("Drink"));
    // Standing at the well is all he has to do. The water is collected and the line moves on to
    // its next step with no other call.
    DiNodeExternal::Get<CharacterInventory>()->Owner().SetPosition({7, 0, -7.5f});
    ASSERT_TRUE(game.RunUntil([] { return CurrentStep() == "Light The Road"; }, 15));
    EXPECT_GE(Bag().GetAmount(Item("Water")), 5);
    // CurrentQuestID counts from 0, so 2 lies one past Drink, the second and last quest of the
    // branch.
    EXPECT_EQ(SaveServicePrefs::GetString("old_well_branch"), R"({"CurrentQuestID":2,"IsDone":true})");
    // Holds the number of the last completed level, 11 for Drink, although level 12 has already
    // been reported as started.
    EXPECT_EQ(SaveServicePrefs::GetInt("Global_event_level_id"), 11);
    EXPECT_GT(CountReported(R"(["level_started","12_Light The Road",12,0)"), 0);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST(Branch, WheneverTheGameIsKilledTheWellGivesAllItsWaterOnce)
{
    const auto standAtTheWell = [] { DiNodeExternal::Get<CharacterInventory>()->Owner().SetPosition({7, 0, -7.5f}); };
    const TestBalance balance;
    Game game;
    game.PassSteps("Old Well");
    game.Run(6);
    standAtTheWell();
    while (!StandingWellRubble().empty()) BreakAHeap();

    std::vector<std::string> saves;
    // These are pauses between saves. The saves fall at 0, 0.02, 0.12, 4.98, 5.02, 5.12 and 5.22
    // seconds, and so on up to 8.52, after the last heap broke; 4.98 and 5.02 take in the moment
    // just before and just after 5 seconds.
    for (const double seconds :
         {0.0, 0.02, 0.1, 4.86, 0.04, 0.1, 0.1, 0.2, 0.2, 0.2, 0.2, 0.2, 0.2, 0.3, 0.3, 0.5, 1.0}) {
        game.Run(seconds);
        User::GetData().SaveData();
        // Kept at once, as the next SaveData() writes to the same file.
        saves.push_back(Files::Read(game.saveFile));
    }
    for (std::size_t i = 0; i < saves.size(); ++i) {
        game.Start(saves[i]);
        standAtTheWell();
        game.Run(12);
        // The well's full yield is 10. Water lost between being given and being stored would leave
        // less, and a well that pays again after loading would leave more.
        EXPECT_EQ(Bag().GetAmount(Item("Water")), 10) << "save " << i;
        EXPECT_EQ(CurrentStep(), "Light The Road") << "save " << i;
    }
}

TEST(Branch, ASaveFromBeforeTheOldWellIsNotSentBackToIt)
{
    Game game;
    const auto countLit = [] {
        return std::ranges::count_if(World::GetActualWorld()->All<PlaceableItem>(), [](const auto& item) {
            return item->Owner().name.starts_with("Lantern") && item->IsPlaced();
        });
    };
    game.PassSteps("Light The Road");
    game.Run(1);
    Line().lastActivatedQuest()->Debug_ForceComplete();
    ASSERT_TRUE(game.RunUntil([] { return CurrentStep() == "Guard The Leaf"; }));
    User::GetData().SaveData();
    std::string save = Files::Read(game.saveFile);
    // Imitates an older save. With "old_well" renamed, the game finds no record of the branch, and
    // the next line replaces the version, which would otherwise mark the save as written by this
    // game.
    save = StringUtilities::Replace(save, "old_well", "unknown");
    save = StringUtilities::Replace(save, '"' + GameFile::Get().version + '"', R"("0.1")");

    game.Start(save);
    game.Run(1);
    // The line has to stay where the save left it, although a branch on the way there has no
    // record. The four lanterns lit earlier must still be lit too.
    EXPECT_EQ(CurrentStep(), "Guard The Leaf");
    EXPECT_FALSE(Scenes::FindObject("Dig"));
    EXPECT_EQ(countLit(), 4);
}

TEST(Branch, AQuestOfAnotherSceneIsOnlyShownAndABrokenRecordCountsAsNone)
{
    Game game;
    // Written before AddGate(), since the record is read when the gate is made. The text breaks
    // off in the middle of its JSON; that must be logged once, and the branch then begins at its
    // first quest.
    SaveServicePrefs::SetString("side", "{\"Curr");
    auto& gate = AddGate(game);
    EXPECT_EQ(game.CountLogged("No record of a branch"), 1);
    EXPECT_EQ(Newcomer(game).ReadTask(), TaskOf("Dig"));
    EXPECT_EQ(gate.conditionArray().ExportConditions(), "");

    // The branch has two quests, so it takes two forced completions. The first moves on to Drink
    // and leaves the gate open.
    gate.Debug_ForceComplete();
    EXPECT_EQ(Newcomer(game).ReadTask(), TaskOf("Drink"));
    EXPECT_FALSE(gate.IsDone());
    gate.Debug_ForceComplete();
    EXPECT_TRUE(gate.IsDone());
}

TEST(Branch, TwoQuestsOfOneNameAreRefused)
{
    Game game;
    // The refusal comes while the list is being read, before any gate or step is built from it.
    EXPECT_THROW(Rewrite(R"({ "_elements": [ { "_uniqueName": "Dig" }, { "_uniqueName": "Dig" } ] })"),
                 std::runtime_error);
}

TEST(Branch, AQuestOfAnotherSceneCountsWhatIsMissingAlsoBelowZero)
{
    Game game;
    // With the main line destroyed and the panel's stored record reset, the quest panel is left to
    // the branch's quest.
    Line().Owner().DestroyNow();
    SaveServicePrefs::SetString("quest_info_save", "");
    Rewrite(R"({ "_elements": [ { "_uniqueName": "Far", "_element": { "_action": [ { "ShowQuestPanel": {} } ],
        "_condition": [ { "OnPlayerHasItem": { "_requirement": "Stone", "_requirementCount": 5 } } ] } } ] })");
    AddGate(game);
    game.Run(1.6);
    // The same row is read before and after the bag changes, so it has to follow the bag by
    // itself. 5 needed less 7 owned gives -2; the count does not stop at 0.
    const auto* const shown = UIManager::GetModule<UIQuestInfo>()->FindRequirement<QuestResourcesRequirment>();
    ASSERT_TRUE(shown);
    EXPECT_EQ(shown->remainedResources().GetElementsCount(Item("Stone")), 5);
    Bag().Add(Item("Stone"), 7);
    EXPECT_EQ(shown->remainedResources().GetElementsCount(Item("Stone")), -2);
}

TEST(Branch, AQuestThatIsForcedBeforeItsDelayIsOverCanStillBePassed)
{
    Game game;
    ConditionValidator& gate = AddGateToLateQuest(game);
    // Just short of the delay of 1 second, so the quest does not exist yet when it is forced for
    // the first time. The next 0.2 seconds carry the time past the delay, and the second force
    // must then be able to end the quest.
    game.Run(0.9);
    EXPECT_FALSE(Scenes::FindObject("Late"));
    gate.Debug_ForceComplete();
    game.Run(0.2);
    gate.Debug_ForceComplete();
    EXPECT_TRUE(gate.IsDone());
    // The window has a delay of 1 second of its own, counted from the end of the quest.
    game.Run(1.1);
    EXPECT_TRUE(Scenes::FindComponent<NewFeatureWindow>());
}

TEST(Branch, AQuestThatHasBegunDoesNotWaitAgainAfterARestart)
{
    Game game;
    AddGateToLateQuest(game);
    game.Run(1.1);
    EXPECT_TRUE(Scenes::FindObject("Late"));
    game.Restart();
    AddGateToLateQuest(game);
    // Far less than the delay of 1 second. The quest can be there this early only because its
    // beginning was stored before the restart.
    game.Run(0.1);
    EXPECT_TRUE(Scenes::FindObject("Late"));
}

TEST(Branch, GeneratedStepsRunTogetherOrInTurnAndAreRestored)
{
    // "Default" and "Serial" have all five steps live together, so Stone is ticked off as soon as
    // it is in the bag. In "Sequence" a step waits for the one before it: Stone alone changes
    // nothing and leaves "L----", and when Wood arrives both pass in a row, giving "DDL--".
    const struct {
        std::string type, afterStone, afterWood;
    } cases[] = {{"Default", "LDLLL", "DDLLL"}, {"Serial", "LDLLL", "DDLLL"}, {"Sequence", "L----", "DDL--"}};
    for (const auto& [type, afterStone, afterWood] : cases) {
        Game game;
        const SceneObject& root = GenerateErrands(game, type);
        Bag().Add(Item("Stone"), 1);
        game.Run(0.5);
        EXPECT_EQ(StatesOf(root), afterStone) << type;
        Bag().Add(Item("Wood"), 1);
        game.Run(0.5);
        EXPECT_EQ(StatesOf(root), afterWood) << type;

        // The bag no longer meets the conditions after this, so each D seen after the restart must
        // come from saved progress.
        for (const char* item : {"Stone", "Wood"}) Bag().Remove(Item(item), 1);
        game.Restart();
        EXPECT_EQ(StatesOf(GenerateErrands(game, type)), afterWood) << type;
    }
}

TEST(QuestStepDebug, ForcesTheOpenStepsOfAGeneratedLineATenthOfASecondApart)
{
    for (const bool isIncluded : {false, true}) {
        Game game;
        // In the bag before the steps exist, so the first two pass by themselves and the forcing
        // starts from the third.
        for (const char* item : {"Wood", "Stone"}) Bag().Add(Item(item), 1);
        SceneObject& root = GenerateErrands(game, "Sequence");
        ASSERT_EQ(StatesOf(root), "DDL--");
        ConditionValidator& last = *ConditionValidator::FindAllBelow(root).back();
        // The third step is forced at once and the fourth after 0.1 seconds, so the checks at 0.08
        // and 0.14 seconds fall on either side of it. Including the last step or not decides
        // whether the run ends in D or L.
        isIncluded ? last.CompleteQuestsUpToTheCurrentIncludeIt() : last.CompleteQuestsUpToTheCurrentExcludeIt();
        game.Run(0.08);
        EXPECT_EQ(StatesOf(root), "DDDL-");
        game.Run(0.06);
        EXPECT_EQ(StatesOf(root), "DDDDL");
        game.Run(1);
        EXPECT_EQ(StatesOf(root), isIncluded ? "DDDDD" : "DDDDL");
    }
}

TEST(QuestStepDebug, PassesStepsUpToOneAndAStoppedRunLeavesOtherLinesTheirPause)
{
    Game game;
    const auto steps = Line().validators();
    // The first step passes within the call, the second after the pause between steps. CurrentID()
    // counts from 0, so stopping before steps[2] gives 2, and including steps[3] below gives 4.
    steps[2]->CompleteQuestsUpToTheCurrentExcludeItWithSkip();
    EXPECT_TRUE(steps[0]->IsDone() && !steps[1]->IsDone());
    game.Run(1);
    EXPECT_EQ(Line().CurrentID(), 2);
    steps[3]->CompleteQuestsUpToTheCurrentIncludeIt();
    game.Run(1);
    EXPECT_EQ(Line().CurrentID(), 4);
    EXPECT_EQ(game.CountLogged("OpenAllQuests completed."), 2);

    auto& debug = *DiNodeExternal::Get<QuestStepDebug>();
    debug.CompleteAllQuests(0.1f);
    EXPECT_TRUE(ValidatorsSequence::DisableDelay());
    // Takes the place of the run already under way. DisableDelay() belongs to the class and not to
    // one line, so if the stopped run left it set, other lines would lose their pauses from then
    // on.
    debug.CompleteAllQuests(0.1f);
    game.Run(1);
    EXPECT_EQ(Line().CurrentID(), 5);
    EXPECT_FALSE(ValidatorsSequence::DisableDelay());
}

TEST(Reports, QuestsAreLevelsWithTheNumbersThatTheLineGivesThem)
{
    Game game;
    EXPECT_GT(CountReported(R"(["level_started","1_Come Home",1,0,"{\"ResourcesData\":{},\"HardValue\":0,)"
                            R"(\"HooverLevel\":0,\"PickaxeLevel\":0,\"FlamethrowerLevel\":0}"])"),
              0);
    game.Run(0.1);
    game.PassSteps("Dead Trees");
    EXPECT_GT(CountReported(R"(["level_completed","1_Come Home",1,0,"{\"ResourcesData\":{},\"HardValue\":0,)"
                            R"(\"HooverLevel\":0,\"PickaxeLevel\":1,)"),
              0);
    EXPECT_GT(CountReported(R"(["level_started","2_Dead Trees",2,0)"), 0);
    EXPECT_EQ(SaveServicePrefs::GetInt("Global_event_level_id"), 1);
    game.Restart();
    game.Run(1);
    EXPECT_EQ(CountReported("level_started"), 0);

    const auto& numbers = Assets::Require<QuestsAnalyticsNumberConfig>("Quest Numbers");
    std::map<std::string, std::optional<int>> shipped;
    // The numbers are copied before SetIDs() runs, because it works on the same asset that
    // `numbers` refers to. They are kept as optional values, so a step without a number must still
    // have none afterwards.
    for (const auto& step : Line().validators()) shipped[step->Owner().name] = numbers.GetQuestID(step->Owner().name);
    Line().Require<MainQuestsLevelEvents_FixedType>().SetIDs("World_2");
    for (const auto& [name, id] : shipped) EXPECT_EQ(numbers.GetQuestID(name), id) << name;
    EXPECT_EQ(numbers.GetQuestID("Drink"), 11);
    EXPECT_EQ(Assets::Require<SequenceConfig>("Sequence Config").Sequence().size(), shipped.size())
        << "or it is ignored";
}

TEST(Reports, ASideBranchsQuestsAreExtraLevelsUnderItsKey)
{
    Game game;
    auto& gate = AddGate(game);
    auto& branch = gate.conditionArray().GetConditions<IsBranchComplete>().at(0)->BranchController();
    // Made before the branch moves, or the start of the next quest would go unreported. The key
    // "extra" goes in front of the names of events and preferences, which keeps these levels apart
    // from those of the main line.
    BranchQuestsLevelEvents reporter(branch, "extra", /*trackMain*/ false, 0);
    // Ends Dig and so starts Drink, which is level 1 because the numbers of this branch begin at
    // 0.
    branch.DebugComplete();
    EXPECT_GT(CountReported(R"(["extra_level_started","extra_Drink",1,)"), 0);
    EXPECT_EQ(SaveServicePrefs::GetInt("extra_sublevel_events_last_started"), 1);
    branch.OnQuestComplete();
    EXPECT_GT(CountReported(R"(["extra_level_completed","extra_Drink",1,0,)"), 0);
    EXPECT_EQ(SaveServicePrefs::GetInt("extra_extra_event_level_id"), 1);
}

TEST(Reports, AStreamOfChangesIsOneReportAndNoneIsLostWithItsScene)
{
    Game game;
    game.Run(0.1);
    Bag().Add(Item("Stone"), 20);
    Bag().Remove(Item("Stone"), 3, "Build Site");
    game.Run(1);
    Bag().Remove(Item("Stone"), 2, "Build Site");
    // The removals of 3 and 2 are to become one report of 5, given next to the 20 held before
    // them. It is due about 3 seconds after the last change: not yet at 2.9, but there at 3.1.
    game.Run(2.9);
    EXPECT_EQ(CountReported("stone_outcome"), 0);
    game.Run(0.2);
    EXPECT_GT(CountReported(R"("stone_outcome",5,20,"main_world_build_site"])"), 0);

    User::GetData().AddMoneys(12, MoneyType::HardCurrency, false, {}, "Chest");
    User::GetData().AddMoneys(1, MoneyType::HardCurrency);
    EXPECT_GT(CountReported(R"("income",12,0,"main_world_chest"])"), 0) << "another place ends it at once";
    // The single coin is still waiting to be reported when its scene ends. It must be sent then,
    // with the 12 held before it, and not be dropped with the scene.
    SceneLoadUtility::RestartScene();
    game.Run(0.1);
    EXPECT_GT(CountReported(R"("income",1,12,"main_world"])"), 0);
}
