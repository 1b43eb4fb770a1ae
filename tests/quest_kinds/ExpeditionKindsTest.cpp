/*
 * Checks the conditions and actions that deal with expeditions: levels and their goals, the way
 * out by bike, the map and the announcements. PassesAtOnce asks whether a condition holds the
 * moment its step begins, while BeginWith and Pass look at an action before and after its step is
 * completed. VisitTown takes the game into a level for those tests that need one running. The
 * town's data and the treasures are shared by all steps of a test, so what one part has completed
 * still counts in the next.
 */
#include "engine/canvas/controls/Button.hpp"
#include "expeditions/levels/ExpeditionSceneService.hpp"
#include "expeditions/map/ExpeditionMapService.hpp"
#include "expeditions/progress/ExpeditionData.hpp"
#include "expeditions/travel/ExpeditionEnterTrigger.hpp"
#include "expeditions/windows/UIExpedition.hpp"
#include "hud/coming_soon/ComingSoonWindow.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quest_kinds/KindTest.hpp"
#include "quests/tutorials/PanelTutorialWindow.hpp"
#include "resources/pickups/ExpeditionTreasureType.hpp"
#include "support/ExpeditionLevels.hpp"

namespace {
class ExpeditionKinds : public KindTest {
protected:
    // The trigger refers to the bike by its id and to the child Spot by its path, so these names
    // must change together.
    static inline const std::string bike = R"({ "id": "bike", "name": "Bike", "position": [0, 0, -128], "components": [
        { "ExpeditionEnterTrigger": { "_sm": "@bike/Spot", "_movePoint": "@bike" } } ], "children": [ { "template": "Spot" } ] })";

    static ExpeditionData& Town() { return ExpeditionTo("Harrowton"); }
    static ExpeditionTreasureType& Treasure(const char* name) { return Assets::Require<ExpeditionTreasureType>(name); }
    // Compares whole texts, so a label that merely contains the words does not count.
    static bool Reads(const std::string& text) { return std::ranges::count(ShownTexts(), text) > 0; }

    bool PassesAtOnce(const std::string& condition)
    {
        // The inactive thing is staged every time because one of the conditions refers to it as
        // @off.
        Stage(R"({ "id": "off", "active": false })", condition);
        Start();
        // No frame runs after the start, so a condition that needs a later event or update reads
        // as not met.
        return Step().IsDone();
    }
    /// A step with this action begins, and stays open until `Pass`.
    void BeginWith(const std::string& action, const std::string& things = "")
    {
        // The map is not opened in these tests, so the condition stays unmet until Pass completes
        // the step.
        Stage(things, R"({ "OnMapOpened": {} })", action);
        Start();
        game.Run(0.1);
    }
    void Pass()
    {
        Step().ValidationComplete();
        game.Run(0.1);
    }
    void VisitTown()
    {
        // The level gets 12 seconds to come up. The quests are dropped after that, so that the
        // step staged next is the one at work.
        OpenLevel(game, "Harrowton", "HT7");
        game.Run(12);
        ForgetQuests();
    }
};
}

TEST_F(ExpeditionKinds, SomeConditionsLookOnlyWhenTheirStepBegins)
{
    const std::string town = R"("Harrowton Expedition")";
    const std::string conditions[] = {
        R"({ "IsTreasuresComplete": { "_threasures": ["Old Radio", "Rescued Farmer"] } })",
        R"({ "CheckExpeditionStatus": { "_expedition": "Old Radio" } })",
        R"({ "CheckCurrentScene": { "_scene": { "scenePath": "Expedition Farm" }, "_useTreasureCheck": true, "_treasure": "Old Radio" } })",
        R"({ "CheckExpeditionIsComplete": { "_name": "HT7", "_expeditionData": )" + town + "} }",
        R"({ "OnExpeditionOpened": { "_checkLevelIsStarted": true, "_expeditionName": "HT7", "_data": )" + town +
            "} }"};
    for (const std::string& condition : conditions) EXPECT_FALSE(PassesAtOnce(condition)) << condition;

    Treasure("Old Radio").SetComplete();
    // One of the two treasures is not enough. This step stays open with its count at 1 of 2.
    EXPECT_FALSE(PassesAtOnce(conditions[0]));
    Treasure("Rescued Farmer").SetComplete();
    game.Run(0.5);
    // The second treasure was found half a second ago, but the open step still shows what it
    // counted when it began. It takes a new step to see both.
    EXPECT_EQ(Count(), "1/2");
    Town().EnableEvent("HT7");
    Town().StartLevel();
    // The same conditions now hold, each in a step of its own. The one about the scene passes
    // although he is not at the farm, because its treasure is found.
    for (const std::string& condition : conditions) EXPECT_TRUE(PassesAtOnce(condition)) << condition;

    // With an empty list there is nothing left to find, so the condition is met.
    EXPECT_TRUE(PassesAtOnce(R"({ "IsTreasuresComplete": {} })"));
    EXPECT_TRUE(PassesAtOnce(R"({ "CheckCurrentScene": { "_scene": { "scenePath": "scenes/World_2.json" } } })"));
    EXPECT_TRUE(
        PassesAtOnce(R"({ "CheckCurrentScene": { "_useSceneObjectCheck": true, "_sceneObjectCheck": "@off" } })"));
    // Without settings this one waits for the window: it is not met at the start and is met as
    // soon as the window shows.
    EXPECT_FALSE(PassesAtOnce(R"({ "OnExpeditionOpened": {} })"));
    DiNodeExternal::Get<UIExpedition>()->Show();
    EXPECT_TRUE(Step().IsDone());
}

