/*
 * Plays a whole quest line in small worlds written as JSON and checks the order in which steps
 * start, pass, fire their actions and are saved, also across restarts. `Author` writes the world
 * and `Play` starts the game and subscribes to the line. The test types and these subscriptions
 * write lines with "> " in front into the log, and `Told` joins those that are new into one
 * string, so that a single comparison covers both what happened and in which order. The saved game
 * outlives `Play` and `Author`, so a test can go on with a changed line where the player stopped.
 */
#include "config/tables/RuntimeMoravixTableImporter.hpp"
#include "config/tables/TableData.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/Preferences.hpp"
#include "engine/data/Scenes.hpp"
#include "kernel/services/EventBus.hpp"
#include "quests/actions/GameAction.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/steps/ConditionTutorial.hpp"
#include "quests/steps/SequenceConfig.hpp"
#include "quests/steps/ValidatorsSequence.hpp"
#include "save/SavedGame.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"

/// Counts what the test tells it.
class LineTestCondition final : public Condition, public IConditionTutorial {
public:
    DESCRIBED(LineTestCondition);
    // `needed` comes from the scene: 0 is met as soon as the step begins, 1 takes a single
    // `Count`. `hints` counts the calls for a tutorial.
    int needed = 1, count = 0, hints = 0;

    void InitCondition(SceneObject&) override
    {
        // Goes on from the saved count. `Report` follows at once, because a count that is already
        // high enough has to complete the condition without another `Count`.
        count = GetSavedCount(0);
        Report();
    }
    void Count()
    {
        ++count;
        // A condition with a single count saves nothing, which is why the records expected below
        // hold an empty text for it.
        if (needed > 1) SaveCount(count);
        Report();
    }
    void ShowTutorial() override { ++hints; }

private:
    void Report() { count >= needed ? CompleteCondition() : SetProgress(count, needed); }
};
DESCRIBE(LineTestCondition) { FIELDS(needed); }

/// Logs its calls, such as "A fire", or throws at each.
class LineTestAction final : public GameAction {
public:
    DESCRIBED(LineTestAction);
    void OnAwakeAction(SceneObject& owner) override
    {
        // Set before the first `Tell`, since the later calls do not get the owner and the name is
        // in each logged line.
        _name = owner.name;
        Tell("wake");
    }
    void OnStartAction(SceneObject&) override { Tell(IsFirstRun() ? "start" : "start again"); }
    void FireAction() override { Tell(IsInstantDone() ? "fire at once" : "fire"); }

private:
    void Tell(const std::string& call) const
    {
        // Thrown from wake, start and fire alike, so a broken action that goes through all three
        // leaves three errors.
        if (isBroken) throw std::runtime_error("broken action");
        Log::Info("> " + _name + " " + call);
    }
    bool isBroken = false;
    std::string _name;
};
DESCRIBE(LineTestAction) { FIELDS(isBroken); }

/// Logs what the events of its step have it say.
class LineTestVoice final : public Component {
public:
    DESCRIBED(LineTestVoice);
    void Say(const std::string& word) { Log::Info("> " + Owner().name + " " + word); }
};
DESCRIBE(LineTestVoice) { OPERATIONS(Say); }

class QuestLine : public SavedGame {
protected:
    // The texts are pasted into the scene as they are: `conditions` is a list without its
    // brackets, and `settings` and `companions` bring their own leading comma. Steps are inactive
    // by default because the line switches them on in turn.
    struct Step {
        std::string name;
        std::string conditions = R"({ "LineTestCondition": {} })";
        std::string settings{}; ///< of the step, with a comma in front
        std::string actions = R"("_events": [ { "LineTestAction": {} } ])";
        std::string companions{}; ///< with a comma in front
        std::string isActive = "false";
    };
    static inline const std::string metAtOnce = R"({ "LineTestCondition": { "needed": 0 } })";
    static inline const std::string countToFour = R"({ "LineTestCondition": { "needed": 4 } })";

