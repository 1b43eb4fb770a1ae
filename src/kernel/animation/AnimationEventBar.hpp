#pragma once
#include "engine/object/Describe.hpp"
#include "engine/object/Routine.hpp"
#include "engine/object/SceneEvent.hpp"

class Animator;

/// Raises events at certain moments of an animation. The moments are authored in the object that plays the animation,
/// not in the clip; that object has the bar as a member. The bar watches one animation at a time, until it is stopped
/// or the animator has ended.
class AnimationEventBar final : public Object {
public:
    DESCRIBED(AnimationEventBar);
    struct CustomEvent {
        std::string Name = "Default Event"; ///< only for the author
        float NormalizedPosition = 0;       ///< a share of the state's length; for a clip without a state, seconds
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
    /// Raises the events between the time of the last call and this one, both included. Watching another animation does
    /// not reset the time of the last call.
    void Update(float normalizedTime);

    CustomEvent& AddEvent(float position);
    void SetPosition(int index, float position) { _events.at(std::size_t(index)).NormalizedPosition = position; }
    void RemoveEvent(int index);

private:
    /// The time of the watched animation; none while it does not play.
    using ReadTime = std::function<std::optional<float>(const Animator&)>;
    void Listen(Animator& animator, ReadTime readTime);
    Routine Watch(Ref<Animator> animator);

    std::vector<CustomEvent> _events;

    ReadTime _readTime;
    int _loops = 0;
    float _lastTime = 0;
    bool _isRaising = false;
    int _watchNumber = 0; ///< number of the newest watch; older ones end when it changes
};
