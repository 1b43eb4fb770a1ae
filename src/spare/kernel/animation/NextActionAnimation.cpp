#include "engine/animation/StateBehaviour.hpp"
#include "engine/math/Random.hpp"
#include "engine/time/Tween.hpp"
#include "kernel/space/VectorUtilities.hpp"

/// Once its state has played far enough, sets a parameter to another action, so that idling and working vary.
class NextActionAnimation final : public StateBehaviour {
public:
    DESCRIBED(NextActionAnimation);

    void OnStateEnter(Animator& animator, const Animator::StateInfo&) override
    {
        if (!_enableKey.empty()) animator.SetBool(_enableKey, false);
        _switched = false;
    }

    void OnStateUpdate(Animator& animator, const Animator::StateInfo& state) override
    {
        if (!_enableKey.empty() && !animator.GetBool(_enableKey)) return;
        if (state.time < _nextAfterTime || std::exchange(_switched, true)) return;
        if (!_nextWithDelay) return Switch(animator);
        const float delay = VectorUtilities::GetRandomInsideRange(_nextDelayRange);
        Tween::Call(animator, delay, [this, &animator] { Switch(animator); }).Unscaled().EndWith(*this);
    }

private:
    void Switch(Animator& animator) const
    {
        if (_maxActions < 2) return;
        const int current = animator.GetInt(_actionKey);
        const bool isListed = current >= 0 && current < _maxActions;
        const int step = _nextRandomAction ? Random::Range(isListed ? 1 : 0, _maxActions) : 1;
        animator.SetInt(_actionKey, ((current + step) % _maxActions + _maxActions) % _maxActions);
    }

    bool _nextRandomAction = false; ///< any other one, instead of the next
    bool _nextWithDelay = false;
    Vector2 _nextDelayRange; ///< unscaled seconds, least and most
    std::string _actionKey;
    std::string _enableKey; ///< a bool that must be set anew in each visit; empty = none
    int _maxActions = 0;
    float _nextAfterTime = 1; ///< share of the state's length

    bool _switched = false;
};
DESCRIBE(NextActionAnimation)
{
    FIELDS(_nextRandomAction, _nextWithDelay, _nextDelayRange, _actionKey, _enableKey, _maxActions, _nextAfterTime);
}
