/*
 * Drives quest lines, level reports and the hint arrow in a running game, with most objects
 * written as text. One test generates a line of steps, completes the first and builds the line
 * again after a restart. A change to a step takes effect while the game runs, so a short run comes
 * between the change and the reading of its result.
 */
#include "engine/data/Assets.hpp"
#include "engine/platform/Files.hpp"
#include "quests/GuidedGame.hpp"
#include "quests/branches/ConditionsGenerationConfig.hpp"
#include "quests/branches/QuestFinder.hpp"
#include "quests/panel/ShowQuestPanel.hpp"
#include "quests/steps/ValidatorsSequence.hpp"
#include "save/SaveServicePrefs.hpp"
#include "spare/quests/ArrowStaticService.hpp"
#include "spare/quests/MainQuestsLevelEvents_IncrementType.hpp"
#include "support/Game.hpp"
#include "upgrades/Builder.hpp"
#include <gtest/gtest.h>

TEST(QuestLines, AGeneratedLineRunsInOrderAndIsRestored)
{
    Game game;
    // Called before and after the restart with the same saveKey, so that the second line can pick
    // up the progress of the first.
    const auto generate = [&]() -> ValidatorsSequence& {
        auto& config = Assets::Require<ConditionsGenerationConfig>("Old Well");
        ReadRecord(config, R"({"_sequenceType":1})");
        SceneObject& root = game.Add(R"({ "saveKey": "intro", "components": [ { "TemplateSaveKeysContainer": {} },
            { "ConditionsGenerator": { "_config": "Old Well", "_generateAtAwake": true } }, { "QuestFinder": {} } ] })");
        game.Run(0.3);
        return root.Require<ValidatorsSequence>();
    };
    ValidatorsSequence& line = generate();
    EXPECT_FALSE(line.validators()[1]->Owner().IsActive());
    line.validators()[0]->CompleteConditions();
    game.Run(0.3);
    EXPECT_EQ(line.lastActivatedQuest()->Owner().name, "Drink");

    // The examples are the conditions of the config's second element, so the first result has to
    // lead to "Drink", the step that is active now.
    const auto examples =
        Assets::Require<ConditionsGenerationConfig>("Old Well").Elements()[1].Config().GetConditions();
    const auto found = line.Require<QuestFinder>().Find(examples, {MakeOwned<ShowQuestPanel>()});
    ASSERT_EQ(found.size(), 2u);
    EXPECT_EQ(found[0].elements.at(0).go->name, "Drink");
    EXPECT_EQ(found[1].elements.size(), 2u);

    game.Restart();
    EXPECT_EQ(generate().lastActivatedQuest()->Owner().name, "Drink");
    // The key begins with the root's saveKey, "intro", which is why both runs find the same entry.
    EXPECT_NE(Files::Read(game.saveFile).find("intro_Dig"), std::string::npos);
}

TEST(QuestLines, SetsOfConditionsPassOneAfterTheOther)
{
    Game game;
    SceneObject& root = game.Add(
        R"({ "saveKey": "sets", "components": [ { "TemplateSaveKeysContainer": {} }, { "ConditionsSequence": { "_conditionSets": [
            { "ConditionArray": { "Conditions": [ { "IsActiveSceneObject": { "_sceneObject": "@a" } } ] } },
            { "ConditionArray": { "Conditions": [ { "IsActiveSceneObject": { "_sceneObject": "@b" } } ] } } ],
            "onValidated": [ { "target": "@c", "call": "SetActive", "arg": true } ] } } ],
        "children": [ { "id": "a", "name": "A", "active": false }, { "id": "b", "name": "B" },
            { "id": "c", "name": "C", "active": false } ] })");
    // B is active from the start and A is not: the second set alone holds, and that must not be
    // enough.
    game.Run(1);
    EXPECT_FALSE(root.RequireChild("C").IsActive());
    // With A on, both sets pass and onValidated switches C on.
    root.RequireChild("A").SetActive(true);
    game.Run(1);
    EXPECT_TRUE(root.RequireChild("C").IsActive());
}

using OlderReports = Builder;

TEST_F(OlderReports, TheOlderKindCountsItsLevels)
{
    SceneObject& root =
        game.Add(R"({ "components": [ { "ValidatorsSequence": {} }, { "MainQuestsLevelEvents_IncrementType": {} } ],
        "children": [ { "name": "7) Up", "saveKey": "up", "active": false, "components": [ { "ConditionValidator": {} } ] },
                      { "name": "Down", "saveKey": "down", "active": false, "components": [ { "ConditionValidator": {} } ] } ] })");
    // Renames the children by their place, so "7) Up" becomes "1) Up" and "Down" becomes "2)
    // Down". The lookup below needs the new name.
    root.Require<MainQuestsLevelEvents_IncrementType>().SetNumbers();
    game.Run(0.1);
    root.RequireChild("1) Up").Require<ConditionValidator>().ValidationComplete();
    game.Run(0.1);
    for (const char* line : {R"(_started","1_1) Up",1)", R"(_completed","1_1) Up",1)", R"(_started","2_2) Down",2)"})
        EXPECT_GT(CountReported(line), 0) << line;
    // The id is that of the level started last: completing level 1 has already started level 2.
    EXPECT_EQ(SaveServicePrefs::GetInt("Global_event_level_id"), 2);
}

using HintArrow = GuidedGame;

TEST_F(HintArrow, TheArrowStaysOverItsFirstTargetUntilItIsPutAway)
{
    ArrowStaticService::ShowTutorArrow(Make(R"({ "position": [1, 0, 2] })"), 3);
    const SceneObject& other = Make(R"({ "position": [5, 0, 5] })");
    // The arrow is still shown for the first target, so this call changes nothing: it stays at y =
    // 0 + 3.
    ArrowStaticService::ShowTutorArrow(other, 1);
    const SceneObject& arrow = Scenes::RequireObject("Hint Arrow(Clone)");
    EXPECT_EQ(arrow.GetPosition(), (Vector3{1, 3, 2}));
    ArrowStaticService::DisableArrow();
    EXPECT_FALSE(arrow.IsActive());
    // Once the arrow is put away, the same call takes effect and gives y = 0 + 1 over the other
    // target.
    ArrowStaticService::ShowTutorArrow(other, 1);
    EXPECT_TRUE(arrow.IsActive());
    EXPECT_EQ(arrow.GetPosition(), (Vector3{5, 1, 5}));
}
