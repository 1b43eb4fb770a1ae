#include "engine/animation/StateBehaviour.hpp"
#include "player/PlayerAnimationEvents.hpp"

/// Tells the character when its state is left, however early.
class OnAnimationEndEvent final : public StateBehaviour {
public:
    DESCRIBED(OnAnimationEndEvent);
    void OnStateExit(Animator& animator, const Animator::StateInfo&) override
    {
        if (auto* events = animator.GetComponent<PlayerAnimationEvents>()) events->OnAnimEnd(_eventName);
    }

private:
    std::string _eventName;
};
DESCRIBE(OnAnimationEndEvent) { FIELDS(_eventName); }