    void Author(const std::vector<Step>& steps, const std::string& line = R"({ "ValidatorsSequence": {} })")
    {
        std::string children, keys;
        for (const Step& step : steps) {
            // Taken before `children` grows, so that it is empty for the first step; the same
            // comma serves the list of keys.
            const std::string comma = children.empty() ? "" : ",";
            children += comma + R"({ "id": ")" + step.name + R"(", "name": ")" + step.name + R"(", "active": )" +
                        step.isActive +
                        R"(, "components": [ { "ConditionValidator": { "_conditionArray": { "Conditions": [)" +
                        step.conditions + "] }" + step.settings + R"(} }, { "GameActionOnValidation": {)" +
                        step.actions + "} }" + step.companions + "] }";
            keys += comma + "\"@" + step.name + "\": \"" + step.name + "\"";
        }
        FillWorld(R"({ "id": "line", "name": "Line", "components": [ { "EventBus": {} }, { "ConditionTutorial": {} },
            { "DiNodeExternal": { "_references": [ { "dependency": "@line:EventBus" } ] } }, )" +
                      line + R"( ], "children": [)" + children +
                      R"(] }, { "id": "lamp", "name": "Lamp", "active": false })",
                  keys);
    }

    /// What the line announces goes into the log, between the calls of the actions.
    void Play()
    {
        // The start comes first because there is no line to subscribe to before it. What the line
        // announces during the start is therefore missing from the log: the first step shows "A
        // wake, A start" without "started". The calls of the actions are there, as they log by
        // themselves, and `_told` goes back to 0 to include them.
        Start();
        const auto tell = [](const char* text) { return [text] { Log::Info(std::string("> ") + text); }; };
        Line().OnQuestStarted.Add(&Line(), tell("started"));
        Line().OnQuestComplete.Add(&Line(), tell("complete"));
        Line().Require<EventBus>().SignalSubscribe("OnAnyQuestComplete", &Line(), tell("signal"));
        EventBus::SignalSubscribeExternal("OnAnyQuestComplete(not_instant)", &Line(), tell("not instant"));
        User::GetData().onDataSaved.Add(&Line(), tell("save"));
        _told = 0;
    }
    /// Since the last call.
    std::string Told()
    {
        std::string told;
        // Moves past lines of the game itself without taking them, so the next call begins after
        // all that has been logged so far. A call whose result is ignored thus clears what came
        // before.
        for (; _told < log.size(); ++_told)
            if (log[_told].text.starts_with("> ")) told += (told.empty() ? "" : ", ") + log[_told].text.substr(2);
        return told;
    }

    static ValidatorsSequence& Line() { return Scenes::Require<ValidatorsSequence>(); }
    static SceneObject& Find(const std::string& name) { return Scenes::RequireObject(name, SceneObject::Search::All); }
    static ConditionValidator& StepOf(const std::string& name) { return Find(name).Require<ConditionValidator>(); }
    static LineTestCondition& ConditionOf(const std::string& name, int index = 0)
    {
        return *StepOf(name).conditionArray().GetConditions<LineTestCondition>().at(index);
    }
    /// And waits for the next one.
    void Pass(const std::string& name)
    {
        // One count is enough just for conditions that need a single one. The 7 s outlast the
        // default pause, so the next step has begun on return.
        ConditionOf(name).Count();
        Run(7);
    }
    static std::string Order()
    {
        std::string names;
        for (const auto& step : Line().validators()) names += step->Owner().name;
        return names;
    }

private:
    std::size_t _told = 0;
};

