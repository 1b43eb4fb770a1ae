/*
 * Slides the two bars in and out and fades the boards of the canvas the opposite way: to 0 while
 * the bars are shown, back to 1 when they go. `OnWake` must have noted the resting positions
 * before `ShowFrames` uses them.
 */
#include "ui/screens/CutsceneFrameTransition.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/time/Tween.hpp"

DESCRIBE(CutsceneFrameTransition::Frame) { FIELDS(frame, localPosToAnimate); }
DESCRIBE(CutsceneFrameTransition)
{
    FIELDS(_framesCanvas, _upFrame, _downFrame);
    OPERATIONS(ShowFrames, HideFrames);
}

void CutsceneFrameTransition::OnWake()
{
    // Goes through pointers because it writes to the frames; the loops further down only read, so
    // copies are enough there.
    for (Frame* bar : {&_upFrame, &_downFrame}) bar->startPosition = bar->frame->GetAnchoredPosition();
}

void CutsceneFrameTransition::ShowFrames(bool enableAnimation)
{
    constexpr float slideTime = 0.5f;
    _isShowed = true;
    FadeBoards(0, enableAnimation ? slideTime : 0);
    _framesCanvas->Owner().SetActive(true);
    for (const Frame& bar : {_upFrame, _downFrame}) {
        // Also stops a hiding slide that still runs; its end would switch the canvas off again.
        Tween::KillAllOf(*bar.frame);
        bar.frame->SetAnchoredPosition(bar.startPosition);
        if (enableAnimation)
            Tween::AnchoredPosition(*bar.frame, bar.startPosition, slideTime)
                .From(Vector2{bar.startPosition.x, bar.localPosToAnimate})
                .Ease(Linear);
    }
}

void CutsceneFrameTransition::HideFrames()
{
    constexpr float slideTime = 1, way = 200; // units
    _isShowed = false;
    FadeBoards(1, slideTime);
    for (const Frame& bar : {_upFrame, _downFrame}) Tween::KillAllOf(*bar.frame);
    Tween::AnchoredPosition(*_upFrame.frame, {0, way}, slideTime).Relative();
    // Both slides take the same time, so only this one switches the canvas off. The moves are
    // relative: from y = -50, this bar ends at -250.
    Tween::AnchoredPosition(*_downFrame.frame, {0, -way}, slideTime).Relative().EndWith(*this).OnComplete([this] {
        _framesCanvas->Owner().SetActive(false);
    });
}

void CutsceneFrameTransition::FadeBoards(float alpha, float time)
{
    // An older fade would otherwise go on changing the same alpha. The new one starts from the
    // current value, so a change of direction does not jump.
    _boards.Kill();
    if (time <= 0) return Canvas::SetBoardsAlpha(alpha);
    _boards = Tween::Value(*this, Canvas::GetBoardsAlpha(), alpha, time, &Canvas::SetBoardsAlpha).Unscaled();
}
