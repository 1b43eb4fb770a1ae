/*
 * Runs tweens, sequences, eases, curves and gradients and compares values and callbacks with
 * numbers worked out by hand. Run steps the engine in frames of 0.02 s while the tweens move one
 * box, and callbacks made by Say collect words in a string that Run returns and clears. The order
 * of those words is therefore the order of the callbacks. Eases and curves are evaluated directly,
 * without an engine.
 */
#include "engine/Engine.hpp"
#include "engine/object/Component.hpp"
#include "engine/time/Curve.hpp"
#include "engine/time/Gradient.hpp"
#include "engine/time/Sequence.hpp"
#include <gtest/gtest.h>

namespace {

/// Has an opacity, a colour and a size, like things on a canvas.
class TweenedThing final : public Component {
public:
    DESCRIBED(TweenedThing);
    Color GetColor() const { return _color; }
    void SetColor(const Color& color) { _color = color; }
    Vector2 GetSize() const { return _size; }
    void SetSize(Vector2 size) { _size = size; }

private:
    Color _color;
    Vector2 _size{10, 20};
};
DESCRIBE(TweenedThing) {}

struct TweenTest : testing::Test {
    Engine engine;
    SceneObject& box = SceneObject::Create("box");
    std::string heard;

    std::function<void()> Say(std::string word)
    {
        return [this, word] { heard += word + " "; };
    }
    std::string Run(float seconds)
    {
        // Rounded because the product may fall just below a whole number, and a plain cast would
        // then lose a frame. Run(0.12f) makes 6 frames.
        for (int frames = int(std::round(seconds * 50)); frames > 0; --frames) engine.RunFrame(0.02);
        return std::exchange(heard, {});
    }
    float Height() const { return box.GetLocalPosition().y; }
};

TEST_F(TweenTest, ATweenStartsWhereItsTargetIsAndArrivesExactly)
{
    box.SetLocalScale({2, 2, 2});
    const Tween tween = Tween::Scale(box, 1.2f, 0.3f).Ease(OutBack).OnStart(Say("start")).OnComplete(Say("done"));
    // The tween goes on although its object is switched off.
    box.SetActive(false);
    EXPECT_EQ(Run(0.2f), "start ");
    // OutBack shoots past its end, so on the way from 2 down to 1.2 the scale is for a while below
    // 1.2.
    EXPECT_LT(box.GetLocalScale().x, 1.2f); // too far
    EXPECT_TRUE(tween.IsRunning());
    EXPECT_EQ(Run(0.12f), "done ");
    // Compared exactly: the last step, at 0.32 s of 0.3 s, must set the end value itself and not
    // one near it.
    EXPECT_EQ(box.GetLocalScale(), Vector3::one * 1.2f);
    EXPECT_FALSE(tween.IsRunning());
}

TEST_F(TweenTest, AnyPropertyCanBeTweened)
{
    TweenedThing& thing = box.AddComponent<TweenedThing>();
    Tween::Alpha(thing, 0, 0.1f).From(0.5f);
    Tween::Size(thing, {0, 100}, 0.1f).Relative();
    // From sets its value at once, before a frame has run.
    EXPECT_EQ(thing.GetColor().a, 0.5f);
    Run(0.12f);
    EXPECT_EQ(thing.GetColor(), Color(1, 1, 1, 0));
    // Relative adds to the size at the start: (10, 20) + (0, 100).
    EXPECT_EQ(thing.GetSize(), Vector2(10, 120));
}

TEST_F(TweenTest, ATweenEndsSilentlyWithWhatItBelongsTo)
{
    SceneObject &guest = SceneObject::Create("guest"), &host = SceneObject::Create("host");
    Tween::Call(guest, 0.1f, Say("call")).OnEnd(Say("end"));
    Tween::Call(box, 0.1f, Say("call")).EndWith(host).OnEnd(Say("end"));
    Tween::Call(box, 0.1f, Say("own"));
    guest.DestroyNow();
    host.DestroyNow();
    // Neither "call" nor "end" is heard, as both tweens went with an object: the first with its
    // target, the second with the host given to EndWith.
    EXPECT_EQ(Run(0.2f), "own ");
}

TEST_F(TweenTest, KillingLeavesTheValueAndCompletingJumpsToTheEnd)
{
    const auto rise = [&](SceneObject& object) {
        return Tween::LocalPosition(object, {0, 10, 0}, 1).Ease(Linear).OnComplete(Say("done")).OnEnd(Say("end"));
    };
    Tween first = rise(box);
    Run(0.5f);
    first.Kill();
    // Completing a killed tween does nothing: the height stays at 5, half of the way to 10, and
    // OnEnd is heard but not OnComplete.
    first.Complete();
    EXPECT_EQ(Run(1), "end ");
    EXPECT_NEAR(Height(), 5, 0.001f);

    rise(box);
    Tween::CompleteAllOf(box);
    EXPECT_EQ(Height(), 10);
    EXPECT_EQ(Run(1), "done end ");

    SceneObject& other = SceneObject::Create("other");
    rise(box);
    rise(other);
    Sequence sequence(other);
    sequence.Append(Tween::Call(box, 0.1f, Say("in sequence")));
    // The call in the sequence has box as its target but survives, since it now belongs to the
    // sequence, which hangs on other. Of box only the free rise ends.
    Tween::KillAllOf(box);
    EXPECT_EQ(Run(0.2f), "end in sequence ");
    Tween::KillAll();
    EXPECT_EQ(Run(1), "end ");
}

TEST_F(TweenTest, TweensRepeatInThreeWays)
{
    struct Case {
        const char* name;
        Tween& (Tween::*repeat)(int);
        std::vector<float> heights; ///< every 0.5 s
    };
    // With a way of 2 per pass, Repeat is back at 0 when a pass ends, BackAndForth turns round,
    // and Onwards starts from where it has got to, reaching 3 * 2 = 6. After the last pass the
    // value stays at the end.
    const Case cases[] = {{"repeat", &Tween::Repeat, {1, 0, 1, 0, 1, 2, 2}},
                          {"back and forth", &Tween::BackAndForth, {1, 2, 1, 0, 1, 2, 2}},
                          {"onwards", &Tween::Onwards, {1, 2, 3, 4, 5, 6, 6}}};
    for (const Case& repeated : cases) {
        SCOPED_TRACE(repeated.name);
        box.SetLocalPosition({});
        Tween tween = Tween::LocalPosition(box, {0, 2, 0}, 1).Ease(Linear).OnPass(Say("pass")).OnComplete(Say("done"));
        (tween.*repeated.repeat)(3);
        std::string passes;
        for (const float height : repeated.heights) {
            passes += Run(0.5f);
            EXPECT_NEAR(Height(), height, 0.001f);
        }
        EXPECT_EQ(passes, "pass pass pass done ");
    }
}

TEST_F(TweenTest, CallsComeAlthoughTheirObjectIsSwitchedOff)
{
    // At half speed the 0.12 s call needs 0.24 s, while the unscaled one ticks at 0.1 and 0.2 s.
    engine.clock.scale = 0.5f;
    Tween::Call(box, 0.12f, Say("scaled"));
    Tween ticks = Tween::Call(box, 0.1f, Say("tick")).Unscaled().Repeat();
    box.SetActive(false);
    EXPECT_EQ(Run(0.24f), "tick tick scaled ");
    engine.clock.scale = 0;
    Tween::Call(box, 0, Say("at once"));
    // Even a call with no delay waits for the next frame; it comes although the clock stands
    // still.
    EXPECT_EQ(heard, "");
    EXPECT_EQ(Run(0.1f), "at once tick ");
    ticks.Kill();
    EXPECT_EQ(Run(1), "");
}

TEST_F(TweenTest, WhatACallHoldsMayStartOthersAsItEnds)
{
    constexpr int many = 100;
    int called = 0;
    // This deleter runs when the last copy of the ended call's function is destroyed, so a hundred
    // tweens are started while that one is being cleared away.
    const auto startOthers = [&](int* held) {
        delete held;
        for (int i = 0; i < many; ++i) Tween::Call(box, 0.1f, [&called] { ++called; });
    };
    Tween::Call(box, 0.1f, [held = std::shared_ptr<int>(new int, startOthers)] {});
    Run(0.4f);
    EXPECT_EQ(called, many);
}

TEST_F(TweenTest, CallsInOneFrameComeInTheOrderOfTheirTimes)
{
    Tween::Call(box, 0.09f, Say("second"));
    Tween::Call(box, 0.05f, Say("first"));
    engine.RunFrame(0.02);
    // This one frame passes both 0.05 and 0.09 s, and the later call was made first, so the order
    // must come from the times.
    engine.RunFrame(0.1);
    EXPECT_EQ(heard, "first second ");
}

TEST_F(TweenTest, ASpeedTakesItsTimeFromTheWay)
{
    box.SetPosition({0, 0, 10});
    // The 3 is a speed here: a way of 6 takes 2 s, after a delay of 1 s. At 2 s he has gone 3,
    // from z = 10 to 7.
    Tween::Position(box, {0, 0, 4}, 3).BySpeed().Delay(1).Ease(Linear).OnComplete(Say("there"));
    EXPECT_EQ(Run(2), "");
    EXPECT_NEAR(box.GetPosition().z, 7, 0.001f);
    EXPECT_EQ(Run(1), "there ");
}

TEST_F(TweenTest, ASequenceIsOneTween)
{
    // One pass lasts 2.5 s: up from 0 to 1 with the scaling beside it, "top" at 1, a pause until
    // 1.5, then down until 2.5. At places "early" at 0.2 without lengthening anything. The second
    // pass runs backwards until 5.
    Sequence sequence(box);
    sequence.Append(Tween::LocalPosition(box, {0, 2, 0}, 1).Ease(Linear).OnStart(Say("rise")))
        .Join(Tween::Scale(box, 3, 0.5f))
        .Then(Say("top"))
        .Wait(0.5f)
        .Append(Tween::LocalPosition(box, {0, 1, 0}, 1).Ease(Linear).OnComplete(Say("down")))
        .At(0.2f, Say("early"))
        .BackAndForth(2)
        .OnComplete(Say("over"));
    EXPECT_EQ(Run(1.2f), "rise early top ");
    EXPECT_EQ(Height(), 2);
    EXPECT_EQ(box.GetLocalScale().x, 3);
    Run(0.8f);
    EXPECT_NEAR(Height(), 1.5f, 0.001f);
    // At 2.6 s the way back is 0.1 s old, so the height is 1.1 again.
    EXPECT_EQ(Run(0.6f), "down ");
    EXPECT_NEAR(Height(), 1.1f, 0.001f);
    // Calls inside the sequence are silent on the way back. At 4.5 s it stands where it stood at
    // 0.5 s, at height 1.
    EXPECT_EQ(Run(1.9f), "");
    EXPECT_NEAR(Height(), 1, 0.001f);
    EXPECT_EQ(Run(0.5f), "over ");
    EXPECT_EQ(Height(), 0);
    EXPECT_EQ(box.GetLocalScale().x, 1);
}

TEST_F(TweenTest, ARepeatedSequenceBeginsAnewEachTime)
{
    Sequence(box).Then(Say("a")).Append(Tween::LocalPosition(box, {0, 1, 0}, 0.1f)).Then(Say("b")).Repeat();
    // Passes begin at 0, 0.1, 0.2 and 0.3 s. The sequence runs on although the temporary that
    // built it is gone.
    EXPECT_EQ(Run(0.32f), "a b a b a b a ");
    // An endless tween has no length after which the next step could begin, so Append refuses it.
    EXPECT_THROW(Sequence(box).Append(Tween::Call(box, 1, [] {}).Repeat()), std::logic_error);
}

TEST_F(TweenTest, ObjectsTurnJumpAndFollowPaths)
{
    // 450 degrees are turned in full, so half way is 225; the shortest turn to the same end would
    // be at 45.
    Tween::Turn(box, {0, 450, 0}, 1).Ease(Linear);
    Tween::Jump(box, {4, 0, 0}, 3, 1).Ease(Linear);
    Run(0.5f);
    EXPECT_LT(Distance(box.GetPosition(), {2, 3, 0}), 0.001f);
    EXPECT_LT(Distance(box.Forward(), Quaternion::Euler({0, 225, 0}) * Vector3::forward), 0.001f);
    Run(0.5f);
    EXPECT_EQ(box.GetPosition(), Vector3(4, 0, 0));
    EXPECT_LT(Distance(box.Forward(), Vector3::right), 0.001f);

    // The way is 3 + 1 = 4 long and takes 2 s at speed 2; after 1 s he is 2 along the first leg.
    Tween::Path(box, {{4, 0, 3}, {5, 0, 3}}, 2, Tween::Way::Straight).BySpeed().Ease(Linear);
    Run(1);
    EXPECT_LT(Distance(box.GetPosition(), {4, 0, 2}), 0.001f);
    Run(1);
    EXPECT_EQ(box.GetPosition(), Vector3(5, 0, 3));
}

TEST_F(TweenTest, APunchSwingsBothWaysAndEndsWhereItBegan)
{
    box.SetLocalScale({2, 2, 2});
    // The first swing adds the full 1 at a quarter of the time; the second goes the other way with
    // half of that, 2 - 0.5.
    Tween::PunchScale(box, Vector3::one, 1, 2).Ease(Linear);
    Run(0.25f);
    EXPECT_NEAR(box.GetLocalScale().x, 3, 0.01f);
    Run(0.5f);
    EXPECT_NEAR(box.GetLocalScale().x, 1.5f, 0.01f);
    Run(0.3f);
    EXPECT_EQ(box.GetLocalScale(), Vector3(2, 2, 2));
}

TEST_F(TweenTest, AnErrorEndsOnlyTheCallInWhichItHappens)
{
    Tween::Call(box, 0.1f, [] { throw std::runtime_error("broken on purpose"); }).OnComplete(Say("done"));
    EXPECT_EQ(Run(0.2f), "done ");
}

TEST(EaseTest, EasesStartAtNoneAndEndAtAll)
{
    for (const EnumName& ease : NamesOf(Ease{})) {
        SCOPED_TRACE(ease.name);
        const auto at = [&](float time) { return Evaluate(Ease(ease.value), time); };
        EXPECT_EQ(at(0), 0);
        EXPECT_EQ(at(1), 1);
        // Values close to the ends show that an ease leads up to 0 and 1 and does not jump there.
        EXPECT_NEAR(at(0.0001f), 0, 0.002f);
        EXPECT_NEAR(at(0.9999f), 1, 0.002f);
    }
    const std::pair<Ease, float> halfWay[] = {{InSine, 0.2929f},  {OutSine, 0.7071f},  {InOutCubic, 0.5f},
                                              {InCubic, 0.125f},  {OutQuad, 0.75f},    {InBack, -0.0877f},
                                              {OutBack, 1.0877f}, {OutBounce, 0.7656f}};
    for (const auto& [ease, share] : halfWay) EXPECT_NEAR(Evaluate(ease, 0.5f), share, 0.0001f);
}

TEST(CurveTest, CurvesAndGradientsGoThroughTheirKeys)
{
    // A key holds time, value, slope in and slope out. Between 3 and 4 both values are 4, and the
    // slopes 6 and -6 lift the middle by (6 + 6) / 8 to 5.5. Outside the keys the end values hold.
    const Curve curve{{{1, 2, 0, 0}, {3, 4, 0, 6}, {4, 4, -6, 0}}};
    const std::pair<float, float> values[] = {{0, 2}, {1, 2}, {2, 3}, {3, 4}, {3.5f, 5.5f}, {9, 4}};
    for (const auto& [time, value] : values) EXPECT_NEAR(curve.Evaluate(time), value, 1e-5f) << time;
    EXPECT_NEAR(Curve::Straight(0, 0, 2, 1).Evaluate(0.5f), 0.25f, 1e-6f);
    EXPECT_NEAR(Curve::EaseInOut(0, 0, 1, 1).Evaluate(0.25f), 0.15625f, 1e-6f);

    // Colour and opacity have keys at times of their own: at 0.25 the colour is mixed while the
    // opacity still holds at 1, at 0.75 it is the other way round.
    const Gradient gradient{{{0, {1, 0, 0}}, {0.5f, {0, 0, 1}}}, {{0.5f, 1}, {1, 0}}};
    EXPECT_EQ(gradient.Evaluate(0.25f), Color(0.5f, 0, 0.5f, 1));
    EXPECT_EQ(gradient.Evaluate(0.75f), Color(0, 0, 1, 0.5f));
    EXPECT_EQ(Gradient().Evaluate(0), Color());
}

}