TEST_F(QuestLine, GoesOnWhereThePlayerStopped)
{
    Author({{"A"}, {"B"}, {"C"}, {"D"}, {"E"}});
    Play();
    Run(1);
    EXPECT_EQ(Told(), "A wake, A start");
    for (const char* name : {"A", "B", "C"}) Pass(name);

    // Step D had begun before this restart but was not done. It comes back as the open step after
    // a pause of between 5 and 6 s, and its action says "start again" since it is not its first
    // run.
    Play();
    EXPECT_EQ(CountLogged(info, "Quest №2 loaded"), 1);
    EXPECT_TRUE(Find("A").IsActive() && Find("B").IsActive() && Find("C").IsActive());
    Run(4);
    EXPECT_FALSE(Find("D").IsActive());
    Run(2);
    EXPECT_EQ(Told(), "D wake, started, D start again");
    EXPECT_EQ(Line().LastCompletedQuest(), &StepOf("C"));

    ConditionOf("D").Count();
    EXPECT_EQ(Told(), "complete, signal, not instant, D fire");
    Run(2);
    EXPECT_EQ(Told(), "save");
    Run(3);
    EXPECT_EQ(Saved("World", "D"), R"({"isDone":true,"isRunnedOnce":true,"progress":1.0,"conditionsSaveData":[""]})");
    // C was passed before the restart and not run in this session, so its record keeps `isDone`
    // while the other values are back at their defaults.
    EXPECT_EQ(Saved("World", "C"), R"({"isDone":true,"isRunnedOnce":false,"progress":0.0,"conditionsSaveData":[""]})");

    Run(2);
    Told();
    Pass("E");
    EXPECT_EQ(Told(), "complete, signal, not instant, E fire");
    EXPECT_TRUE(Line().isAllQuestCompleted());
}

TEST_F(QuestLine, AStepThatIsMetAlreadyPassesAtOnce)
{
    const std::string atProgress =
        R"("_runOnValidationProgressChanged": true, "_events": [ { "LineTestAction": {} } ])";
    const std::string isLineOn = R"({ "IsActiveSceneObject": { "_sceneObject": "@line" } })";
    Author({{"A"},
            {"B", metAtOnce},
            {.name = "C", .conditions = metAtOnce, .actions = atProgress},
            {"D", isLineOn},
            {"E"}});
    Play();
    Run(1);
    ConditionOf("A").Count();
    Run(2);
    Told();
    Run(6);
    // A step that is met at its start announces its completion before its actions have started,
    // and "not instant" is missing. C below also fires on progress, and still fires once.
    EXPECT_EQ(Told(), "B wake, started, complete, signal, B start, B fire at once, save");
    EXPECT_EQ(CountLogged(info, "fire on instant validation"), 1);
    EXPECT_FALSE(StepOf("B").IsInstantDone());
    Run(5);
    EXPECT_EQ(Told(), "C wake, started, complete, signal, C start, C fire at once, save");
    Run(5);
    EXPECT_EQ(Told(), "D wake, started, complete, signal, D start, D fire at once, save");
}

TEST_F(QuestLine, APauseFollowsAStepOnceAndWithoutOneItsActionsStillGoFirst)
{
    Author({{"A"}, {"B", metAtOnce}, {"C"}}, R"({ "ValidatorsSequence": { "delay": 0 } })");
    Play();
    Run(1);
    Told();
    ConditionOf("A").Count();
    // Even with a delay of 0 the next step does not begin within the call that passes A, so A's
    // action fires first.
    EXPECT_EQ(Told(), "complete, signal, not instant, A fire");
    Run(2);
    EXPECT_EQ(Told(), "B wake, started, complete, signal, B start, B fire at once, C wake, started, C start");

    // The saved game goes on with C, which the part above has left open. D is new and follows it.
    Author({{"A"}, {"B"}, {"C"}, {"D"}}, R"({ "ValidatorsSequence": { "delay": 2 } })");
    Play();
    Run(7);
    ConditionOf("C").Count();
    // A delay of 2 lasts about 100 s of game time, so D must still be off after 98. After the
    // restart it comes within 7 s, because the long pause is not served again.
    Run(98);
    EXPECT_FALSE(Find("D").IsActive());
    Play();
    Run(7);
    EXPECT_TRUE(Find("D").IsActive()) << "he has waited for it before";
}

