/*
 * Runs quest steps whose conditions watch a villager, or whose actions change one, against a
 * staged world. A test stages Ada together with a step written as JSON, starts the step, drives
 * her through VillagerState and asks the step whether it is done. What is done before Start()
 * stands for the past and what is done after it for play, so the order of these calls decides what
 * is being tested. Some tests also carry progress over a restart, or hand saved text to the
 * Start() of a newly staged step.
 */
#include "engine/behaviour/Blackboard.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "expeditions/windows/UIExpeditionPopup.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quest_kinds/KindTest.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "villagers/people/Emotions.hpp"
#include "villagers/people/VillagerState.hpp"
#include "villagers/village/VillageManager.hpp"

/// What steps wait for and do with a villager.
class VillagerKinds : public KindTest {
protected:
    using Phase = VillagerState::ActionType;

    // `things` is pasted straight behind Ada's closing brace, so a caller that passes some must
    // begin the text with a comma. An empty `actions` leaves the step with its condition alone.
    void StageWithAda(const std::string& condition, const std::string& actions = "", const std::string& things = "")
    {
        // Two names lead to her: the id answers to "@ada" inside the JSON of the step, and the
        // name is what Ada() searches for.
        Stage(R"({ "id": "ada", "name": "Ada", "saveKey": "ada", "template": "Villager",
            "components": [ { "TemplateSaveKeysContainer": {} } ],
            "set": { "DataContainer": { "_saveData": false }, "VillagerState": { "_isCanHelp": false } } })" +
                  things,
              condition, actions);
    }
    // Searches again at each call, so a lambda made before StageWithAda() still reaches the
    // villager of the stage that is current when it runs.
    VillagerState& Ada() const { return Thing<VillagerState>("Ada"); }
};

// In a case, `before` sets the past, `isNotEnough` is a near miss that must leave the step open,
// and `happens` must complete it within the call itself, as no frame runs between the two checks.
TEST_F(VillagerKinds, EachPassesWithTheTurnInHisLifeThatItWaitsFor)
{
    // enter(phase) changes nothing yet. It returns a call for the table to keep, with `phase`
    // captured by copy because the parameter is gone by the time the call runs.
    const auto enter = [this](Phase phase) { return [this, phase] { Ada().SetActionType(phase); }; };
    const auto nothing = [] {};
    const auto arrive = [this] { Ada().SetArrivedToVillage(true); };
    // The near misses show where a condition draws its line. With Ada following, OnVillagerRescued
    // ignores SettleInVillage and completes at Routine, while with _completeOnExit the leave popup
    // is enough. OnVillagerHealed ignores the start of healing unless _completeOnStartHealing is
    // set.
    const struct {
        std::string condition;
        std::function<void()> before, isNotEnough, happens;
    } cases[] = {
        {R"({ "OnVillagerActionChange": { "_villager": "@ada" } })", nothing, nothing, enter(Phase::FollowPlayer)},
        {R"({ "OnVillagerActionChange": { "_villager": "@ada", "_checkSpecificActionType": true, "_targetActionType": "Routine" } })",
         nothing, enter(Phase::FollowPlayer), enter(Phase::Routine)},
        {R"({ "CheckVillagerActionType": { "_villagers": ["@ada"], "_actionType": "SettleInVillage" } })", nothing,
         enter(Phase::Routine), enter(Phase::SettleInVillage)},
        {R"({ "OnSaveNpc": { "_villagerState": "@ada" } })", nothing, nothing, enter(Phase::FollowPlayer)},
        {R"({ "OnSaveNpc": { "_findAllVillagers": true, "_needVillagersCount": 1 } })", nothing, nothing,
         enter(Phase::FollowPlayer)},
        {R"({ "OnVillagerRescued": { "_villager": "@ada" } })", enter(Phase::FollowPlayer),
         enter(Phase::SettleInVillage), enter(Phase::Routine)},
        {R"({ "OnVillagerRescued": { "_villager": "@ada", "_completeOnExit": true } })", enter(Phase::FollowPlayer),
         nothing, [] { UIExpeditionPopup::OnLeavePopupShow(); }},
        {R"({ "OnAnyVillagerArrived": { "_needVillagersCount": 1 } })", nothing, nothing, arrive},
        {R"({ "OnAnyVillagerArrived": { "_needVillagersCount": 1, "_saveArriveCheck": true, "_villager": "@ada" } })",
         enter(Phase::FollowPlayer), nothing, arrive},
        {R"({ "OnAnyVillagerHealed": {} })", nothing, [this] { Ada().SetSickState(true); },
         [this] { Ada().SetSickState(false); }},
        {R"({ "OnVillagerHealed": { "_villagers": ["@ada"] } })", [this] { Ada().SetSickState(true); },
         [this] { Ada().SetHealingState(true); }, [this] { Ada().SetSickState(false); }},
        {R"({ "OnVillagerHealed": { "_villagers": ["@ada"], "_completeOnStartHealing": true } })",
         [this] { Ada().SetSickState(true); }, nothing, [this] { Ada().SetHealingState(true); }},
    };
    for (const auto& [condition, before, isNotEnough, happens] : cases) {
        StageWithAda(condition);
        before();
        Start();
        game.Run(0.1);
        // Switching the step's object off and on must neither complete the condition nor cost it
        // its listener. The two checks below would catch either.
        for (const bool isOn : {false, true}) Step().Owner().SetActive(isOn); // as with the place in which it stands
        isNotEnough();
        EXPECT_FALSE(Step().IsDone()) << condition;
        happens();
        EXPECT_TRUE(Step().IsDone()) << condition;
    }
}

