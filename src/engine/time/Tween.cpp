/*
 * Creates the state behind a handle, hands it to the engine's shared `Tweens` list and writes the
 * chained settings into it. Tweens that change a value go through `Change`, which wraps a getter
 * and a setter in a `ValueTween`; `Call` needs only the plain state, which keeps time. Settings
 * and actions dereference the state and so need a handle with a tween, whereas `IsRunning`, `Kill`
 * and `Complete` also accept an empty one.
 */
#include "engine/time/Tween.hpp"
#include "engine/Engine.hpp"
#include "engine/time/Tweens.hpp"
#include "engine/time/ValueTween.hpp"

// Adding the state to the list is what starts the tween. The list shares ownership, so the tween
// lives on when this handle goes away.
Tween::Tween(std::shared_ptr<TweenState> state) : _state(std::move(state))
{
    Engine::Get().Shared<Tweens>().Add(_state);
}

template <class T>
Tween Tween::Change(const Object& target, std::function<T()> get, std::function<void(const T&)> set, const T& to,
                    float seconds)
{
    return Tween(std::make_shared<ValueTween<T>>(target, std::move(get), std::move(set), to, seconds));
}
// The body of `Change` is visible only in this file, but templates in the header call it from
// elsewhere. A value type without an instantiation here would fail to link.
#define CHANGE_OF(T)                                                                                                   \
    template Tween Tween::Change<T>(const Object&, std::function<T()>, std::function<void(const T&)>, const T&, float);
CHANGE_OF(float)
CHANGE_OF(Vector2)
CHANGE_OF(Vector3)
CHANGE_OF(Quaternion)
CHANGE_OF(::Color)

Tween Tween::Value(const Object& target, float from, float to, float seconds, std::function<void(float)> set)
{
    // The getter ignores the target and returns the fixed `from`, so the target only decides how
    // long the tween may live.
    return Change<float>(target, [from] { return from; }, std::move(set), to, seconds);
}

Tween Tween::Value(const Object& target, Vector3 from, Vector3 to, float seconds, std::function<void(Vector3)> set)
{
    return Change<Vector3>(target, [from] { return from; }, std::move(set), to, seconds);
}

Tween Tween::Value(const Object& target, const ::Color& from, const ::Color& to, float seconds,
                   std::function<void(const ::Color&)> set)
{
    return Change<::Color>(target, [from] { return from; }, std::move(set), to, seconds);
}

Tween Tween::Call(const Object& target, float seconds, std::function<void()> action)
{
    // The action hangs on the end of a pass, not on completion, so that it repeats: 5 seconds with
    // `Repeat(3)` call it at about 5, 10 and 15 seconds.
    return Tween(std::make_shared<TweenState>(target, seconds)).OnPass(std::move(action));
}

// ---- How it goes

template <class T> Tween& Tween::Set(T TweenState::* setting, const std::type_identity_t<T>& value)
{
    (*_state).*setting = value;
    return *this;
}

Tween& Tween::Ease(::Ease ease, float overshoot)
{
    return Set(&TweenState::ease, ease).Set(&TweenState::overshoot, overshoot);
}
// A curve with keys wins over a named ease, in whichever order the two are set.
Tween& Tween::Ease(const Curve& curve) { return Set(&TweenState::curve, curve); }
Tween& Tween::Relative() { return Set(&TweenState::isRelative, true); }
Tween& Tween::BySpeed() { return Set(&TweenState::isSpeed, true); }
Tween& Tween::Delay(float seconds) { return Set(&TweenState::delay, seconds); }
Tween& Tween::Unscaled() { return Set(&TweenState::isUnscaled, true); }
// `Set` deduces its type from the member alone, which lets the pointer convert to a `Ref`. There
// is one companion, so a second call replaces the first.
Tween& Tween::EndWith(const Object& other) { return Set(&TweenState::companion, &other); }

// `times` counts all passes, including the first: 3 means three runs, not one and three more. This
// and the next two functions write the same two settings, so the last call decides.
Tween& Tween::Repeat(int times)
{
    return Set(&TweenState::passCount, times).Set(&TweenState::passes, TweenState::Passes::FromTheStart);
}
Tween& Tween::BackAndForth(int times)
{
    return Set(&TweenState::passCount, times).Set(&TweenState::passes, TweenState::Passes::BackAndForth);
}
Tween& Tween::Onwards(int times)
{
    return Set(&TweenState::passCount, times).Set(&TweenState::passes, TweenState::Passes::Onwards);
}

// The cast tells whether the tween changes this kind of value. A float that doesn't fit is tried
// again as a vector, so `From(0)` on a scale tween starts at (0, 0, 0); any other mismatch throws.
// The value is also set at once, without waiting for the delay to pass.
template <class T> Tween& Tween::StartFrom(const T& value)
{
    if (auto* fitting = dynamic_cast<ValueTween<T>*>(_state.get()))
        fitting->StartFrom(value);
    else if constexpr (std::is_same_v<T, float>)
        return StartFrom(Vector3::one * value);
    else
        throw std::logic_error("The tween changes no value of this kind");
    return *this;
}

Tween& Tween::From(float value) { return StartFrom(value); }
Tween& Tween::From(Vector2 value) { return StartFrom(value); }
Tween& Tween::From(Vector3 value) { return StartFrom(value); }
Tween& Tween::From(const Quaternion& value) { return StartFrom(value); }
Tween& Tween::From(const ::Color& value) { return StartFrom(value); }

Tween& Tween::OnStart(std::function<void()> action)
{
    _state->AddAction(TweenState::Moment::Start, std::move(action));
    return *this;
}
Tween& Tween::OnUpdate(std::function<void()> action)
{
    _state->AddAction(TweenState::Moment::Update, std::move(action));
    return *this;
}
Tween& Tween::OnPass(std::function<void()> action)
{
    _state->AddAction(TweenState::Moment::Pass, std::move(action));
    return *this;
}
Tween& Tween::OnComplete(std::function<void()> action)
{
    _state->AddAction(TweenState::Moment::Complete, std::move(action));
    return *this;
}
Tween& Tween::OnEnd(std::function<void()> action)
{
    _state->AddAction(TweenState::Moment::End, std::move(action));
    return *this;
}

// ---- Its end

bool Tween::IsRunning() const { return _state && _state->IsRunning(); }

void Tween::Kill()
{
    if (_state) _state->Kill();
}

void Tween::Complete()
{
    if (_state) _state->Complete();
}

void Tween::KillAllOf(const Object& target)
{
    // `Find` returns its own list of shared pointers. Actions called by `Kill` may therefore start
    // new tweens without disturbing this loop.
    for (const auto& tween : Engine::Get().Shared<Tweens>().Find(&target)) tween->Kill();
}

void Tween::CompleteAllOf(const Object& target)
{
    for (const auto& tween : Engine::Get().Shared<Tweens>().Find(&target)) tween->Complete();
}

void Tween::KillAll()
{
    for (const auto& tween : Engine::Get().Shared<Tweens>().Find(nullptr)) tween->Kill();
}
