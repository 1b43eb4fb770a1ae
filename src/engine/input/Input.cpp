/*
 * Turns the reports that arrive at any moment into one steady list of touches per frame. `Press`,
 * `Move` and `Release` only queue what they are told. `BeginFrame`, which runs on the engine's
 * `onInput`, drops the touches that finished in the frame before, then plays the queue back in
 * order and keeps for the next frame what a touch can't take yet.
 */
#include "engine/input/Input.hpp"
#include "engine/Engine.hpp"
#include "engine/platform/Screen.hpp"
#include <algorithm>

Input::Input()
{
    Engine::Get().onInput.Add(this, &Input::BeginFrame);
    Engine::Get().onFocus.Add(this, [this](bool hasFocus) {
        if (!hasFocus) CancelFingers();
    });
    Screen::OnChanged().Add(this, &Input::CancelFingers);
}

const std::vector<Touch>& Input::Touches() { return Engine::Get().Shared<Input>()._touches; }

void Input::Press(int index, Vector2 position) { _reports.push_back({index, Touch::Phase::Began, position}); }
void Input::Move(int index, Vector2 position) { _reports.push_back({index, Touch::Phase::Moved, position}); }
void Input::Release(int index, Vector2 position) { _reports.push_back({index, Touch::Phase::Ended, position}); }

void Input::CancelFingers()
{
    // Reports still queued for fingers would otherwise be played before the cancel. Those of the
    // keys stay, since Keyboard ends or restarts its touch itself.
    std::erase_if(_reports, [](const Report& report) { return report.index != Touch::keys; });
    for (const Touch& touch : _touches)
        if (!touch.IsFromKeys()) _reports.push_back({touch.index, Touch::Phase::Canceled, touch.position});
}

void Input::BeginFrame()
{
    std::erase_if(_touches, [](const Touch& touch) {
        return touch.phase == Touch::Phase::Ended || touch.phase == Touch::Phase::Canceled;
    });
    for (Touch& touch : _touches) {
        touch.phase = Touch::Phase::Stationary;
        touch.movement = {};
    }

    std::vector<Report> later;
    for (const Report& report : std::exchange(_reports, {})) {
        const auto known = std::find_if(_touches.begin(), _touches.end(),
                                        [&](const Touch& touch) { return touch.index == report.index; });
        const bool isWaiting = std::any_of(later.begin(), later.end(),
                                           [&](const Report& waiting) { return waiting.index == report.index; });
        const bool isNew = known == _touches.end();
        // Each touch takes at most one step a frame, besides moving on.
        const bool hasStepped =
            !isNew && known->phase != Touch::Phase::Stationary && known->phase != Touch::Phase::Moved;
        // Once one report waits, later ones of the same index wait too, which keeps their order.
        // Press and release between two frames: Began now, Ended in the next frame, gone in the
        // one after.
        if (isWaiting || hasStepped) {
            later.push_back(report);
            continue;
        }
        if (isNew) {
            if (report.phase == Touch::Phase::Began)
                _touches.push_back({report.index, report.phase, report.position, {}, report.position});
            continue;
        }
        if (report.phase == Touch::Phase::Began && known->IsFromKeys()) { // on a screen of another size
            // Phase and movement stay as they are, so the jump to the new middle doesn't count as
            // a drag.
            known->start = known->position = report.position;
            continue;
        }
        if (report.phase == Touch::Phase::Began) { // its end got lost
            known->phase = Touch::Phase::Canceled;
            // By the next frame the canceled touch is gone, and this report begins a new one.
            later.push_back(report);
            continue;
        }
        known->phase = report.phase;
        known->movement += report.position - known->position;
        known->position = report.position;
    }
    _reports = std::move(later);
}
