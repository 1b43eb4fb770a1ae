/*
 * Mixes a start and an end value by the share that the base class works out, and passes the result
 * to a setter. The start comes from `StartFrom` or, failing that, is read once in `Begin`.
 */
#pragma once
#include "engine/time/TweenState.hpp"
#include <optional>

/// Changes a value by way of functions that read and write it.
template <class T> class ValueTween final : public TweenState {
public:
    ValueTween(const Object& target, std::function<T()> get, std::function<void(const T&)> set, const T& to,
               float seconds)
        : TweenState(target, seconds), _get(std::move(get)), _set(std::move(set)), _to(to)
    {}
    void StartFrom(const T& value)
    {
        _from = value;
        _set(value);
    }

protected:
    bool IsStill() const override { return false; }
    // `Distance` must be asked before this, as `MeasureSpeed` does in `Start`: a relative `_to` is
    // the change itself until here, and the final value afterwards.
    void Begin() override
    {
        if (!_from) _from = _get();
        if constexpr (canAdd)
            if (isRelative) _to = *_from + _to;
    }
    // `Onwards` shifts the value by the whole change for each pass done: from 2 to 5, pass 2 at
    // share 0.5 gives 3.5 + 2 * 3 = 9.5.
    void Apply(float share, int pass) override
    {
        T value = share == 1 ? _to : Mix(*_from, _to, share); // so that it ends exactly at `_to`
        if constexpr (canAdd)
            if (passes == Passes::Onwards) value = value + (_to - *_from) * float(pass);
        _set(value);
    }
    float Distance() const override
    {
        const T from = _from ? *_from : _get();
        if constexpr (std::is_same_v<T, Quaternion>)
            return Angle(from, _to);
        else if constexpr (std::is_same_v<T, float>)
            return std::abs(isRelative ? _to : _to - from);
        else if constexpr (canAdd)
            return (isRelative ? _to : _to - from).Length();
        else
            return 1; // colours have no distance: a speed of 2 means two such changes a second
    }

private:
    // Decided at compile time. For a type without `+`, `Relative` and `Onwards` don't alter the
    // value, and no error is raised.
    static constexpr bool canAdd = requires(T value) { value + value; };
    static T Mix(const T& from, const T& to, float share)
    {
        if constexpr (std::is_same_v<T, Quaternion>)
            return SlerpUnclamped(from, to, share);
        else
            return Lerp(from, to, share);
    }

    const std::function<T()> _get;
    const std::function<void(const T&)> _set;
    std::optional<T> _from;
    T _to;
};
