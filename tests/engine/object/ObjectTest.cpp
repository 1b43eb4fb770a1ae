/*
 * Checks the life of objects and components: the order of their callbacks, references, events, log
 * lines, poses, routines and clocks. Probes append a word to the shared trace on each callback
 * they override, and tests compare the whole text, so order, repetition and omission all show. The
 * fixture collects probes under an inactive parent; WakeAll activates it, Frames steps the engine
 * by 0.02 s at a time, and both hand out the trace and leave it empty. Routines write to a second
 * shared text, told, which the fixture does not clear.
 */
#include "engine/Engine.hpp"
#include "engine/object/Component.hpp"
#include "engine/platform/Log.hpp"
#include <algorithm>
#include <gtest/gtest.h>

namespace {

std::string trace;

class Probe : public Component {
public:
    DESCRIBED(Probe);
    // Called after the callback's word is in the trace, so whatever it does shows up behind that
    // word.
    std::function<void(Probe&, std::string_view)> on;

    void Say(std::string what) { trace += Owner().name + "." + what + " "; }

protected:
    void OnWake() override { Hear("wake"); }
    void OnEnabled() override { Hear("on"); }
    void OnFirstFrame() override { Hear("first"); }
    void OnDisabled() override { Hear("off"); }
    void OnDestroyed() override { Hear("end"); }

private:
    void Hear(std::string_view what)
    {
        Say(std::string(what));
        if (on) on(*this, what);
    }
};
DESCRIBE(Probe) {}

class EarlyProbe final : public Probe {
public:
    // A lower order goes first: this one wakes before a Probe that was made earlier.
    static constexpr int order = -5;
    DESCRIBED(EarlyProbe);
};
DESCRIBE(EarlyProbe) {}

struct ObjectTest : testing::Test {
    Engine engine;
    SceneObject& waiting = SceneObject::Create("waiting");

