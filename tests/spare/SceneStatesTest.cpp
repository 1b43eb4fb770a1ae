/*
 * Runs state machines built from scene objects and follows them through what their actions tell.
 * Two small test classes, an action that writes down entering and leaving and a condition that
 * reads a flag, make the order of states visible as one string. Further tests run the example
 * guard and an action that lacks its node.
 */
#include "engine/render/ModelRenderer.hpp"
#include "spare/kernel/states/MonoState.hpp"
#include "support/Game.hpp"
#include <gtest/gtest.h>

namespace {

// Shared by all actions of this kind: "+" and a name for entering, "-" and a name for leaving, in
// the order of the calls.
std::string toldByStates;
bool isAlarm = false;

class TestTellAction final : public Kernel::Action {
public:
    DESCRIBED(TestTellAction);
    void Enter() override { toldByStates += "+" + name; }
    void Exit() override { toldByStates += "-" + name; }
    std::string name;
};
DESCRIBE(TestTellAction) { FIELDS(name); }

class TestIsAlarm final : public Kernel::Condition {
public:
    DESCRIBED(TestIsAlarm);
    bool Decide() override { return isAlarm; }
};
DESCRIBE(TestIsAlarm) {}

}

TEST(SceneStates, AMachineBeginsAtItsEntryAndLeavesOneStateBeforeItEntersTheNext)
{
    Game game;
    // With "_equals" false the condition is turned round, so A goes on to C once the alarm is
    // over, while the alarm leads to A from any state.
    SceneObject& root = game.Add(R"({ "components": [ { "MonoState": {
            "_entryTransitions": [ { "_targetState": "@b" } ],
            "_anyStateTransitions": [ { "_targetState": "@a", "_conditions": [ { "TestIsAlarm": {} } ] } ] } } ],
        "children": [
            { "id": "a", "components": [ { "MonoState": { "_actions": [ { "TestTellAction": { "name": "A" } } ], "_transitions": [
                { "_targetState": "@c", "_conditions": [ { "TestIsAlarm": { "_equals": false } } ] } ] } } ] },
            { "id": "b", "components": [ { "MonoState": { "_actions": [ { "TestTellAction": { "name": "B" } } ] } } ] },
            { "id": "c", "components": [ { "MonoState": { "_actions": [ { "TestTellAction": { "name": "C" } } ] } } ] } ] })");
    // The flag is set before each run: the machine settles in B, is called to A by the alarm and
    // goes on to C when it ends.
    for (const bool alarm : {false, true, false}) {
        isAlarm = alarm;
        game.Run(0.1);
    }
    // Switching the root off leaves C, and switching it on begins again at the entry, which adds
    // "-C+B".
    root.SetActive(false);
    root.SetActive(true);
    EXPECT_EQ(toldByStates, "+B-B+A-A+C-C+B");
}

TEST(SceneStates, TwoTransitionsThatHoldTogetherLeaveTwoStatesOn)
{
    Game game;
    // Inactive at first, so that the action and the transitions are in place before the machine
    // begins.
    SceneObject& root = game.Add(R"({ "active": false,
        "components": [ { "MonoState": { "_entryTransitions": [ { "_targetState": "@a" } ] } } ],
        "children": [ { "id": "a", "components": [ { "MonoState": {} } ] },
            { "components": [ { "MonoState": {} } ] }, { "components": [ { "MonoState": {} } ] } ] })");
    const auto state = [&](int place) -> MonoState& { return root.GetChildren()[place]->Require<MonoState>(); };
    const auto action = MakeOwned<TestTellAction>();
    action->name = "A";
    // The same action is added twice but must tell only once, and state 0 is left once although
    // both transitions hold.
    for (const int sibling : {1, 2}) {
        state(0).AddAction(action);
        state(0).AddTransition({&state(sibling), {}});
    }
    toldByStates.clear();
    root.SetActive(true);
    game.Run(0.1);
    EXPECT_EQ(std::exchange(toldByStates, ""), "+A-A");
    EXPECT_TRUE(state(1).Owner().IsActive() && state(2).Owner().IsActive());
}

TEST(SceneStates, TheExampleGuardPatrolsUntilHeAttacks)
{
    Game game;
    game.Run(0.5);
    // The guard starts at z = -31 and has to get 2.5 to either side of it, each within 8 seconds.
    SceneObject& guard = game.Add(R"({ "id": "g", "position": [0, 0, -31], "components": [
        { "ModelRenderer": {} }, { "NavigationAgent": {} }, { "Example::AttackDetectorDummy": {} },
        { "DiNode": { "_references": [ { "dependency": "@g:ModelRenderer" }, { "dependency": "@g:NavigationAgent" },
            { "dependency": "@g:Example::AttackDetectorDummy" } ] } },
        { "Example::Npc": { "AttackDetector": "@g" } } ] })");
    EXPECT_TRUE(game.RunUntil([&] { return guard.GetPosition().z < -33.5f; }, 8));
    EXPECT_TRUE(game.RunUntil([&] { return guard.GetPosition().z > -28.5f; }, 8));

    // Called through the type's description, as no header here declares the class. Index 2 is the
    // third component in the text above.
    Component& detector = *guard.GetComponents()[2];
    detector.GetType().FindOperation("SetAttack")->call(detector, true);
    game.Run(0.1);
    EXPECT_EQ(guard.Require<ModelRenderer>().material.GetColor("_Color"), (Color{1, 0, 0}));
}

TEST(SceneStates, AnActionTellsTheLogThatItLacksItsNode)
{
    Game game;
    // The object has no DiNode, so the action cannot find its node and has to log this just once.
    game.Add(R"({ "components": [ { "MonoState": { "_actions": [ { "Example::AttackAction": {} } ] } } ] })");
    EXPECT_EQ(game.CountLogged("Missing reference to IDiNode"), 1);
}