TEST_F(QuestLine, AnActionThatFailsDoesNotSilenceTheOthersOfItsStep)
{
    Author({{.name = "A",
             .actions = R"("_events": [ { "LineTestAction": { "isBroken": true } }, { "LineTestAction": {} } ])"}});
    Play();
    Run(1);
    ConditionOf("A").Count();
    EXPECT_EQ(Told(), "A wake, A start, complete, signal, not instant, A fire");
    // One error each for wake, start and fire of the broken action; the log above shows that its
    // neighbour was called all three times.
    EXPECT_EQ(CountLogged(Log::Level::Error, "broken action"), 3);
}

TEST_F(QuestLine, PausesAsTheStepSays)
{
    Author({{.name = "A", .settings = R"(, "_overrideSequenceDelay": 2)"}, {"B"}, {"C"}, {"D"}});
    Play();
    Run(1);
    ConditionOf("A").Count();
    Run(98);
    EXPECT_FALSE(Find("B").IsActive());
    Run(4);
    Told();

    ValidatorsSequence::DisableDelay() = true;
    ConditionOf("B").Count();
    // With the delay disabled C begins inside the completion of B, before B's action fires. This
    // is another order than with a delay of 0, where the action goes first.
    EXPECT_EQ(Told(), "complete, signal, not instant, C wake, started, B fire");
    ConditionOf("C").Count();
    // B is behind the line already. The index must stay at 3, which is D, and not move on once
    // more.
    StepOf("B").ValidationComplete();
    EXPECT_EQ(Line().CurrentID(), 3) << "passing a step again moves nothing";
    Run(3);
    EXPECT_EQ(CountLogged(info, "> save"), 2) << "one for A, one for B and C";
}

TEST_F(QuestLine, TellsOfAStepThatRunsBeforeItsTurn)
{
    Author({{"A"}, {"B"}, {.name = "C", .isActive = "true"}});
    Play();
    EXPECT_EQ(CountLogged(warning, "runs before its turn"), 1);
    EXPECT_EQ(CountLogged(warning, "The quest step C lacks"), 1);
}

TEST_F(QuestLine, AnOpenStepKeepsItsCountsAndReportsOnlyNewProgress)
{
    const Step step{.name = "A",
                    .conditions = countToFour,
                    .actions = R"("_runOnValidationProgressChanged": true, "_events": [ { "LineTestAction": {} } ])"};
    Author({{"A", countToFour + "," + countToFour}});
    Play();
    for (int i = 0; i < 2; ++i) ConditionOf("A").Count();
    ConditionOf("A", 1).Count();
    Save();
    // The counts are 2 of 4 and 1 of 4, so the progress is (0.5 + 0.25) / 2 = 0.375.
    EXPECT_EQ(Saved("World", "A"),
              R"({"isDone":false,"isRunnedOnce":true,"progress":0.375,"conditionsSaveData":["2","1"]})");

    // The record has two counts and the step now has one condition, which the game logs as not
    // loaded.
    Author({step});
    Play();
    Run(1);
    EXPECT_EQ(CountLogged(info, "Validator save data not loaded: A"), 1);
    EXPECT_EQ(Told(), "A wake, A start again");
    ConditionOf("A").SetProgress(0.375f);
    EXPECT_EQ(Told(), "");
    // The count goes on from the first saved value, 2. This call makes it 3 of 4, which is new
    // progress and fires; the next makes it 4 of 4, which fires once more and passes the step.
    ConditionOf("A").Count();
    ConditionOf("A").Count();
    EXPECT_EQ(Told(), "A fire, A fire, complete, signal, not instant");
}

