/*
 * Feeds presses, moves, releases and keys into Input and compares the touches that the following
 * frames report. Events are collected between frames, and a touch passes through its phases one
 * frame at a time, so a quick tap is not lost. Held keys act as a finger on a stick, with a touch
 * index of its own.
 */
#include "engine/input/Input.hpp"
#include "engine/Engine.hpp"
#include "engine/input/Keyboard.hpp"
#include "engine/platform/Screen.hpp"
#include <gtest/gtest.h>

struct InputTest : testing::Test {
    Engine engine;
    Input& input = engine.Shared<Input>();
    Keyboard& keyboard = engine.Shared<Keyboard>();

    /// The touches of the next frame: index, first letter of the phase, place, way.
    std::string Frame()
    {
        engine.RunFrame(0.02);
        // Example: "0E15+5 " is touch 0, ended at x 15, having moved by 5. Numbers are cut to
        // whole ones, and the way is left out when it is 0.
        std::string text;
        for (const Touch& touch : Input::Touches())
            text += std::to_string(touch.index) + "BMSEC"[int(touch.phase)] + std::to_string(int(touch.position.x)) +
                    (touch.movement.x != 0 ? "+" + std::to_string(int(touch.movement.x)) : "") + " ";
        return text;
    }
};

TEST_F(InputTest, ATouchTakesOneStepAFrame)
{
    // The whole tap happens before one frame, which shows only its beginning at 10. The next shows
    // the end at 15, with the move to 12 included in the +5.
    input.Press(0, {10, 0});
    input.Move(0, {12, 0});
    input.Press(1, {50, 0});
    input.Release(0, {15, 0});
    EXPECT_EQ(Frame(), "0B10 1B50 ");
    EXPECT_EQ(Frame(), "0E15+5 1S50 ");
    input.Press(0, {20, 0}); // the same finger again, at once
    input.Move(1, {51, 0});
    // Moves between two frames add up: 50 to 53 gives +3.
    input.Move(1, {53, 0});
    EXPECT_EQ(Frame(), "1M53+3 0B20 ");
    input.Press(0, {30, 0}); // the end of the last one got lost
    // A press without a release first cancels the old touch where it was, at 20; the new one
    // begins a frame later.
    EXPECT_EQ(Frame(), "1S53 0C20 ");
    EXPECT_EQ(Frame(), "1S53 0B30 ");
}

TEST_F(InputTest, LosingTheFocusEndsAllTouches)
{
    input.Press(0, {10, 0});
    keyboard.Press(Key::Right);
    Frame();
    input.Press(1, {20, 0});
    engine.SetFocus(false);
    Frame();
    // Right is still held, but neither it nor the fingers come back with the focus, and its late
    // release causes no touch either.
    engine.SetFocus(true);
    EXPECT_EQ(Frame(), "");
    keyboard.Release(Key::Right);
    EXPECT_EQ(Frame(), "");
}

TEST_F(InputTest, ANewSizeOfThePictureEndsAllTouchesAndHeldKeysWalkOnTheSameWay)
{
    // The way from where the newest touch began to where it is now, which is the direction that a
    // stick reads.
    const auto stick = [] { return Input::Touches().back().position - Input::Touches().back().start; };
    input.Press(0, {10, 0});
    keyboard.Press(Key::Up);
    Frame(), Frame();
    const Vector2 up = stick();
    Screen::Set({2560, 1440});
    Screen::Set({1920, 1080}); // on its way to full screen
    // Two changes of size before one frame cancel the finger once.
    EXPECT_EQ(Frame().substr(0, 5), "0C10 ");
    Frame(), Frame();
    EXPECT_EQ(Input::Touches().size(), 1u);
    EXPECT_EQ(stick().x, 0);
    // The way of the stick scales with the picture, so that the same key keeps its effect at
    // another size.
    EXPECT_FLOAT_EQ(stick().y, up.y * 1.5f);
    // Setting the size that is already there is no change: touch 100, that of the keys, just
    // rests.
    Screen::Set({1920, 1080});
    EXPECT_EQ(Frame().substr(0, 4), "100S");
    for (float width = 1900; width < 1905; ++width) { // while he drags the border
        Screen::Set({width, 1080});
        EXPECT_EQ(Frame().substr(0, 4), "100M");
    }
}

TEST_F(InputTest, KeysMoveAFingerOnAStick)
{
    // Runs a frame with each call, so two calls in a row give two successive places.
    const auto stick = [&] { return Frame().empty() ? Vector2{} : Input::Touches()[0].position; };
    keyboard.Press(Key::W);
    const Vector2 rest = stick();
    EXPECT_EQ(Input::Touches()[0].phase, Touch::Phase::Began);
    const Vector2 up = stick() - rest;
    EXPECT_EQ(up.x, 0);
    EXPECT_GT(up.y, 20);
    keyboard.Press(Key::Right);
    const Vector2 upAndRight = stick() - rest;
    // Two keys make a diagonal of the same length as one key, not a longer one.
    EXPECT_FLOAT_EQ(upAndRight.x, upAndRight.y);
    EXPECT_FLOAT_EQ(upAndRight.Length(), up.Length());
    keyboard.Release(Key::W);
    keyboard.Release(Key::Right);
    stick();
    EXPECT_EQ(Input::Touches()[0].phase, Touch::Phase::Ended);
    EXPECT_EQ(Frame(), "");
}
