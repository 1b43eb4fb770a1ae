/*
 * Moves a hand along three looped gestures: a slide left and back, strokes to both sides in turn,
 * and a stroke in one direction with a trail. `FadeIn` comes first in each and undoes what an
 * earlier gesture may have left behind. `PoseStroke` sets place, lean and alpha directly from the
 * time, so the loops can jump back to time 0 between strokes.
 */
#include "spare/ui/tutors/SwipeTutor.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"

DESCRIBE(SwipeTutor)
{
    FIELDS(cursorSwipe, tutorTextSwipe, swipeLine);
    OPERATIONS(SwipeAnimation);
}

static constexpr float handAtRest = 10; ///< degrees

void SwipeTutor::FadeIn()
{
    if (!IsShowed()) Show();
    // Stored once, before a gesture has moved the hand, since `SwipeAnimation` measures from it.
    if (!_restX) _restX = cursorSwipe->GetAnchoredPosition().x;
    SceneObject& holder = *cursorSwipe->Owner().GetParent();
    holder.SetActive(true);
    Tween::Alpha(holder.Require<Group>(), 1, 0.5f).From(0.f);
    cursorSwipe->SetColor(cursorSwipe->GetColor().WithAlpha(1));
    cursorSwipe->Owner().SetLocalRotation(Quaternion::Euler({0, 0, handAtRest}));
    swipeLine->Owner().SetActive(false);
}

void SwipeTutor::PoseStroke(float time, float from, float to)
{
    constexpr float leaning = 55; // degrees
    // Leans within 0.35 seconds, holds until 1, and is back at rest at 1.3.
    const float lean = Progress(time, 0, 0.35f, OutSine) - Progress(time, 1, 0.3f, OutBack);
    const float x = Lerp(from, to, Progress(time, 0, 1, OutSine));
    cursorSwipe->SetAnchoredPosition({x, cursorSwipe->GetAnchoredPosition().y});
    cursorSwipe->Owner().SetLocalRotation(
        Quaternion::Euler({0, 0, Lerp(handAtRest, to > from ? leaning : -leaning, lean)}));
    cursorSwipe->SetColor(cursorSwipe->GetColor().WithAlpha(1 - Progress(time, 1, 0.3f)));
}

void SwipeTutor::SwipeAnimation(bool transparent)
{
    FadeIn();
    if (!transparent) {
        Loop(2, [this](float time) {
            const float share = Progress(time, 0, 1, InOutSine) - Progress(time, 1, 1, InOutSine);
            cursorSwipe->SetAnchoredPosition({*_restX - 280 * share, cursorSwipe->GetAnchoredPosition().y});
        });
        return;
    }
    Loop(4.2f, [this](float time) {
        constexpr float reach = 200, second = 2.2f, back = 1.3f, appears = 1.7f; // units; seconds
        // The left stroke starts at 0, the right one at 2.2: a time of 3 is 0.8 seconds into the
        // right one.
        const float own = time < second ? time : time - second;
        PoseStroke(own < back ? own : 0, 0, time < second ? -reach : reach);
        // Must follow `PoseStroke`, which sets the alpha to 1 for time 0; the hand reappears
        // between 1.7 and 2 seconds.
        if (own >= back) cursorSwipe->SetColor(cursorSwipe->GetColor().WithAlpha(Progress(own, appears, 0.3f)));
    });
}

void SwipeTutor::SwipeOneDirection(bool right, const std::string& text)
{
    const float start = right ? -150 : 150;
    FadeIn();
    if (!text.empty()) tutorTextSwipe->SetText(text);
    cursorSwipe->SetAnchoredPosition({start, 18});
    swipeLine->SetAnchoredPosition({start, swipeLine->GetAnchoredPosition().y});
    swipeLine->Owner().SetLocalScale({right ? 1.0f : -1.0f, 1, 1});
    Loop(2.6f, [this, start](float time) {
        constexpr float trailFades = 1.1f, back = 1.4f, appears = 2; // seconds
        PoseStroke(time < back ? time : 0, start, -start);
        if (time >= back) cursorSwipe->SetColor(cursorSwipe->GetColor().WithAlpha(Progress(time, appears, 0.3f)));
        swipeLine->Owner().SetActive(time < back);
        // Reads the hand's new place, so it must follow `PoseStroke`: halfway, at 0, the trail is
        // 150 units wide.
        swipeLine->SetSize({std::abs(cursorSwipe->GetAnchoredPosition().x - start), swipeLine->GetSize().y});
        swipeLine->SetColor(swipeLine->GetColor().WithAlpha(1 - Progress(time, trailFades, back - trailFades)));
    });
}
