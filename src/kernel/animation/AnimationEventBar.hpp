#pragma once
#include "engine/object/Describe.hpp"
#include "engine/object/Routine.hpp"
#include "engine/object/SceneEvent.hpp"

class Animator;

/// Raises events at certain moments of an animation. It is a member of the object that plays the animation: authors set
/// the moments there, not in the clip. Watches one animation at a time, until `StopListen` is called or the animator is
/// destroyed.
class AnimationEventBar final : public Object {
public:
    DESCRIBED(AnimationEventBar);
    struct CustomEvent {
        std::string Name = "Default Event"; ///< a note for the author; the game does not use it
        /// When the event is raised: a share of the state's length or, for a clip without a state, seconds.
        float NormalizedPosition = 0;
        SceneEvent<> Event{};
        DESCRIBED(CustomEvent);

        void Invoke() const { Event(); }
    };
    Event<> OnEndLoop;

    void ListenEventsFromAnimatorState(Animator& animator, std::string stateName, int layer = 0);
    void ListenEventsFromAnimatorTag(Animator& animator, std::string tag, int layer = 0);
    /// Watches the clip that the animator plays directly, without a state.
    void ListenEventsFromPlayable(Animator& animator);
    void StopListen() { ++_watchNumber; }
    /// Raises the events whose moments lie between the time of the last call and `normalizedTime`, even if another
    /// animation has begun since.
    void Update(float normalizedTime);

    CustomEvent& AddEvent(float position);
    void SetPosition(int index, float position) { _events.at(std::size_t(index)).NormalizedPosition = position; }
    void RemoveEvent(int index);

private:
    /// The time of the watched animation, as a share of its length; none while it does not play.
    using ReadTime = std::function<std::optional<float>(const Animator&)>;
    void Listen(Animator& animator, ReadTime readTime);
    Routine Watch(Ref<Animator> animator);

    std::vector<CustomEvent> _events;

    ReadTime _readTime;
    float _length = 1; ///< the `NormalizedPosition` of the animation's end
    int _loops = 0;
    float _lastTime = 0;
    bool _isRaising = false;
    /// Each `Watch` and each `StopListen` adds 1. A running `Watch` ends when the number has grown since its start.
    int _watchNumber = 0;
};
