/*
 * Plays several tweens on one timeline, as a tween whose progress moves its parts. The building
 * methods place parts by start time and lengthen the sequence; `Apply` turns the share into a
 * time, and `GoTo` passes it to each part relative to its start. Actions are parts, too: tweens of
 * no length that call on completion.
 */
#include "engine/time/Sequence.hpp"
#include "engine/time/TweenState.hpp"
#include <ranges>
#include <utility>

class Sequence::State final : public TweenState {
public:
    // Linear, so that the share times `seconds` is the real time within the sequence.
    explicit State(const Object& target) : TweenState(target, 0) { ease = Linear; }

    void Add(float start, const std::shared_ptr<TweenState>& tween)
    {
        if (tween->passCount < 0) throw std::logic_error("An endless tween cannot stand in a sequence");
        tween->isNested = true;
        tween->MeasureSpeed();
        const auto isLater = [](float time, const Part& part) { return time < part.start; };
        // `upper_bound` puts a part behind those with the same start, so equal starts keep the
        // order in which they were added.
        _parts.insert(std::upper_bound(_parts.begin(), _parts.end(), start, isLater), {start, tween});
        // A part at 1 s with a delay of 0.5 s and two passes of 2 s makes the sequence at least
        // 5.5 s long.
        seconds = std::max(seconds, start + tween->delay + tween->seconds * float(tween->passCount));
        lastStart = start;
    }
    void ForgetActions() override
    {
        TweenState::ForgetActions();
        for (const Part& part : _parts) part.tween->ForgetActions();
    }
    float lastStart = 0; ///< of the part that was added last

protected:
    bool IsStill() const override { return false; }
    void Rewind() override
    {
        GoTo(beforeStart);
        _pass = 0;
    }
    void Apply(float share, int pass) override
    {
        // Frames rarely hit the end of a pass exactly, so the old pass is finished first. After a
        // forward pass the parts go to the end; before a new forward pass they go back to before
        // the start, so that they can run again.
        if (pass != _pass) {
            const bool cameBack = passes == Passes::BackAndForth && _pass % 2 == 1;
            if (!cameBack) GoTo(seconds);
            if (cameBack || passes != Passes::BackAndForth) GoTo(beforeStart);
            _pass = pass;
        }
        GoTo(share * seconds);
    }

private:
    struct Part {
        float start;
        std::shared_ptr<TweenState> tween;
    };
    // Below 0, so that even a part that starts at 0 is put before its beginning.
    static constexpr float beforeStart = -1;

    /// On the way back the last part moves first, so that the first one has the last word.
    void GoTo(float time)
    {
        // `exchange` stores the new time and returns the old one, which shows the direction; an
        // unchanged time counts as forward.
        if (time >= std::exchange(_time, time))
            for (const Part& part : _parts) part.tween->MoveTo(time - part.start);
        else
            for (const Part& part : std::views::reverse(_parts)) part.tween->MoveTo(time - part.start);
    }

    std::vector<Part> _parts; ///< by their start
    float _time = beforeStart;
    int _pass = 0;
};

Sequence::Sequence(const Object& target) : Tween(std::make_shared<State>(target)) {}

// The cast holds because the constructor makes the state a `State`.
Sequence::State& Sequence::GetState() { return static_cast<State&>(*_state); }

Sequence& Sequence::Append(const Tween& tween) { return Insert(_state->seconds, tween); }
Sequence& Sequence::Join(const Tween& tween) { return Insert(GetState().lastStart, tween); }

Sequence& Sequence::Insert(float seconds, const Tween& tween)
{
    GetState().Add(seconds, tween._state);
    return *this;
}

Sequence& Sequence::Wait(float seconds)
{
    // Adds no part: the next `Append` starts later, while `Join` still refers to the last part
    // added.
    _state->seconds += seconds;
    return *this;
}

Sequence& Sequence::Then(std::function<void()> action) { return At(_state->seconds, std::move(action)); }

Sequence& Sequence::At(float seconds, std::function<void()> action)
{
    auto call = std::make_shared<TweenState>(*_state->target, 0.0f);
    call->AddAction(TweenState::Moment::Complete, std::move(action));
    GetState().Add(seconds, call);
    return *this;
}
