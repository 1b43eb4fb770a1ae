#include "engine/animation/Animator.hpp"
#include "engine/render/particles/ParticleSystem.hpp"

/// A lock springs open in a burst of particles.
class LockAnimation final : public Component {
public:
    DESCRIBED(LockAnimation);

    void PlayAnimation()
    {
        _animation->SetEnabled(true);
        _animation->SetGraph(_animation->GetGraph().Get()); // from its start
        _fx->Play();
    }

private:
    Ref<Animator> _animation; ///< has one state, and rests switched off
    Ref<ParticleSystem> _fx;
};
DESCRIBE(LockAnimation)
{
    FIELDS(_animation, _fx);
    OPERATIONS(PlayAnimation);
}
