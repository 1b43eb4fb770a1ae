#include "engine/animation/Animator.hpp"
#include "engine/time/Tween.hpp"

/// Plays an animation some time after it is switched on, and again after each such time.
class PlayLegacyAnimationDelayed final : public Component {
public:
    DESCRIBED(PlayLegacyAnimationDelayed);

protected:
    void OnEnabled() override
    {
        const auto play = [this] {
            _animation->SetEnabled(true);
            _animation->SetGraph(_animation->GetGraph().Get()); // from its start
        };
        _call = Tween::Call(*this, _delay, play).Unscaled().Repeat(_loopCount == 0 ? 1 : _loopCount);
    }
    void OnDisabled() override { _call.Kill(); }

private:
    Ref<Animator> _animation; ///< has one state, and rests switched off
    float _delay = 0;         ///< unscaled seconds
    int _loopCount = 0;       ///< -1 = for ever

    Tween _call;
};
DESCRIBE(PlayLegacyAnimationDelayed) { FIELDS(_animation, _delay, _loopCount); }
