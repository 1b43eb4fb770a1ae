#pragma once
#include "ui/UIElement.hpp"

/// Shows the player a gesture again and again, until this overlay has faded out.
class LoopingTutor : public UIElement {
public:
    LoopingTutor() { hideDuration = 0.35f; }

protected:
    void OnDisabled() override { _loop.Kill(); }
    /// Starts a loop, and ends any earlier loop. In each frame, `pose` places the hand; it gets the seconds since the
    /// round began.
    Tween& Loop(float seconds, std::function<void(float)> pose);
    /// Moves the element evenly along a curve through these anchored positions; `speed`: units a second.
    Tween& LoopAlong(Element& element, const std::vector<Vector3>& points, float speed);
    /// The progress, at `time`, of a change that begins at `start` and takes `seconds`.
    static float Progress(float time, float start, float seconds, Ease ease = OutQuad);

private:
    Tween _loop;
};
