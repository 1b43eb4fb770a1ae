#pragma once
#include "engine/math/Color.hpp"
#include "engine/math/Quaternion.hpp"
#include "engine/math/Vector2.hpp"
#include "engine/object/Ref.hpp"
#include "engine/time/Ease.hpp"

class SceneObject;
class TweenState;
struct Curve;

/// A change over time. The call that makes a tween also starts it:
///     Tween::Scale(Owner(), 1.2f, 0.3f).Ease(OutBack).OnComplete([this] { _shown = true; });
///     _timer = Tween::Call(*this, 5, [this] { Ring(); });
/// A tween belongs to its target, the first argument. It goes on while the target is switched off; when the target
/// ends, so does the tween, without calling `OnEnd`. Chain all settings right where you start it, before its first
/// update. This class is only a handle: the tween also goes on when nobody keeps the handle.
class Tween {
public:
    Tween() = default; ///< a handle without a tween

    // For every target that has functions to get and set the property, such as `GetSize` and `SetSize`. A tween starts
    // from the value that the property has at the first update.
#define TWEEN_OF(Property, Type)                                                                                       \
    template <class Target> static Tween Property(Target& target, Type to, float seconds)                              \
    {                                                                                                                  \
        return Change<Type>(                                                                                           \
            target, [&target]() -> Type { return target.Get##Property(); },                                            \
            [&target](const Type& value) { target.Set##Property(value); }, to, seconds);                               \
    }
    TWEEN_OF(Position, Vector3)
    TWEEN_OF(LocalPosition, Vector3)
    TWEEN_OF(Rotation, Quaternion) ///< turns the shorter way round; for the longer one see `Turn`
    TWEEN_OF(LocalRotation, Quaternion)
    TWEEN_OF(AnchoredPosition, Vector2)
    TWEEN_OF(Size, Vector2)
    TWEEN_OF(Color, ::Color)
    TWEEN_OF(Fill, float)
    TWEEN_OF(Volume, float)
    TWEEN_OF(Value, float)
#undef TWEEN_OF
    /// The opacity of a group, or of anything that has a colour.
    template <class Target> static Tween Alpha(Target& target, float to, float seconds);

    static Tween Scale(SceneObject& object, Vector3 to, float seconds);
    static Tween Scale(SceneObject& object, float to, float seconds);
    /// Turns the object by so many degrees, also by more than a full turn. y turns it about the parent's vertical, x
    /// and z about its own axes.
    static Tween Turn(SceneObject& object, Vector3 degrees, float seconds);
    /// Moves the object in an arc that rises `height` above the straight way.
    static Tween Jump(SceneObject& object, Vector3 to, float height, float seconds);
    enum class Way { Straight, Smooth };
    /// Moves the object from where it stands through all points, at an even speed.
    static Tween Path(SceneObject& object, std::vector<Vector3> points, float seconds, Way way = Way::Smooth);

    /// Swings out and back `swings` times, ever weaker. Every second swing goes the other way, `elasticity` times as
    /// far.
    static Tween PunchScale(SceneObject& object, Vector3 strength, float seconds, int swings = 10,
                            float elasticity = 1);
    /// Swings in random directions.
    static Tween ShakeRotation(SceneObject& object, Vector3 degrees, float seconds, int swings = 10);
    static Tween Shake(const Object& target, Vector3 strength, float seconds, int swings,
                       std::function<void(Vector3 offset)> set);

    /// For everything else: calls `set` with the value in each frame.
    static Tween Value(const Object& target, float from, float to, float seconds, std::function<void(float)> set);
    static Tween Value(const Object& target, Vector3 from, Vector3 to, float seconds, std::function<void(Vector3)> set);
    static Tween Value(const Object& target, const ::Color& from, const ::Color& to, float seconds,
                       std::function<void(const ::Color&)> set);
    /// Calls `action` after this time; with `Repeat`, again and again. Unlike a component's `DelayCall`, this also
    /// works while the target is switched off.
    static Tween Call(const Object& target, float seconds, std::function<void()> action);

    // Settings
    Tween& Ease(::Ease ease, float overshoot = usualOvershoot); ///< the default is OutQuad
    Tween& Ease(const Curve& curve);                            ///< the times of `curve` go from 0 to 1
    Tween& From(float value);                                   ///< sets all axes to this value, and starts from there
    Tween& From(Vector2 value);
    Tween& From(Vector3 value);
    Tween& From(const Quaternion& value);
    Tween& From(const ::Color& value);
    Tween& Relative(); ///< changes by the given value, not to it
    Tween& BySpeed();  ///< reads the given seconds as a speed: units or degrees a second
    Tween& Delay(float seconds);
    Tween& Unscaled();                   ///< also runs while the game is paused
    Tween& EndWith(const Object& other); ///< also ends when `other` ends, without calling `OnEnd`

    static constexpr int endless = -1;
    Tween& Repeat(int times = endless);       ///< begins at the start each time
    Tween& BackAndForth(int times = endless); ///< goes backwards every second time
    Tween& Onwards(int times = endless);      ///< goes on each time from where it has ended

    // Actions for the same moment are called in the order in which they were added.
    Tween& OnStart(std::function<void()> action); ///< called after the delay, before the tween reads its start value
    Tween& OnUpdate(std::function<void()> action);
    Tween& OnPass(std::function<void()> action); ///< called at the end of each repetition
    Tween& OnComplete(std::function<void()> action);
    Tween& OnEnd(std::function<void()> action); ///< called when the tween is complete or killed

    bool IsRunning() const; ///< also true during its delay
    void Kill();            ///< ends the tween; the value stays as it is now
    void Complete();        ///< jumps to the end; an endless tween has none, and is killed

    // These leave out tweens that are part of a sequence.
    static void KillAllOf(const Object& target);
    static void CompleteAllOf(const Object& target);
    static void KillAll();

protected:
    explicit Tween(std::shared_ptr<TweenState> state);

private:
    friend class Sequence;
    template <class T>
    static Tween Change(const Object& target, std::function<T()> get, std::function<void(const T&)> set, const T& to,
                        float seconds);
    template <class T> Tween& StartFrom(const T& value);
    template <class T> Tween& Set(T TweenState::* setting, const std::type_identity_t<T>& value);

    std::shared_ptr<TweenState> _state;
};

template <class Target> Tween Tween::Alpha(Target& target, float to, float seconds)
{
    if constexpr (requires { target.GetAlpha(); })
        return Change<float>(
            target, [&target]() -> float { return target.GetAlpha(); },
            [&target](const float& alpha) { target.SetAlpha(alpha); }, to, seconds);
    else
        return Change<float>(
            target, [&target]() -> float { return target.GetColor().a; },
            [&target](const float& alpha) { target.SetColor(target.GetColor().WithAlpha(alpha)); }, to, seconds);
}