TEST_F(QuestLine, AStepWaitsForAllItsConditionsAndHintsAtTheFirstOpenOne)
{
    Author({{"A", metAtOnce + "," + countToFour + "," + countToFour}});
    Play();
    Run(1);
    Told();
    // Takes the third condition out of the average, though not out of what the step waits for. The
    // progress is then (1 + 0.5) / 2 = 0.75 instead of 0.5. The 1.7 below counts as 1, and even a
    // full progress does not pass the step.
    ConditionOf("A", 2).SetIgnoreProgressInArray();
    ConditionOf("A", 1).SetProgress(0.5f);
    EXPECT_FLOAT_EQ(StepOf("A").Progress(), 0.75f);
    ConditionOf("A", 1).SetProgress(1.7f);
    EXPECT_FLOAT_EQ(StepOf("A").Progress(), 1);

    Line().Require<ConditionTutorial>().ShowConditionTutorial();
    EXPECT_EQ(ConditionOf("A", 1).hints, 1);
    EXPECT_EQ(ConditionOf("A", 0).hints + ConditionOf("A", 2).hints, 0);

    // Fires the actions while the step stays open: "complete" is missing from the log.
    ConditionOf("A", 1).CompleteConditionWithoutDone();
    EXPECT_EQ(Told(), "A fire");
    ConditionOf("A", 1).CompleteCondition();
    // Completing the same condition twice must not stand in for the third one, which is still
    // open.
    ConditionOf("A", 1).CompleteCondition();
    EXPECT_FALSE(StepOf("A").IsDone());
    ConditionOf("A", 2).CompleteConditionWithoutProgress();
    EXPECT_TRUE(StepOf("A").IsDone());
}

TEST_F(QuestLine, OnlyStepsThatAskForItPassAgainAtALoad)
{
    const std::string replays = R"(, "_validateOnLoadIfDone": true)";
    const std::string lightsLamp = R"(, { "ValidationCustomEvents": { "_doneCheck": true,
        "onDone": [ { "target": "@lamp", "call": "SetActive", "arg": true } ] } })";
    Author({{.name = "A", .companions = lightsLamp}, {.name = "B", .settings = replays}, {"C"}, {"D"}});
    Play();
    Run(1);
    for (const char* name : {"A", "B", "C"}) Pass(name);
    // `onDone` is for a step that is found done at a start, so passing A in play leaves the lamp
    // off. After the restart it is on, although A's own action stays silent.
    EXPECT_FALSE(Find("Lamp").IsActive());

    Play();
    Run(1);
    EXPECT_EQ(Told(), "B wake, B start again, B fire");
    EXPECT_TRUE(Find("Lamp").IsActive());
}

TEST_F(QuestLine, WhatAStepLeavesBehindComesAgainAtEachLaterStart)
{
    const auto step = [](const std::string& name, const std::string& conditions, const std::string& settings = "") {
        std::string events = settings;
        // Has each event say its own name through the step's voice. `settings` comes first in the
        // same object, so the first event gets a comma only if there is something before it.
        for (const char* event : {"onEnter", "onPassed", "onValidated", "onDone"})
            events += (events.empty() ? "\"" : ", \"") + std::string(event) + R"(": [ { "target": "@)" + name +
                      R"(:LineTestVoice", "call": "Say", "arg": ")" + event + R"(" } ])";
        return Step{.name = name,
                    .conditions = conditions,
                    .actions = "",
                    .companions = R"(, { "LineTestVoice": {} }, { "ValidationCustomEvents": { )" + events + " } }"};
    };
    const std::string counts = Step{}.conditions;
    Author({step("A", counts), step("B", counts, R"("_doneCheck": true)"), step("C", metAtOnce), {"D"}});
    Play();
    Run(1);
    EXPECT_EQ(Told(), "A onEnter");
    ConditionOf("A").Count();
    EXPECT_EQ(Told(), "complete, signal, not instant, A onPassed, A onValidated");
    Run(7);
    EXPECT_EQ(Told(), "save, started, B onEnter");
    Pass("B");
    EXPECT_EQ(Told(), "complete, signal, not instant, B onPassed, B onValidated, save, "
                      "started, complete, signal, C onPassed, save");
    Run(7);

    Play();
    Run(1);
    // `onPassed` comes again for each step that is done, `onValidated` for none of them.
    // `_doneCheck` adds `onEnter` and `onDone`, which is why B says more than A.
    EXPECT_EQ(Told(), "A onPassed, B onEnter, B onPassed, B onDone, C onPassed");
}