TEST_F(VillagerKinds, WhatHasHappenedBeforeIsNotWaitedFor)
{
    for (
        const std::string condition :
        {R"({ "OnVillagerActionChange": { "_villager": "@ada" } })",
         R"({ "OnVillagerActionChange": { "_villager": "@ada", "_checkSpecificActionType": true, "_targetActionType": "Routine" } })",
         R"({ "OnVillagerActionChange": { "_villager": "@ada", "_checkSpecificActionType": true, "_targetActionType": "FollowPlayer" } })",
         R"({ "CheckVillagerActionType": { "_villagers": ["@ada"], "_actionType": "Routine" } })",
         R"({ "CheckVillagerActionType": { "_villagers": ["@ada"], "_actionType": "SettleInVillage" } })",
         R"({ "OnSaveNpc": { "_findAllVillagers": true, "_manualListing": true, "_villagers": ["@ada"], "_needVillagersCount": 1 } })",
         R"({ "OnSaveNpc": { "_villagerState": "@ada" } })", R"({ "OnVillagerRescued": { "_villager": "@ada" } })",
         R"({ "OnAnyVillagerArrived": { "_needVillagersCount": 1, "_saveArriveCheck": true, "_villager": "@ada" } })",
         R"({ "OnVillagerHealed": { "_villagers": ["@ada"] } })"}) {
        StageWithAda(condition);
        // Set before Start(), this one past state has to satisfy the whole list: conditions on the
        // phases FollowPlayer and SettleInVillage as well as Routine, on being freed or having
        // arrived, and on being healed although she was never ill here.
        Ada().SetActionType(Phase::Routine);
        Start();
        game.Run(0.1);
        EXPECT_TRUE(Step().IsDone()) << condition;
    }
}

TEST_F(VillagerKinds, OfSeveralAtTheMainGoalTheOneWhoIsThereIsToBeFreed)
{
    // Tom is an inactive villager below the main goal, and Ada is moved there before the step
    // starts. The condition has to settle on her: if it picked Tom, her following the player would
    // leave the step open.
    StageWithAda(R"({ "OnSaveNpc": { "_findInGeneratedChunk": true } })", "",
                 R"(, { "name": "Goal", "components": [ { "MainGoalSpawn": {} } ], "children": [
                     { "saveKey": "tom", "template": "Villager", "active": false } ] })");
    VillagerState& ada = Ada();
    ada.Owner().SetParent(&Thing("Goal"));
    Start();
    game.Run(0.1);
    EXPECT_FALSE(Step().IsDone());
    ada.SetActionType(Phase::FollowPlayer);
    EXPECT_TRUE(Step().IsDone());
}

