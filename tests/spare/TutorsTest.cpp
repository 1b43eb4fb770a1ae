/*
 * Plays the game's tutorial hints in a running game and checks how they move, what they show and
 * that they stop. One test starts six of them together, looks at them after one second and again
 * later, then hides them and makes sure that nothing goes on. The other drives a cursor hand with
 * scripted touches.
 */
#include "spare/OverTheValley.hpp"
#include "spare/ui/tutors/ClickHandTutor.hpp"
#include "spare/ui/tutors/FingerPathTutor.hpp"
#include "spare/ui/tutors/FocusFadeTutor.hpp"
#include "spare/ui/tutors/InfinityTutor.hpp"
#include "spare/ui/tutors/SwipeTutor.hpp"
#include "spare/ui/tutors/TextTutor.hpp"
#include <gtest/gtest.h>

using Tutors = OverTheValley;

TEST_F(Tutors, HandsRepeatTheirGesturesUntilTheyAreHidden)
{
    auto& click = Make<ClickHandTutor>("Click Hand Tutor");
    auto& path = Make<FingerPathTutor>("Finger Path Tutor");
    auto& eight = Make<InfinityTutor>("Infinity Tutor");
    auto& swipe = Make<SwipeTutor>("Swipe Tutor");
    auto& text = Make<TextTutor>("Text Tutor");
    auto& focus = Make<FocusFadeTutor>("Focus Fade Tutor");
    const Element &swiping = Part<Element>(swipe, "Swipe/Hand"), &drawing = Part<Element>(eight, "Place/Hand");
    path.ShowFingerPath({});
    EXPECT_FALSE(path.IsShowed());

    // Goes up when the path's callback runs, so it tells whether the gesture repeats and, later,
    // whether it has really stopped.
    int rounds = 0;
    const Vector3 here = Scenes::RequireObject("Player").GetPosition();
    path.ShowFingerPath({here, here + Vector3{2, 0, 2}}, {}, [&] { ++rounds; });
    click.ClickAnimatation({-300, 40});
    eight.InfinityCursor();
    swipe.SwipeOneDirection(false, "Swipe to look");
    swipe.SwipeOneDirection(true, "");
    text.ShowTutorialText("Hold to run");
    // The 3 works as a delay: the focus is absent after 1 s and there after 1 + 2.6 = 3.6 s.
    focus.Show(3);
    game.Run(1);
    EXPECT_NEAR(swiping.GetAnchoredPosition().x, 150, 1);
    EXPECT_NEAR(Part<Element>(swipe, "Swipe/Trail").GetSize().x, 300, 1);
    EXPECT_TRUE(Reads("Swipe to look") && Reads("Hold to run"));
    EXPECT_GT((drawing.GetAnchoredPosition() - Vector2{52.2f, -56.5f}).Length(), 50);
    EXPECT_FALSE(Shown<FocusFadeTutor>(focus.Owner().name));
    game.Run(2.6);
    EXPECT_NEAR(swiping.GetAnchoredPosition().x, 150, 1);
    EXPECT_GE(rounds, 2);
    EXPECT_TRUE(Shown<FocusFadeTutor>(focus.Owner().name));
    swipe.SwipeAnimation(true);
    // The order counts: the search for 200 starts where the one for -200 ended, so the hand has to
    // go left first.
    for (const float end : {-200.0f, 200.0f})
        EXPECT_TRUE(game.RunUntil([&] { return std::abs(swiping.GetAnchoredPosition().x - end) < 1; }, 2.4));

    const std::vector<UIElement*> all{&click, &path, &eight, &swipe, &text, &focus};
    for (UIElement* tutor : all) tutor->Hide();
    game.Run(0.4);
    const int atHiding = rounds;
    // At least two rounds fitted into the first 3.6 s, so a path that still ran would very likely
    // add one here.
    game.Run(3);
    for (const UIElement* tutor : all) EXPECT_FALSE(tutor->Owner().IsActive());
    EXPECT_EQ(rounds, atHiding);
    EXPECT_EQ(drawing.GetAnchoredPosition(), (Vector2{52.2f, -56.5f}));
}

TEST_F(Tutors, AHandWithoutSmoothingIsWhereTheFingerIsOnceTheGameRuns)
{
    const SceneObject& cursor = Put(game.Add(R"({ "id": "cursor", "components": [
        { "Element": { "_size": [1280, 720] } }, { "Group": {} }, { "UICursor": { "cursor": "@hand", "smooth": 0, "enableOnGameStart": true } } ],
        "children": [ { "id": "hand", "name": "Hand", "components": [ { "Element": {} } ] } ] })"));
    auto& input = game.engine->Shared<Input>();
    input.Press(0, {640, 360});
    game.Run(0.04);
    input.Move(0, {940, 360});
    game.Run(0.12);
    // The finger went from the middle, 640, to 940, and the hand's position counts from the
    // middle: 940 - 640 = 300.
    EXPECT_NEAR(cursor.RequireChild("Hand").Require<Element>().GetAnchoredPosition().x, 300, 5);
}