TEST_F(ExpeditionKinds, TheLastTreasureMeetsTheGoalOfItsOwnEvent)
{
    VisitTown();
    const auto waitsFor = [](const std::string& event) {
        return R"({ "CheckGoalStatus": { "_expeditionData": "Harrowton Expedition", "_levelName": ")" + event +
               R"(" } })";
    };
    BeginWith(R"({ "CompleteTreasure": { "_threasure": "Rescued Farmer" } })");
    Pass();
    EXPECT_FALSE(Treasure("Rescued Farmer").IsComplete()) << "he counts only with the goal";

    Treasure("Rescued Farmer").SetComplete();
    // The level runs HT7, so the goal of HT8 must stay open although both belong to the same town.
    // The third condition waits for the end of the level, not for its goal.
    Stage("", waitsFor("HT7") + "," + waitsFor("HT8") + R"(, { "CheckCurrentExpeditionLevelStatus": {} })",
          R"({ "CompleteTreasure": { "_threasure": "Old Radio" } })");
    Start();
    game.Run(0.1);
    const auto conditions = Step().conditionArray().GetConditions();
    // Completes the first condition alone, and the town's goal is met along with it. The other two
    // show that nothing else was completed on the way.
    conditions[0]->CompleteConditionWithoutDone();
    EXPECT_TRUE(Town().IsGoalComplete() && conditions[0]->IsDone());
    EXPECT_FALSE(conditions[1]->IsDone() || conditions[2]->IsDone());
    DiNodeExternal::Get<ExpeditionSceneService>()->CompleteExpedition(false, false);
    EXPECT_TRUE(conditions[2]->IsDone());
}

TEST_F(ExpeditionKinds, AStepEndsTheLevelOrHoldsItsExitBack)
{
    VisitTown();
    BeginWith(R"({ "ControlExpeditionExit": { "_enable": true } }, { "ShowExpeditionEndPopup": {} })");
    // The exit is held back from the beginning of the step, and passing it sets the exit free. The
    // popup belongs to the passing too and is given two seconds to appear.
    EXPECT_FALSE(ExpeditionEnterTrigger::Find()->IsLive());
    Pass();
    EXPECT_TRUE(ExpeditionEnterTrigger::Find()->IsLive());
    game.Run(2);
    EXPECT_TRUE(Town().IsGoalComplete() && Shown<Button>("FINISH"));
}

TEST_F(ExpeditionKinds, StepsLaunchEventsAndLockPlaces)
{
    const std::string launch = R"({ "LaunchSpecialExpedition": {
        "_data": "Harrowton Expedition", "_expeditionName": "HT7", "_setOnFire": true, "_completeCheck": true } })";
    BeginWith(launch + R"(, { "SetExpeditionDisableEnter": { "_data": "Harrowton Expedition" } },
        { "SetLockExpeditionText": { "_data": "Harrowton Expedition", "_text": "Sandstorm" } })");
    // Beginning the step changes nothing in the town: event, lock and text are set when it is
    // passed.
    EXPECT_TRUE(Town().EventName().empty() && !Town().IsDisableEnter);
    Pass();
    // What the step has set must come from the save, not merely from the running game.
    game.Restart();
    ForgetQuests();
    EXPECT_TRUE(Town().EventName() == "HT7" && Town().IsDisableEnter && Town().DisableEnterText == "Sandstorm");

    Town().ResetEvent();
    // With both treasures found, _completeCheck keeps the same action from launching the event
    // again, so the name stays empty after the reset.
    Treasure("Old Radio").SetComplete();
    Treasure("Rescued Farmer").SetComplete();
    BeginWith(launch);
    Pass();
    EXPECT_EQ(Town().EventName(), "");
}

TEST_F(ExpeditionKinds, AStepLocksTheBikeWhileItIsOpen)
{
    // The scene has no trigger of its own at this point, so the one found below can only be the
    // staged bike.
    EXPECT_FALSE(ExpeditionEnterTrigger::Find()) << "the road out is not built";
    BeginWith(R"({ "LockExpeditionEnterZone": { "_enterTrigger": "@bike", "_LockOnStart": true, "_msg": "Not yet" } },
        { "ShowLockExpeditionMessage": { "_enterTrigger": "@bike", "_setText": true, "_text": "No fuel", "_delay": 0.5 } })",
              bike);
    EXPECT_EQ(ExpeditionEnterTrigger::Find(), &Thing<ExpeditionEnterTrigger>("Bike"));
    // A tenth of a second has passed and the message is due after half a second.
    EXPECT_FALSE(Reads("No fuel"));
    game.Run(0.8);
    EXPECT_TRUE(Reads("No fuel"));
    Thing<ExpeditionEnterTrigger>("Bike").Enter();
    game.Run(0.3);
    // Trying the locked bike brings up the message with the text set before, and it must not stand
    // there twice.
    EXPECT_EQ(std::ranges::count(ShownTexts(), "No fuel"), 1);
    game.Run(5);
    // Five seconds are enough to leave, as the same wait shows below once the lock is gone.
    EXPECT_EQ(Scenes::GetActive(), "World_2");
    Pass();
    Thing<ExpeditionEnterTrigger>("Bike").Enter();
    game.Run(5);
    EXPECT_EQ(Scenes::GetActive(), "3D Expedition World Map");
}

