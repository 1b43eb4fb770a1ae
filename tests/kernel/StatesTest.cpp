/*
 * Drives a state machine whose actions write what happens to them into one shared string, so that
 * the order of waking, entering and leaving can be compared as text. The fixture's Update runs a
 * frame of 0.05 seconds, then the machine, and takes the text away, which leaves the string empty
 * for the next comparison. One test is about transitions and an unknown state, the other about
 * switching from inside an action that is being entered.
 */
#include "engine/Engine.hpp"
#include "kernel/services/DiContainer.hpp"
#include "kernel/states/Fsm.hpp"
#include "support/TestLog.hpp"
#include <gtest/gtest.h>

namespace {

enum TestStep : int { Idle, Walk, Work };
ENUM_NAMES(TestStep, Idle, Walk, Work)

/// Tells what happens; may switch while it enters.
class TestStepAction final : public Kernel::Action {
public:
    std::string name;
    std::string* told;
    std::function<void()> onEnter;
    void Awake(Ref<IDiNode> node) override { Tell(node ? "wakes" : "alone"); }
    void Enter() override
    {
        Tell("+");
        if (onEnter) onEnter();
    }
    void Exit() override { Tell("-"); }
    void Tell(const char* what) const { *told += name + what + " "; }
};

struct StatesTest : testing::Test {
    Engine engine;
    TestLog log;
    std::string told;
    DiContainer node;
    // Declared last and so destroyed first, while the node and the string that its actions write
    // to still exist.
    Fsm<TestStep> machine{&node};

    std::shared_ptr<TestStepAction> Tell(const std::string& name, std::function<void()> onEnter = {})
    {
        auto action = MakeOwned<TestStepAction>();
        action->name = name;
        action->told = &told;
        action->onEnter = std::move(onEnter);
        return action;
    }
    std::string Update()
    {
        engine.RunFrame(0.05);
        machine.Update();
        return std::exchange(told, {});
    }
    static bool Yes() { return true; }
};

TEST_F(StatesTest, TheLastTransitionThatHoldsWins)
{
    bool isWorking = false;
    // Both transitions hold, and both are carried out in one update in the order they were added:
    // Walk is entered and left again, and Work stays.
    machine.AddState(Idle).Action(Tell("idle")).Transition(Walk).Transition(Work, Yes);
    machine.AddState(Walk).Action(Tell("walk"));
    machine.AddState(Work).Action(Tell("work")).Transition(Walk, [&] { return !isWorking; }, {});
    machine.AnyState().Transition(Work, [&] { return isWorking; });

    machine.Entry(Idle);
    // This second entry leaves no trace in the text. From Walk nothing would lead on to Work while
    // isWorking is false.
    machine.Entry(Walk);
    EXPECT_EQ(Update(), "idlewakes walkwakes workwakes idle+ idle- walk+ walk- work+ ");
    EXPECT_EQ(machine.StateTime(), 0);
    isWorking = true;
    EXPECT_EQ(Update(), "") << "a state is never left for itself";
    EXPECT_FLOAT_EQ(machine.StateTime(), 0.05f);
    isWorking = false;
    EXPECT_EQ(Update(), "work- walk+ ");

    // No state has the key 7. The machine complains and becomes inactive, but the state it was in
    // is still left.
    machine.SetState(TestStep(7));
    EXPECT_EQ(log.Take(), "Not found state 7|");
    EXPECT_FALSE(machine.IsActive());
    EXPECT_EQ(Update(), "walk- ");
}

TEST_F(StatesTest, AStateMaySwitchWhileItIsEntered)
{
    machine.AddState(Idle).Action(Tell("idle"));
    machine.AddState(Walk)
        .Action(Tell("first"))
        .Action(Tell("switch",
                     [this] {
                         EXPECT_EQ(machine.CurrentStateKey(), Idle);
                         machine.SetState(Walk);
                         // Walk is only half entered here, so just the two actions entered so far
                         // are left before Work begins.
                         machine.SetState(Work);
                     }))
        .Action(Tell("never"));
    machine.AddState(Work).Action(Tell("work"));
    machine.Entry(Idle);
    // Drops what waking and the entry into Idle have told.
    told.clear();
    machine.SetState(Walk);
    EXPECT_EQ(std::exchange(told, {}), "idle- first+ switch+ first- switch- work+ ");
    EXPECT_EQ(machine.CurrentStateKey(), Work);
    machine.Exit();
    EXPECT_EQ(told, "work- ");
    EXPECT_EQ(machine.CurrentState(), nullptr);
}

}
