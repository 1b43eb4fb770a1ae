#pragma once
#include "engine/time/Curve.hpp"
#include "engine/time/Ease.hpp"

/// The tween behind the handle `Tween`. This class only keeps time and calls the actions; derived classes change a
/// value.
class TweenState {
public:
    enum class Passes : std::uint8_t { FromTheStart, BackAndForth, Onwards };
    enum class Moment : std::uint8_t { Start, Update, Pass, Complete, End };

    TweenState(const Object& target, float seconds);
    virtual ~TweenState() = default;

    const Ref<const Object> target;
    Ref<const Object> companion; ///< the tween also ends with this object; the target unless `EndWith` sets another
    float seconds;               ///< length of one pass
    float delay = 0;
    int passCount = 1; ///< negative = endless
    Passes passes = Passes::FromTheStart;
    Ease ease = OutQuad;
    float overshoot = usualOvershoot;
    Curve curve; ///< replaces `ease` if it has keys
    bool isUnscaled = false;
    bool isRelative = false;
    bool isSpeed = false;                                       ///< `seconds` holds a speed until `MeasureSpeed`
    bool isNested = false;                                      ///< the tween is part of a sequence, which moves it
    void AddAction(Moment moment, std::function<void()> action) ///< does nothing when `action` is none
    {
        if (action) _actions.push_back({moment, std::move(action)});
    }

    /// Drops the actions. They may hold the tween itself, which would then never be freed.
    virtual void ForgetActions() { _actions.clear(); }

    bool IsRunning() const { return !_isOver && target && companion; }
    void Kill();
    void Complete();

    /// Moves the tween on to the present time.
    void Update();
    /// `time`: seconds since the tween was created. Only a sequence may move its tweens back.
    void MoveTo(double time);
    /// The time at which the tween needs its next update: `Time::Unscaled()` if it is unscaled, else `Time::Now()`.
    double NextUpdate() const;
    /// If `seconds` holds a speed, replaces it by the time that the change takes.
    void MeasureSpeed();

protected:
    virtual bool IsStill() const { return true; } ///< whether nothing happens until the end of a pass
    virtual void Begin() {}                       ///< called once, before the first `Apply`
    virtual void Apply([[maybe_unused]] float share, [[maybe_unused]] int pass) {}
    virtual void Rewind() { Apply(Eased(0), 0); }
    virtual float Distance() const { return 0; }

private:
    enum class Place : std::uint8_t { Before, Within, After };
    struct Action {
        Moment moment;
        std::function<void()> call;
    };
    bool Start();
    void GoBack();
    void Call(Moment moment);
    float Eased(float share) const;

    const double _created, _createdUnscaled;
    std::vector<Action> _actions;
    int _pass = 0;
    Place _place = Place::Before;
    bool _hasBegun = false;
    bool _isOver = false;
};