TEST_F(QuestLine, StepsThatAnUpdatePutsBehindThePlayerCountAsDone)
{
    const std::string line = R"({ "ValidatorsSequenceSaveOverride": {} }, { "ValidatorsSequence": {} })";
    Author({{"A"}, {"C"}, {"D"}}, line);
    Play();
    Run(1);
    for (const char* name : {"A", "C"}) Pass(name);

    Author({{"A"}, {"B"}, {"C"}, {"D"}}, line);
    Play();
    Run(7);
    EXPECT_EQ(Line().lastActivatedQuest(), &StepOf("B")) << "the version is the same";

    // The new version is what makes the difference. B lies before C, which the player has passed,
    // so it now counts as done and the line goes on with D.
    WriteContent("game.json", R"({ "version": "1.1", "scenes": ["Preload", "World"] })");
    Play();
    Run(7);
    EXPECT_TRUE(StepOf("B").IsDone());
    EXPECT_EQ(Told().find("A fire"), std::string::npos) << "what he has done rewards him only once";
    EXPECT_EQ(Line().lastActivatedQuest(), &StepOf("D"));
    EXPECT_FALSE(StepOf("D").IsDone());
}

class ConfiguredQuestLine : public QuestLine {
protected:
    ConfiguredQuestLine()
    {
        WriteContent("assets/quests.json", R"([ { "name": "Order", "SequenceConfig": { "Enabled": true, "_sequence": [
            { "Name": "A", "OrderID": 3 }, { "Name": "B", "OrderID": 1, "Disable": true }, { "Name": "C", "OrderID": 1 } ] } } ])");
    }
    static inline const std::string line =
        R"({ "SequenceSetup": { "_config": "Order" } }, { "ValidatorsSequence": {} })";
};

TEST_F(ConfiguredQuestLine, ReordersAndSkipsSteps)
{
    Author({{"A"}, {"B"}, {"C"}}, line);
    Play();
    // Sorted by `OrderID`: B and C share 1 and keep their order, A with 3 comes last. B is
    // disabled but keeps its place, and is passed over without being done.
    EXPECT_EQ(Order(), "BCA");
    Run(2);
    EXPECT_FALSE(StepOf("B").IsDone());
    Run(9);
    EXPECT_EQ(CountLogged(info, "Skip quest: B"), 1);
    EXPECT_EQ(Line().lastActivatedQuest(), &StepOf("C"));

    Preferences::SetText("AppVersion", "1.0");
    Play();
    EXPECT_EQ(Order(), "BCA") << "he began in this order";
}

TEST_F(ConfiguredQuestLine, KeepsTheAuthoredOrderForOldPlayersAndForOtherSteps)
{
    Author({{"A"}, {"B"}, {"Renamed"}}, line);
    Play();
    // Sorting the known steps would put B before A. As config and line do not name the same steps,
    // the whole line keeps the authored order, with a warning for the name missing on either side.
    EXPECT_EQ(Order(), "ABRenamed");
    EXPECT_EQ(CountLogged(warning, "There is no quest step C"), 1);
    EXPECT_EQ(CountLogged(warning, "Order lacks the quest step Renamed"), 1);

    Preferences::Remove("AppVersion");
    Author({{"A"}, {"B"}, {"C"}, {"D"}}, line);
    Play();
    EXPECT_EQ(Order(), "ABCD");
    EXPECT_EQ(CountLogged(warning, "Order lacks the quest step D"), 1);

    // Here the names match, so it is the older version alone that keeps the order from becoming
    // "BCA".
    Preferences::SetText("AppVersion", "0.9");
    Author({{"A"}, {"B"}, {"C"}}, line);
    Play();
    EXPECT_EQ(Order(), "ABC");
}