    ObjectTest()
    {
        // The trace is global and outlives a test, so what the last one left must go.
        trace.clear();
        waiting.SetActive(false);
    }
    template <class T = Probe> T& Make(std::string name, std::function<void(Probe&, std::string_view)> on = {})
    {
        // Under the inactive parent the new component does not wake yet, so on is set before the
        // first callback.
        T& probe = SceneObject::Create(std::move(name), &waiting).AddComponent<T>();
        probe.on = std::move(on);
        return probe;
    }
    std::string WakeAll()
    {
        // Drops what came before, such as the off of a deactivation, so the result holds this
        // activation alone.
        trace.clear();
        waiting.SetActive(true);
        return std::exchange(trace, {});
    }
    std::string Frames(int count = 1)
    {
        while (count--) engine.RunFrame(0.02);
        // Hands out also what was logged before the frames, since the trace is not cleared first.
        return std::exchange(trace, {});
    }
};

TEST_F(ObjectTest, ComponentsWakeInOrderAndStartInTheSameFrame)
{
    Make("a");
    Make<EarlyProbe>("b");
    EXPECT_EQ(WakeAll(), "b.wake b.on a.wake a.on ");
    EXPECT_EQ(Frames(), "b.first a.first ");
    waiting.SetActive(false);
    // wake and first come once in a lifetime, on with each activation.
    EXPECT_EQ(WakeAll(), "b.on a.on ");
}

TEST_F(ObjectTest, AComponentSwitchedOffBeforeItsTurnNeverWakesButCanBeCalled)
{
    Probe* late = nullptr;
    Make<EarlyProbe>("early", [&](Probe&, std::string_view what) {
        if (what != "wake") return;
        late->Owner().SetActive(false);
        late->Say("called");
    });
    // Set after the first probe is made; the lambda holds the variable by reference and does not
    // run before WakeAll.
    late = &Make("late");
    EXPECT_EQ(WakeAll(), "early.wake late.called early.on ");
    EXPECT_FALSE(late->IsLive());
}

TEST_F(ObjectTest, ANestedActivationIsCompleteWhenItReturns)
{
    SceneObject& inner = SceneObject::Create("inner", &waiting);
    inner.SetActive(false);
    Make<EarlyProbe>("outer", [&](Probe& self, std::string_view what) {
        if (what != "wake") return;
        // Inner has to wake and be switched on before this call returns, though the outer
        // activation is still under way.
        inner.SetActive(true);
        self.Say("goes on");
    });
    inner.AddComponent<Probe>();
    EXPECT_EQ(WakeAll(), "outer.wake inner.wake inner.on outer.goes on outer.on ");
}

TEST_F(ObjectTest, ASubtreeEndsInThreePasses)
{
    Probe& parent = Make("parent");
    Ref<Probe> child = &SceneObject::Create("child", &parent.Owner()).AddComponent<Probe>();
    parent.on = [&](Probe& self, std::string_view what) {
        if (what == "end") self.Say(child ? "still sees the child" : "sees nothing");
    };
    WakeAll();
    parent.Owner().DestroyNow();
    // The whole tree is switched off first, then told of its end from the top down, and references
    // go null last, which is why the parent still sees the child.
    EXPECT_EQ(trace, "parent.off child.off parent.end parent.still sees the child child.end ");
    EXPECT_FALSE(child);
    EXPECT_THROW(child->Say("gone"), MissingReference);
}

TEST_F(ObjectTest, AnObjectMayEndItselfInItsOwnCallback)
{
    Make("a", [](Probe& self, std::string_view what) {
        if (what != "wake") return;
        // It ends without an off, as it was never switched on, and must stay in memory until this
        // callback returns.
        self.Owner().DestroyNow();
        self.Say("still running");
    });
    EXPECT_EQ(WakeAll(), "a.wake a.end a.still running ");
    EXPECT_EQ(Frames(), "");
}

TEST_F(ObjectTest, AnObjectThatEndsMayTakeItsSiblingsAlong)
{
    Make("a");
    Probe& b = Make("b", [this](Probe&, std::string_view what) {
        // The children include b itself, which is already ending and must not be told twice.
        if (what == "end") waiting.DestroyChildrenNow();
    });
    WakeAll();
    b.Owner().DestroyNow();
    EXPECT_EQ(trace, "b.off b.end a.off a.end ");
}

TEST_F(ObjectTest, DelayedDestructionCountsScaledSeconds)
{
    Ref<Probe> probe = &Make("a");
    WakeAll();
    engine.clock.scale = 0.5f;
    probe->Owner().DestroyAfter(0.1f);
    // Each frame counts 0.01 scaled seconds: 0.09 after nine frames, 0.11 after eleven.
    Frames(9);
    EXPECT_TRUE(probe);
    Frames(2);
    EXPECT_FALSE(probe);
}

TEST_F(ObjectTest, WhatIsDestroyedIsGoneBeforeThePictureWithAllThatItTakesAlong)
{
    Probe& glow = Make("glow");
    Make("lamp", [&glow](Probe& self, std::string_view what) {
        if (what == "first") self.Owner().Destroy();
        // Destroyed while the first destruction is carried out, and still due before the same
        // frame is drawn.
        if (what == "end") glow.Owner().Destroy();
    });
    engine.onDraw.Add(&engine, [] { trace += "picture"; });
    WakeAll();
    EXPECT_EQ(Frames(), "glow.first lamp.first lamp.off lamp.end glow.off glow.end picture");
}

TEST_F(ObjectTest, AnEventRaisesToTheListAsItWasAtItsStart)
{
    Event<int> event;
    Probe &a = Make("a"), &b = Make("b");
    std::string heard;
    Subscription second = 0;
    event.Add(&a, [&](int) {
        heard += "1";
        // The raise under way keeps to its list: the removed second is still heard and the added
        // third is not yet.
        event.Remove(second);
        event.Add(&a, [&](int) { heard += "3"; });
    });
    second = event.Add(&b, [&](int) { heard += "2"; });
    event(0);
    EXPECT_EQ(heard, "12");
    // Takes both handlers of a with it; b's was removed above, so nothing is left to hear.
    a.Owner().DestroyNow();
    event(0);
    EXPECT_EQ(heard, "12") << "handlers end with their owner";
}

TEST_F(ObjectTest, ALogLineIsOneShortLineWhateverItQuotesAndWhoeverWritesIt)
{
    struct Undescribed final : Object {
    } writer;
    testing::internal::CaptureStderr();
    Log::Error("first\nsecond" + std::string(100'000, 'x'), &writer);
    const std::string written = testing::internal::GetCapturedStderr();
    EXPECT_TRUE(written.starts_with("error: first second"));
    EXPECT_LT(written.size(), 1500u);
    // The sole line break is the one at the end; the one in the text became a blank.
    EXPECT_EQ(written.find('\n'), written.size() - 1);
    EXPECT_NE(written.find("Undescribed"), written.npos);
}

TEST_F(ObjectTest, OneFailingListenerDoesNotHarmTheOthersOfAGuardedRaise)
{
    std::vector<std::string> log;
    Log::AddSink([&](const Log::Message& message) { log.push_back(message.text + " @ " + message.context); });
    Event<> event;
    bool isHeard = false;
    event.Add(&Make("a"), [] { throw std::runtime_error("broken"); });
    event.Add(&Make("b"), [&] { isHeard = true; });
    event.RaiseGuarded();
    EXPECT_TRUE(isHeard);
    // Names the handler's owner by its path and type.
    EXPECT_EQ(log, std::vector<std::string>{"broken @ waiting/a:Probe"});
}

TEST_F(ObjectTest, WhatFailsInEachFrameIsToldThreeTimesUntilItHasStayedAway)
{
    Event<> tick;
    bool isBroken = true;
    int told = 0;
    Log::AddSink([&](const Log::Message&) { ++told; });
    for (const char* const name : {"a", "b"})
        tick.Add(&Make(name), [&] {
            if (isBroken) throw std::runtime_error("broken");
        });
    const auto run = [&](int seconds) {
        for (int second = 0; second < seconds; ++second) {
            engine.RunFrame(1);
            tick.RaiseGuarded();
        }
        return std::exchange(told, 0);
    };
    // Two listeners are told three times each: the same text from different owners is counted
    // apart.
    EXPECT_EQ(run(60), 6);
    isBroken = false;
    EXPECT_EQ(run(60), 0);
    isBroken = true;
    EXPECT_EQ(run(60), 6);
}

TEST_F(ObjectTest, MovingToAnotherParentKeepsTheWorldPose)
{
    SceneObject &parent = SceneObject::Create("parent"), &child = SceneObject::Create("child");
    parent.SetPosition({10, 0, 0});
    parent.SetRotation(Quaternion::Euler({0, 90, 0}));
    parent.SetLocalScale({2, 2, 2});
    child.SetPosition({10, 0, -4});
    child.SetParent(&parent);
    // The offset (0, 0, -4) halved by the scale and turned back by 90 degrees gives (2, 0, 0).
    EXPECT_LT(Distance(child.GetLocalPosition(), {2, 0, 0}), 1e-4f);
    EXPECT_LT(Distance(child.GetPosition(), {10, 0, -4}), 1e-4f);
    EXPECT_LT(Distance(child.GetScale(), Vector3::one), 1e-4f);
    parent.SetPosition({0, 0, 0});
    EXPECT_LT(Distance(child.GetPosition(), {0, 0, -4}), 1e-4f);
    child.SetParent(nullptr, SceneObject::Keep::LocalPose);
    EXPECT_LT(Distance(child.GetPosition(), {2, 0, 0}), 1e-4f);
    EXPECT_EQ(child.GetParent(), nullptr);
}

TEST_F(ObjectTest, TheWorldPoseFollowsAllChangesAbove)
{
    SceneObject& top = SceneObject::Create("top");
    SceneObject &middle = SceneObject::Create("middle", &top), &low = SceneObject::Create("low", &middle);
    const std::function<void()> changes[] = {
        [&] { top.SetLocalPosition({1, 2, 3}), low.SetLocalPosition({4, 5, 6}); },
        [&] { middle.SetLocalPosition({7, 8, 9}), top.SetLocalRotation(Quaternion::Euler({10, 20, 30})); },
        [&] { top.SetLocalPosition({3, 2, 1}), middle.GetWorldMatrix(), top.SetLocalScale({2, 2, 2}); },
        [&] { low.SetLocalScale({1, 2, 1}), low.SetLocalPosition({6, 5, 4}); },
    };
    const auto poseOf = [](const SceneObject& object) {
        return Matrix4::Pose(object.GetLocalPosition(), object.GetLocalRotation(), object.GetLocalScale());
    };
    for (const auto& change : changes) {
        change();
        // Compared exactly with the product from the top down. In the third change middle is read
        // between two changes of top, so it is up to date while low is not when top changes again.
        EXPECT_EQ(low.GetWorldMatrix(), poseOf(top) * poseOf(middle) * poseOf(low));
    }
}

struct MoveProbe final : Component {
    DESCRIBED(MoveProbe);
    int moves = 0;
    void OnMoved() override { ++moves; }
};
DESCRIBE(MoveProbe) {}

TEST_F(ObjectTest, AMoveIsToldOnceUntilThePoseHasBeenReadAgain)
{
    SceneObject &parent = SceneObject::Create("parent"), &child = SceneObject::Create("child", &parent);
    const MoveProbe& probe = child.AddComponent<MoveProbe>();
    // Reading the pose makes the next move be told.
    child.GetPosition();
    parent.SetPosition({1, 0, 0});
    parent.SetPosition({2, 0, 0});
    EXPECT_EQ(probe.moves, 1);
    EXPECT_EQ(child.GetPosition().x, 2);
    child.SetParent(nullptr, SceneObject::Keep::LocalPose);
    EXPECT_EQ(probe.moves, 2);
}

struct FrameProbe final : Component {
    DESCRIBED(FrameProbe);
    std::shared_ptr<void> owned;
    void OnFrame() override {}
    /// What is left of it looks alive, so that a further call cannot go unnoticed.
    static void operator delete(void* memory, std::size_t size)
    {
        // Volatile, because writes to memory about to be freed may otherwise be optimised away.
        std::fill_n(static_cast<volatile char*>(memory), size, 1);
        Object::operator delete(memory, size);
    }
};
DESCRIBE(FrameProbe) {}

TEST_F(ObjectTest, WhatAComponentOwnsMayEndOthersWithIt)
{
    const Ref other = &SceneObject::Create("other").AddComponent<FrameProbe>();
    auto& owner = SceneObject::Create("owner").AddComponent<FrameProbe>();
    // A shared_ptr calls its deleter even for a null pointer, so other is destroyed while the
    // owner is being deleted.
    owner.owned = std::shared_ptr<void>(nullptr, [other](void*) { other->Owner().DestroyNow(); });
    Frames();
    owner.Owner().DestroyNow();
    Frames(2);
    EXPECT_FALSE(other);
}

struct PlaceProbe final : Component {
    DESCRIBED(PlaceProbe);
    int changes = 0;
    void OnPlaceChanged() override { ++changes; }
};
DESCRIBE(PlaceProbe) {}

TEST_F(ObjectTest, AChangedPlaceInTheTreeIsToldAtOnceAlsoToSleepers)
{
    SceneObject &other = SceneObject::Create("other", &waiting), &object = SceneObject::Create("object", &waiting);
    const PlaceProbe& probe = object.AddComponent<PlaceProbe>();
    object.SetSiblingIndex(0);
    EXPECT_EQ(probe.changes, 1);
    object.SetActive(false);
    EXPECT_EQ(probe.changes, 2);
    object.SetParent(&other);
    EXPECT_EQ(probe.changes, 3);
    other.SetActive(false); // not its own place
    EXPECT_EQ(probe.changes, 3);
}

std::string told;

// Takes the text by value, because a reference could dangle after the first wait.
Routine Tell(std::string text)
{
    told += text;
    co_await NextFrame{};
    told += "!";
}
RoutineOf<std::string> Ask(std::string text)
{
    co_await NextFrame{};
    if (text.empty()) throw std::runtime_error("no question");
    co_return text + "? a text that is too long for the small buffer";
}
Routine Talk(std::string text)
{
    co_await Tell(text);
    const std::string answer = co_await Ask(text);
    told += answer;
    co_await Seconds{0.1f};
    try {
        co_await Ask("");
    } catch (const std::exception& error) {
        told += error.what();
    }
    // Nobody catches this one: it ends the routine and goes to the log.
    co_await Ask("");
    told += "never";
}

TEST_F(ObjectTest, RoutinesWaitForEachOtherAndPassOnResultsAndErrors)
{
    std::vector<std::string> log;
    Log::AddSink([&](const Log::Message& message) { log.push_back(message.text); });
    told.clear();
    Probe& probe = Make("a");
    WakeAll();
    probe.StartRoutine(Talk("x"));
    EXPECT_EQ(told, "x") << "runs to the first wait inside the call";
    // Enough for the 0.1 s wait, five frames, and the single frames around it.
    Frames(20);
    EXPECT_EQ(told, "x!x? a text that is too long for the small bufferno question");
    EXPECT_EQ(log, std::vector<std::string>{"no question"});
}

TEST_F(ObjectTest, RoutinesAndDelayedCallsEndWhenTheirObjectIsSwitchedOff)
{
    told.clear();
    Probe& probe = Make("a");
    WakeAll();
    probe.StartRoutine(Tell("x"));
    probe.DelayCall(0, [] { told += "delayed"; });
    // Stops the routine and the delayed call for good; switching the object on again does not
    // resume them.
    probe.Owner().SetActive(false);
    probe.Owner().SetActive(true);
    Frames(5);
    EXPECT_EQ(told, "x");
    probe.DelayCall(0.05f, [] { told += "second "; });
    // Due earlier though added later, so it is called first even when one frame passes both times.
    probe.DelayCall(0.03f, [] { told += "first "; });
    probe.StopRoutine(probe.DelayCall(0, [] { told += "stopped"; }));
    probe.SetEnabled(false);
    told.clear();
    engine.RunFrame(0.1);
    EXPECT_EQ(told, "first second ") << "a component that is only disabled goes on waiting";
}

static Routine HoldForGood(std::shared_ptr<void> held)
{
    while (held) co_await NextFrame{};
}

TEST_F(ObjectTest, WhatAStoppedRoutineHeldMayStartOthersAsItEnds)
{
    constexpr int many = 100;
    Probe& probe = Make("a");
    WakeAll();
    int called = 0;
    // Runs as the deleter when the stopped routine lets go of the last copy, so new calls are
    // added while a routine is being torn down.
    const auto startOthers = [&](int* held) {
        delete held;
        for (int i = 0; i < many; ++i) probe.DelayCall(0, [&called] { ++called; });
    };
    probe.StopRoutine(probe.StartRoutine(HoldForGood(std::shared_ptr<int>(new int, startOthers))));
    Frames(3);
    EXPECT_EQ(called, many);
}

TEST_F(ObjectTest, ATenthOfASecondIsOverAfterFiveFramesOfTwentyMilliseconds)
{
    Probe& probe = Make("a");
    WakeAll();
    told.clear();
    // As a double, 0.1f is about 0.1000000015, a little more than five steps of 0.02, so a bare
    // comparison of doubles would come a frame late.
    probe.DelayCall(0.1f, [] { told += "call"; });
    Ref<SceneObject> other = &SceneObject::Create("other");
    other->DestroyAfter(0.1f);
    Frames(4);
    EXPECT_TRUE(told.empty() && other);
    Frames();
    EXPECT_TRUE(told == "call" && !other);
}

struct Dropped final : Object {
    std::vector<std::shared_ptr<Dropped>>* holder = nullptr;
    std::string text = "a text that lives on the heap, certainly";
    void Drop()
    {
        // Releases the last owner in the middle of the handler; text is read afterwards, so the
        // object has to last until the call returns.
        holder->clear();
        told = text;
    }
};

TEST_F(ObjectTest, AnOwnedObjectMayBeDroppedByItsOwnHandler)
{
    std::vector<std::shared_ptr<Dropped>> list{MakeOwned<Dropped>()};
    list[0]->holder = &list;
    const Ref<Dropped> held = list[0].get();
    Event<> event;
    event.Add(held.Get(), &Dropped::Drop);
    event();
    EXPECT_EQ(told, "a text that lives on the heap, certainly");
    EXPECT_FALSE(held);
}

TEST_F(ObjectTest, WithoutFocusOnlyTheUtcClockGoesOn)
{
    engine.clock.utc = 1000;
    Frames(5);
    engine.SetFocus(false);
    Frames(50);
    // 5 + 50 frames of 0.02 s make 1.1 s; the other clocks stop after the first five, at 0.1 s.
    EXPECT_NEAR(engine.clock.utc, 1001.1, 1e-6);
    EXPECT_NEAR(engine.clock.real, 0.1, 1e-6);
    EXPECT_EQ(engine.clock.frame, 5u);
}

}
