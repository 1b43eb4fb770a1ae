#pragma once
#include "engine/time/Curve.hpp"
#include "engine/time/Ease.hpp"

/// What a `Tween` is a handle to. On its own it only keeps time and calls; what changes something derives from it.
class TweenState {
public:
    enum class Passes : std::uint8_t { FromTheStart, BackAndForth, Onwards };
    enum class Moment : std::uint8_t { Start, Update, Pass, Complete, End };

    TweenState(const Object& target, float seconds);
    virtual ~TweenState() = default;

    const Ref<const Object> target;
    Ref<const Object> companion; ///< the tween ends with it, too
    float seconds;               ///< of one pass
    float delay = 0;
    int passCount = 1; ///< negative = endless
    Passes passes = Passes::FromTheStart;
    Ease ease = OutQuad;
    float overshoot = usualOvershoot;
    Curve curve; ///< in place of the ease, if it has keys
    bool isUnscaled = false;
    bool isRelative = false;
    bool isSpeed = false;                                       ///< `seconds` is still a speed
    bool isNested = false;                                      ///< a sequence moves it
    void AddAction(Moment moment, std::function<void()> action) ///< none = nothing to do
    {
        if (action) _actions.push_back({moment, std::move(action)});
    }

    /// Lets go of what its actions hold, which may be the tween itself.
    virtual void ForgetActions() { _actions.clear(); }

    bool IsRunning() const { return !_isOver && target && companion; }
    void Kill();
    void Complete();

    /// Brings it to the present.
    void Update();
    /// Goes to a time since its creation; back again only in a sequence.
    void MoveTo(double time);
    /// When it has to be updated again, on its own clock; until then it sleeps.
    double NextUpdate() const;
    /// Makes the speed a time, seen from where the target is now.
    void MeasureSpeed();

protected:
    virtual bool IsStill() const { return true; } ///< changes nothing between the ends of its passes
    virtual void Begin() {}                       ///< once, before the first Apply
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

    const double _created, _createdReal;
    std::vector<Action> _actions;
    int _pass = 0;
    Place _place = Place::Before;
    bool _hasBegun = false;
    bool _isOver = false;
};