TEST_F(ExpeditionKinds, EachMessageAboveTheBikeComesWithItsOwnText)
{
    BeginWith(
        R"({ "ShowLockExpeditionMessage": { "_enterTrigger": "@bike", "_setText": true, "_text": "No fuel", "_delay": 0.5 } },
        { "ShowLockExpeditionMessage": { "_enterTrigger": "@bike", "_setText": true, "_text": "No tyres", "_delay": 3 } })",
        bike);
    // At 0.9 seconds the first message is up and the second, due at 3, must not have changed its
    // text yet. At 3.4 seconds the second has taken its place.
    game.Run(0.8);
    EXPECT_TRUE(Reads("No fuel") && !Reads("No tyres"));
    game.Run(2.5);
    EXPECT_TRUE(Reads("No tyres") && !Reads("No fuel"));
}

TEST_F(ExpeditionKinds, StepsShowButtonsHandsAndTheAnnouncement)
{
    BeginWith(R"({ "SetEnableMapButton": {} }, { "SetMapButtonTutorial": {} },
        { "SetMapButtonTutorial": { "_checkScene": true, "_targetScene": { "scenePath": "World_2" } } },
        { "SetActiveExpLandButton": { "_key": { "_obj": "@land" }, "_state": true, "_negativeOnStart": true } },
        { "ShowExpeditionInfo": { "_showType": "Instant", "_onStart": false, "_delay": 1, "_data": "Loneranch Expedition" } })",
              R"({ "id": "land", "name": "Land", "components": [ { "Element": {} }, { "Button": {} } ] })");
    game.Run(1);
    EXPECT_TRUE(ShownButton("Map").Owner().GetComponentInChildren<PanelTutorialWindow>());
    // Two of the actions ask for a hand on the map button, one of them for this scene only, but a
    // single hand appears.
    EXPECT_EQ(Scenes::FindComponents<PanelTutorialWindow>().size(), 1u);
    EXPECT_FALSE(Thing("Land").IsActive());
    Pass();
    // The button follows the passing at once, while the announcement starts its delay of 1 second
    // there.
    EXPECT_TRUE(Thing("Land").IsActive() && !Reads("NEW EXPEDITION"));
    game.Run(3);
    EXPECT_TRUE(Scenes::FindComponents<PanelTutorialWindow>().empty()) << "the hand goes with its step";
    EXPECT_TRUE(Reads("NEW EXPEDITION") && Reads("LONERANCH"));

    BeginWith(
        R"({ "SetExpeditionTutorial": { "_preset": { "enable": true, "location": "Port", "instantOpenLocations": ["Factory"] } } })");
    // The order of the places counts too. The extra parentheses keep the comma inside the braces
    // from splitting the macro's arguments.
    EXPECT_EQ(DiNodeExternal::Get<ExpeditionMapService>()->OpenLocations(),
              (std::vector{LocationType::Port, LocationType::Factory}));
    EXPECT_TRUE(Scenes::FindComponents<PanelTutorialWindow>().empty());
}

TEST_F(ExpeditionKinds, ASceneShowsWhatWasFoundAndADeveloperTheAnnouncement)
{
    // Found before the things are staged, so the event has to notice a treasure that is already
    // there. The step is never started, because the things act by themselves.
    Treasure("Old Radio").SetComplete();
    Stage(R"({ "id": "shelf", "name": "Shelf", "active": false },
        { "components": [ { "ExpeditionTreasureEvent": { "_treasure": "Seed Box",
            "_onComplete": [ { "target": "@shelf", "call": "SetActive", "arg": true } ] } } ] },
        { "id": "show", "components": [
            { "ComingSoonWindowDebugShow": { "_data": {} } },
            { "ExpeditionTreasureEvent": { "_treasure": "Old Radio", "_delay": 1,
              "_onComplete": [ { "target": "@show:ComingSoonWindowDebugShow", "call": "Show" } ] } } ] })",
          R"({ "OnMapOpened": {} })");
    // Just short of the event's delay of 1 second. The window comes later, with no claim button
    // since its data holds no gift, and the shelf stays off because Seed Box is not found.
    game.Run(0.9);
    EXPECT_FALSE(Scenes::FindComponent<ComingSoonWindow>());
    game.Run(4);
    EXPECT_TRUE(Shown<Button>("OK") && !Shown<Button>("Claim"));
    EXPECT_FALSE(Thing("Shelf").IsActive());
}