TEST_F(ConfiguredQuestLine, ATableIsTakenUpToItsFirstFault)
{
    Start();
    SequenceConfig& config = Assets::Require<SequenceConfig>("Order");
    const auto import = [&](const std::string& json) {
        TableData table;
        table.ImportJSON(json);
        MoravixTableImporter::ImportWhole(config, table);
    };
    EXPECT_ANY_THROW(import(R"({ "Enabled": { "Value": false }, "A": { "Order ID": 0 }, "B": { "Order ID": "x" } })"));
    // The fault is in the row of B. What stands before it has been taken already and is not
    // undone.
    EXPECT_FALSE(config.Enabled);
    EXPECT_EQ(config.Sequence()[0].OrderID, 0);

    import(R"({ "A": { "Order ID": 2 }, "B": { "Disable": false }, "Z": { "Order ID": 9 } })");
    EXPECT_EQ(config.Sequence()[0].OrderID, 2);
    // A row changes just the columns it has, so B keeps its `OrderID` of 1. Z is not in the
    // sequence and is passed over.
    EXPECT_EQ(config.Sequence()[1].OrderID, 1);
    EXPECT_FALSE(config.Sequence()[1].Disable);
}

TEST_F(QuestLine, StepsMeetThroughSavedKeysAndSwitchedObjects)
{
    // A waits for the key that its own action writes, so that action has to do its work before A
    // passes, or the line would never get on. The lamp comes on later, between 45 and 60 s, and
    // lets B pass.
    Author({{"A", R"({ "OnFindSavedKey": { "_key": "gate", "_value": "open" } })", "",
             R"("_events": [ { "SetActive_SceneObject": { "_go": "@lamp", "_enableDelay": 1 } },
                             { "Set_SaveKey": { "_key": "gate", "_value": "open" } } ])"},
            {"B", R"({ "IsActiveSceneObject": { "_sceneObject": "@lamp" } })"},
            {"C", R"({ "IsSceneObjectDisabled": { "_sceneObject": "@lamp" } })"}});
    Play();
    Run(45);
    EXPECT_TRUE(StepOf("A").IsDone());
    EXPECT_FALSE(StepOf("B").IsDone());
    Run(15);
    EXPECT_TRUE(StepOf("B").IsDone());
    EXPECT_FALSE(StepOf("C").IsDone());
    // C waits for the lamp to go off, which no action here does. Forcing it brings about what its
    // condition asks for, so the lamp is off afterwards.
    StepOf("C").Debug_ForceComplete();
    Run(1);
    EXPECT_FALSE(Find("Lamp").IsActive());
    EXPECT_TRUE(Line().isAllQuestCompleted());
}

TEST_F(QuestLine, StartActionsRunOnceInASavedGame)
{
    // "Intro" switches on "Village" beside it and "Once" switches on "Next". "Next" is the last
    // child and asks for a neighbour that does not exist. Each has its own save key, so that one
    // being done does not hold back the others.
    FillWorld(R"({ "name": "Intro", "children": [
        { "name": "Once", "components": [ { "GameActionOnStart": { "_saveHandler": { "_saveKey": "once" },
            "_events": [ { "LineTestAction": {} }, { "Enable_Next_Hierarchy_Neighbor": {} } ] } } ] },
        { "name": "Next", "active": false, "components": [ { "GameActionOnStart": { "_saveHandler": { "_saveKey": "next" },
            "_events": [ { "Enable_Next_Hierarchy_Neighbor": {} } ] } } ] } ],
        "components": [ { "GameActionOnStart": { "_saveHandler": { "_saveKey": "intro" },
            "_events": [ { "Enable_Next_Hierarchy_Neighbor": {} } ] } } ] }, { "name": "Village", "active": false })",
              "");
    Start();
    Run(2);
    EXPECT_EQ(Told(), "Once wake, Once start, Once fire");
    EXPECT_TRUE(Find("Next").IsActive());
    EXPECT_TRUE(Find("Village").IsActive());
    Save();
    EXPECT_EQ(Saved("World", "once"), R"({"IsDone":true})");

    Start();
    Run(2);
    // Not just the fire is missing in the second session: the action of a done object does not
    // wake or start either.
    EXPECT_EQ(CountLogged(info, "> Once"), 0);
}