TEST_F(VillagerKinds, WhoGoesOffOnceHeIsHomeDoesNotFollowThePlayerAgain)
{
    const std::string condition = R"({ "OnVillagerRescued": { "_villager": "@ada", "_disableOnRescue": true } })";
    StageWithAda(condition);
    Ada().SetActionType(Phase::FollowPlayer);
    Start();
    game.Run(0.1);
    // The save is written while she still follows the player, that is, before the rescue
    // completes.
    User::GetData().SaveData();
    Ada().SetActionType(Phase::Routine);
    // The rescue switches her object off within the SetActionType() call; no frame has run since.
    EXPECT_FALSE(Ada().Owner().IsActive());

    game.Restart();
    ForgetQuests();
    StageWithAda(condition);
    // The step has been staged but not started, so her phase must already be right before the step
    // begins again.
    EXPECT_EQ(Ada().Action(), Phase::Routine);
}

TEST_F(VillagerKinds, WhoWasRescuedOrHasArrivedIsCountedOnAcrossRestarts)
{
    const std::string tom = R"(, { "id": "tom", "name": "Tom", "saveKey": "tom", "template": "Villager",
        "components": [ { "TemplateSaveKeysContainer": {} } ],
        "set": { "DataContainer": { "_saveData": false }, "VillagerState": { "_isCanHelp": false } } })";
    // The two are made up of one villager freed before Start() and one freed after it. If the past
    // were not counted, Tom alone would leave the count at one.
    StageWithAda(
        R"({ "OnSaveNpc": { "_findAllVillagers": true, "_manualListing": true, "_villagers": ["@ada", "@tom"], "_needVillagersCount": 2 } })",
        "", tom);
    Ada().SetActionType(Phase::FollowPlayer);
    Start();
    game.Run(0.1);
    EXPECT_FALSE(Step().IsDone());
    Thing<VillagerState>("Tom").SetActionType(Phase::FollowPlayer);
    EXPECT_TRUE(Step().IsDone()) << "Ada was freed before the step began";

    const std::string twoArrive = R"({ "OnAnyVillagerArrived": { "_needVillagersCount": 2 } })";
    StageWithAda(twoArrive, "", tom);
    Start();
    Ada().SetArrivedToVillage(true);
    // Taken with one arrival counted and then given to a fresh stage on which nobody has arrived.
    // The 1 in "1/2" therefore has to come from this text.
    const std::string saved = Kind().SaveData();
    StageWithAda(twoArrive, "", tom);
    Start(saved);
    EXPECT_FALSE(Step().IsDone());
    EXPECT_EQ(Count(), "1/2");
    Thing<VillagerState>("Tom").SetArrivedToVillage(true);
    EXPECT_TRUE(Step().IsDone());

    // The saved count of 1 now meets a need of 1, so Start() itself must complete the step; no
    // further arrival follows that could do it.
    StageWithAda(R"({ "OnAnyVillagerArrived": { "_needVillagersCount": 1 } })");
    Start(saved);
    EXPECT_TRUE(Step().IsDone()) << "a later version asks for fewer";
}

