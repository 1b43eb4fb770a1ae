#pragma once
#include "engine/object/Describe.hpp"
#include "engine/object/Routine.hpp"
#include "engine/object/SceneEvent.hpp"

class Animator;

/// Moments in an animation that are authored by the one who plays it, instead of in the clip. A member of its holder.
/// It watches one thing at a time, until it is stopped or the animator has ended.
class AnimationEventBar final : public Object {
public:
    DESCRIBED(AnimationEventBar);
    struct CustomEvent {
        std::string Name = "Default Event"; ///< only for the author
        float NormalizedPosition = 0;       ///< share of the state's length; of a clip played directly, seconds
        SceneEvent<> Event{};
        DESCRIBED(CustomEvent);

        void Invoke() const { Event(); }
    };
    Event<> OnEndLoop;

    void ListenEventsFromAnimatorState(Animator& animator, std::string stateName, int layer = 0);
    void ListenEventsFromAnimatorTag(Animator& animator, std::string tag, int layer = 0);
    /// The clip that the animator plays directly.
    void ListenEventsFromPlayable(Animator& animator);
    void StopListen() { ++_watchNumber; }
    /// Raises what lies between the last time and this one, both included. A new watch does not reset the last time.
    void Update(float normalizedTime);

    CustomEvent& AddEvent(float position);
    void SetPosition(int index, float position) { _events.at(std::size_t(index)).NormalizedPosition = position; }
    void RemoveEvent(int index);

private:
    /// None while what is watched does not play.
    using ReadTime = std::function<std::optional<float>(const Animator&)>;
    void Listen(Animator& animator, ReadTime readTime);
    Routine Watch(Ref<Animator> animator);

    std::vector<CustomEvent> _events;

    ReadTime _readTime;
    int _loops = 0;
    float _lastTime = 0;
    bool _isRaising = false;
    int _watchNumber = 0; ///< a watch runs as long as this is its own
};
