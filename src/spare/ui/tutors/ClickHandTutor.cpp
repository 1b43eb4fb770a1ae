/*
 * Shows the overlay at the target and loops a 1.2 second tap that drives the cursor and the waves
 * together.
 */
#include "spare/ui/tutors/ClickHandTutor.hpp"
#include "engine/canvas/Group.hpp"

DESCRIBE(ClickHandTutor) { FIELDS(groupRect, cursorClick, clickWaves); }

void ClickHandTutor::ClickAnimatation(Vector2 targetPos)
{
    static constexpr float press = 0.6f; // seconds down, and as long up
    groupRect->SetAnchoredPosition(targetPos);
    Show();
    Loop(2 * press, [this](float time) {
        const float down = Progress(time, 0, press, InOutSine) - Progress(time, press, press, InOutSine);
        cursorClick->SetLocalScale(Vector3::one * Lerp(1.3f, 1, down));
        // The alpha rises from 0 at 0.6 seconds to 1 at 0.9, and is back at 0 at 1.2.
        clickWaves->SetAlpha(Progress(press / 2 - std::abs(time - 1.5f * press), 0, press / 2, OutCubic));
        clickWaves->Owner().SetLocalScale(Vector3::one * Lerp(1, 1.8f, Progress(time, press, press, OutCubic)));
    }).Unscaled();
}
