/*
 * Entering builds a timeline on which the actor's animation and those of the targets start at
 * their own seconds. Leaving kills the timeline and stops the animations, whether or not their
 * time had come.
 */
#include "engine/animation/Animator.hpp"
#include "engine/time/Sequence.hpp"
#include "kernel/animation/AnimationGenericPlay.hpp"
#include "kernel/services/IDiNode.hpp"
#include "spots/SmartActionObjectBehaviour.hpp"

/// Plays an animation on the actor and others on things around him, each at its time. It never ends by itself.
class PlayTargetsAnimations final : public SmartActionObjectBehaviour {
public:
    DESCRIBED(PlayTargetsAnimations);
    struct Targets : Object {
        Ref<Animator> _animator;
        AnimationGenericPlay _animation;
        float StartTime = 0; ///< seconds after the entry
        DESCRIBED(Targets);
    };

protected:
    void Enter(SceneObject&, IDiNode& container) override
    {
        const Ref<Animator> actor = container.Get<Animator>();
        _timeline = Sequence(*this);
        // The animator is captured by copy, because the callback may run after `Enter` has
        // returned and its local is gone.
        _timeline.At(_actorStartTime, [this, actor] { _actorAnimationPlay.Play(*actor); });
        // The callback holds a share of its target, so the entry lives for as long as the timeline
        // can still call it.
        for (const auto& target : _targets)
            _timeline.At(target->StartTime, [target] { target->_animation.Play(*target->_animator); });
    }

    void Exit(bool) override
    {
        // Killed before the stops below; otherwise a start still waiting on the timeline could set
        // an animation going after the exit.
        _timeline.Kill();
        _actorAnimationPlay.Stop();
        for (const auto& target : _targets) target->_animation.Stop();
    }

private:
    AnimationGenericPlay _actorAnimationPlay;
    float _actorStartTime = 0;
    std::vector<std::shared_ptr<Targets>> _targets;

    Sequence _timeline;
};
DESCRIBE(PlayTargetsAnimations) { FIELDS(_actorAnimationPlay, _actorStartTime, _targets); }
DESCRIBE(PlayTargetsAnimations::Targets) { FIELDS(_animator, _animation, StartTime); }
