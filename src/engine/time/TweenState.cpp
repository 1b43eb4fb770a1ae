#include "engine/time/TweenState.hpp"
#include "engine/math/Interpolation.hpp"
#include "engine/object/Guard.hpp"
#include "engine/time/Clock.hpp"
#include "engine/time/Time.hpp"
#include <limits>
#include <utility>

TweenState::TweenState(const Object& target, float seconds)
    : target(&target), companion(&target), seconds(seconds), _created(Time::Now()), _createdReal(Time::Real())
{}

void TweenState::Update() { MoveTo(isUnscaled ? Time::Real() - _createdReal : Time::Now() - _created); }

void TweenState::MoveTo(double time)
{
    const double run = time - delay;
    if (_place == Place::Before) {
        if (run < -Clock::tolerance) return;
        Call(Moment::Start);
        if (!_hasBegun && IsRunning())
            Guard(*target, [this] {
                MeasureSpeed();
                Begin();
                _hasBegun = true;
            });
        if (!_hasBegun) return Kill();
    }
    if (!IsRunning()) return;
    if (run < -Clock::tolerance) {
        _place = Place::Before;
        _pass = 0;
        return Guard(*target, [this] { Rewind(); });
    }

    Place place = Place::Within;
    int pass = _pass + 1;
    float share = 1;
    if (passCount >= 0 && run + Clock::tolerance >= double(seconds) * passCount) {
        place = Place::After;
        pass = passCount - 1;
    } else if (seconds > 0) {
        pass = int((run + Clock::tolerance) / seconds);
        share = Clamp01(float(run / seconds - pass));
    }
    if (place == Place::After && _place == Place::After) return;
    const bool hasArrived = place == Place::After || pass > _pass;
    _place = place;
    _pass = pass;

    const bool isBackwards = passes == Passes::BackAndForth && pass % 2 == 1;
    Guard(*target, [&] { Apply(Eased(isBackwards ? 1 - share : share), pass); });
    Call(Moment::Update);
    if (hasArrived && IsRunning()) Call(Moment::Pass);
    if (place != Place::After || !IsRunning()) return;
    _isOver = !isNested;
    Call(Moment::Complete);
    Call(Moment::End);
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
    const double created = isUnscaled ? _createdReal : _created;
    if (_place == Place::Before) return created + delay;
    const auto isUpdate = [](const Action& action) { return action.moment == Moment::Update; };
    if (!IsStill() || std::any_of(_actions.begin(), _actions.end(), isUpdate)) return created;
    return created + delay + double(seconds) * (_pass + 1);
}

void TweenState::MeasureSpeed()
{
    if (std::exchange(isSpeed, false)) seconds = seconds > 0 ? Distance() / seconds : 0;
}

void TweenState::Call(Moment moment)
{
    for (std::size_t i = 0; i < _actions.size(); ++i) {
        if (!target || !companion) return;
        if (_actions[i].moment == moment) Guard(*target, _actions[i].call);
    }
}

float TweenState::Eased(float share) const
{
    return curve.keys.empty() ? Evaluate(ease, share, overshoot) : curve.Evaluate(share);
}
