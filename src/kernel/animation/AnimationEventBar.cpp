/*
 * Reads the time of an animation once a frame and raises the events whose moments have been
 * passed. The public listening methods differ in the function that reads the time; `Listen` stores
 * it and starts `Watch`, which hands each time to `Update`. Times go on growing over the loops, so
 * 1 is the end of the first loop and 2 that of the second.
 */
#include "kernel/animation/AnimationEventBar.hpp"
#include "engine/animation/AnimationClip.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/object/Routines.hpp"

DESCRIBE(AnimationEventBar) { FIELDS(_events); }
DESCRIBE(AnimationEventBar::CustomEvent) { FIELDS(Name, NormalizedPosition, Event); }

/// Returns the time of the current state or else of the next one, if that has this name or tag.
static std::optional<float> TimeOfState(const Animator& animator, int layer,
                                        std::string_view Animator::StateInfo::* label, std::string_view wanted)
{
    // An empty label matches nothing; otherwise it would fit states that have no tag.
    for (const Animator::StateInfo& state : {animator.GetCurrentState(layer), animator.GetNextState(layer)})
        if (!wanted.empty() && state.*label == wanted) return state.time;
    return {};
}

void AnimationEventBar::ListenEventsFromAnimatorState(Animator& animator, std::string stateName, int layer)
{
    Listen(animator,
           [=](const Animator& own) { return TimeOfState(own, layer, &Animator::StateInfo::name, stateName); });
}

void AnimationEventBar::ListenEventsFromAnimatorTag(Animator& animator, std::string tag, int layer)
{
    Listen(animator, [=](const Animator& own) { return TimeOfState(own, layer, &Animator::StateInfo::tag, tag); });
}

void AnimationEventBar::ListenEventsFromPlayable(Animator& animator)
{
    Listen(animator, [this](const Animator& own) -> std::optional<float> {
        const Ref clip = own.GetPlayedClip();
        if (!clip) return {};
        // Lets `Update` turn authored seconds into shares: in a clip of 3 seconds, an event at 1.5
        // is due at 0.5.
        _length = clip->length;
        return own.GetClipTime() / _length;
    });
}

void AnimationEventBar::Listen(Animator& animator, ReadTime readTime)
{
    _readTime = std::move(readTime);
    // Removes the length that an earlier clip may have left, since positions in a state are shares
    // already.
    _length = 1;
    StartRoutine(*this, Watch(&animator));
}

Routine AnimationEventBar::Watch(Ref<Animator> animator)
{
    // Taking a new number ends an older `Watch`, which compares its own number with `_watchNumber`
    // after every frame.
    const int number = ++_watchNumber;
    // Or a listener who plays the animation again would hear of the same end over and over.
    if (_isRaising) co_await NextFrame{};
    while (animator && number == _watchNumber) {
        // While the animation isn't playing there is no time, and the routine just waits for the
        // next frame.
        if (const auto time = _readTime(*animator)) Update(*time);
        co_await NextFrame{};
    }
}

void AnimationEventBar::Update(float normalizedTime)
{
    // All is settled before anybody hears: he may start the next watch.
    const float length = _length;
    const float from = std::exchange(_lastTime, normalizedTime);
    // Uses the loop count of the last call, so that events near the end of a loop aren't lost.
    // From 0.9 to 1.2 `loops` is still 0, and an event at 0.95 is raised.
    const float loops = float(normalizedTime <= 1 ? 0 : _loops);
    _loops = normalizedTime <= 1 ? 0 : int(normalizedTime);
    _isRaising = true;
    for (std::size_t i = 0; i < _events.size(); ++i) {
        const float position = _events[i].NormalizedPosition / length + loops;
        if (from <= position && position <= normalizedTime) _events[i].Invoke();
    }
    // From 1.5 to 2.1 `loops` is 1, so the end at 2 has been reached.
    if (normalizedTime >= loops + 1) OnEndLoop();
    _isRaising = false;
}

AnimationEventBar::CustomEvent& AnimationEventBar::AddEvent(float position)
{
    // The reference holds only until the next event is added or removed, as the vector may move
    // its elements.
    return _events.emplace_back(CustomEvent{.NormalizedPosition = position});
}

void AnimationEventBar::RemoveEvent(int index)
{
    // An index outside the list is ignored, whereas `SetPosition` throws for it.
    if (index >= 0 && index < std::ssize(_events)) _events.erase(_events.begin() + index);
}
