/*
 * Works out from the time since creation which pass a tween is in and how far along, then applies
 * the eased share and calls the actions that are due. Both the regular update and `Complete` lead
 * to `MoveTo`; `_place` and `_pass` remember where the last move ended, so that it can tell when a
 * start or the end of a pass has been crossed.
 */
#include "engine/time/TweenState.hpp"
#include "engine/math/Interpolation.hpp"
#include "engine/object/Guard.hpp"
#include "engine/time/Clock.hpp"
#include "engine/time/Time.hpp"
#include <limits>
#include <utility>

TweenState::TweenState(const Object& target, float seconds)
    : target(&target), companion(&target), seconds(seconds), _created(Time::Now()), _createdUnscaled(Time::Unscaled())
{}

void TweenState::Update() { MoveTo(isUnscaled ? Time::Unscaled() - _createdUnscaled : Time::Now() - _created); }

void TweenState::MoveTo(double time)
{
    if (!IsRunning()) return;
    const double run = time - delay;
    if (run < -Clock::tolerance) return GoBack();
    if (_place == Place::Before && !Start()) return;

    // The infinite time from `Complete` is caught here too, which keeps it away from the
    // conversion to `int` below.
    const bool isEnd = passCount >= 0 && run + Clock::tolerance >= double(seconds) * passCount;
    if (isEnd && _place == Place::After) return;
    // These values stand only for an endless tween without length: each update is then one whole
    // pass, and nothing is divided by zero.
    int pass = _pass + 1;
    float share = 1;
    if (isEnd) {
        pass = passCount - 1;
    } else if (seconds > 0) {
        pass = int((run + Clock::tolerance) / seconds);
        share = Clamp01(float(run / seconds - pass));
    }
    const bool hasArrived = isEnd || pass > _pass;
    _place = isEnd ? Place::After : Place::Within;
    _pass = pass;

    // With 2 seconds a pass and a run of 3.5, the pass is 1 and the share 0.75; backwards, that
    // becomes 0.25.
    const bool isBackwards = passes == Passes::BackAndForth && pass % 2 == 1;
    Guard(*target, [&] { Apply(Eased(isBackwards ? 1 - share : share), pass); });
    Call(Moment::Update);
    if (hasArrived && IsRunning()) Call(Moment::Pass);
    if (!isEnd || !IsRunning()) return;
    // Set before the last actions, so that a `Kill` from one of them doesn't call `End` twice. A
    // nested tween stays open because its sequence may move it back.
    _isOver = !isNested;
    Call(Moment::Complete);
    Call(Moment::End);
}

/// False when it has ended here: an action has killed it, or there is no value to start from.
bool TweenState::Start()
{
    Call(Moment::Start);
    if (!IsRunning()) return false;
    // A tween that was moved back and starts again keeps its first start value and its measured
    // length.
    if (_hasBegun) return true;
    Guard(*target, [this] {
        MeasureSpeed();
        Begin();
        _hasBegun = true;
    });
    if (!_hasBegun) Kill();
    return _hasBegun;
}

/// To before its start.
void TweenState::GoBack()
{
    if (std::exchange(_place, Place::Before) == Place::Before) return;
    _pass = 0;
    Guard(*target, [this] { Rewind(); });
}

void TweenState::Kill()
{
    if (!IsRunning()) return;
    _isOver = true;
    Call(Moment::End);
}

void TweenState::Complete()
{
    if (passCount < 0) return Kill();
    if (IsRunning()) MoveTo(std::numeric_limits<double>::infinity());
}

double TweenState::NextUpdate() const
{
    const double created = isUnscaled ? _createdUnscaled : _created;
    if (_place == Place::Before) return created + delay;
    const auto isUpdate = [](const Action& action) { return action.moment == Moment::Update; };
    // The time of creation has already passed, so returning it asks for an update in every run.
    // Otherwise the tween sleeps until its pass ends: created at 10 with a delay of 1 and 5
    // seconds a pass, it first wakes at 16.
    if (!IsStill() || std::any_of(_actions.begin(), _actions.end(), isUpdate)) return created;
    return created + delay + double(seconds) * (_pass + 1);
}

void TweenState::MeasureSpeed()
{
    // Clearing the flag makes further calls harmless to `seconds`. A distance of 10 at a speed of
    // 5 becomes 2 seconds.
    if (std::exchange(isSpeed, false)) seconds = seconds > 0 ? Distance() / seconds : 0;
}

void TweenState::Call(Moment moment)
{
    for (std::size_t i = 0; i < _actions.size(); ++i) {
        // Checked before each action, as the one before may have ended either object.
        if (!target || !companion) return;
        if (_actions[i].moment == moment) Guard(*target, _actions[i].call);
    }
}

float TweenState::Eased(float share) const
{
    return curve.keys.empty() ? Evaluate(ease, share, overshoot) : curve.Evaluate(share);
}