TEST_F(VillagerKinds, AStepTeachesMovesAndCheersHim)
{
    const auto village = DiNodeExternal::Get<VillageManager>();
    // Read before the hut is staged. The checks compare with this number, so they hold however
    // many places the village has by itself.
    const int capacity = village->Capacity();
    // The hut's VillagePlace is staged disabled with 2 places, and they must not count until
    // AddVillagePlace runs.
    StageWithAda(R"({ "EmptyCondition": {} })", R"(
        { "AddNpcWork": { "_workTag": "Kitchen" } },
        { "SetNpcEmotion": { "_npcEmotions": "@ada", "_emotionType": "Happy", "_delay": 0.2 } },
        { "AddVillagePlace": { "_place": "@hut" } },
        { "SetNpcStatusEnable": { "_status": "Starve", "_enabled": true, "_setValue": true, "_value": 2, "_villagers": ["@ada"] } },
        { "WarpNavAgentToPoint": { "_navAgent": "@ada", "_targetPoint": "@yard", "_delay": 0.1 } },
        { "WarpNavAgentToPoint": { "_navAgent": "@ada", "_targetPoint": "@nowhere", "_delay": 0.2 } })",
                 R"(, { "id": "hut", "components": [ { "VillagePlace": { "_places": 2 }, "enabled": false } ] },
            { "id": "yard", "position": [0, 0, -130] }, { "id": "nowhere", "name": "Nowhere", "position": [0, 0, 900] })");
    Ada().SetActionType(Phase::Routine);
    Thing<NavigationAgent>("Ada").SetEnabled(true);
    // Starving is off to begin with, so that a true StarveEnabled() at the end shows the work of
    // SetNpcStatusEnable.
    Ada().SetStarveState(false, true, 0);
    Start();
    game.Run(0.3);
    EXPECT_EQ(village->Capacity(), capacity);

    // EmptyCondition does not end the step by itself, so the test does it here. The longest delay
    // among the actions is 0.2, which fits into the 0.3 seconds that follow.
    Step().ValidationComplete();
    game.Run(0.3);
    EXPECT_EQ(village->Capacity(), capacity + 2);
    EXPECT_EQ(*Thing<Blackboard>("Ada").FindValue<SmartObjectTags>("Available Work"),
              SmartObjectTags{SmartObjectTag::Kitchen});
    EXPECT_EQ(Thing<Emotions>("Ada").Emotion, EmotionType::Happy);
    EXPECT_TRUE(Ada().StarveEnabled());
    EXPECT_LT(Distance(Ada().Owner().GetPosition(), {0, 0, -30}), 2);
    // The second warp, at 0.2 seconds, has a target without NavMesh nearby. It must log this once
    // and leave her where the first warp put her at 0.1 seconds.
    EXPECT_EQ(game.CountLogged("Can`t find point on NavMesh near object: Nowhere"), 1);
}

TEST_F(VillagerKinds, AStepMakesOneIllAndSendsAllAway)
{
    game.Run(0.2); // until the epidemic knows its victims
    // Tom belongs to the game's own scene, not to the stage. Search::All finds him even while his
    // object is inactive, and the next line switches it on.
    SceneObject& tom = Scenes::RequireObject("Tom", Scenes::Search::All);
    tom.SetActive(true);
    tom.Require<VillagerState>().SetActionType(Phase::Routine);
    // The two actions work at opposite ends of the step: the illness follows Start(), while the
    // delay of DisableAllVillagers counts from ValidationComplete(). Two are to fall ill, yet Ada
    // stays well, as she was staged after the epidemic had gathered its victims.
    StageWithAda(R"({ "EmptyCondition": {} })", R"(
        { "ActivateVillagersStateServiceModule": { "_stateType": "SickFromTimer", "_countActivate": 2 } },
        { "DisableAllVillagers": { "_delay": 0.5 } })");
    Start();
    game.RunFrame();
    EXPECT_TRUE(tom.Require<VillagerState>().IsSick());
    EXPECT_FALSE(Ada().IsSick()) << "she is not in the queue";

    Step().ValidationComplete();
    // The delay is 0.5 seconds: after 0.4 both are still there, and after 0.6 both must be gone.
    game.Run(0.4);
    EXPECT_TRUE(tom.IsActive() && Ada().Owner().IsActive());
    game.Run(0.2);
    EXPECT_FALSE(tom.IsActive() || Ada().Owner().IsActive());
}
