#include "engine/animation/Animator.hpp"
#include "engine/time/Time.hpp"
#include "kernel/services/IDiNode.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"

/// Tells the player's animator how he holds the flamethrower: 0 at rest; while he walks he sweeps it between 1 and 2.
class FlamethrowerStateAnimation final : public Component {
public:
    DESCRIBED(FlamethrowerStateAnimation);

protected:
    void OnWake() override
    {
        _animator = IDiNode::Of(Owner()).Get<Animator>();
        _input = &User::GetInput();
    }

    void OnFrame() override
    {
        constexpr float left = 1, right = 2;
        if (_input->IsJoystickReleased()) {
            _value -= Time::Delta();
            _isUp = true;
        } else if (_isUp ? _value < right : _value > left) {
            _value += Time::Delta() * (_isUp ? _speed : -_speed);
        } else {
            _isUp = !_isUp;
        }
        _value = std::clamp(_value, 0.f, right);
        _animator->SetFloat("flamethrower_state", _value);
    }

private:
    float _speed = 1; ///< sweeps a second

    bool _isUp = true;
    float _value = 0;
    Ref<Animator> _animator;
    Ref<UserInput> _input;
};
DESCRIBE(FlamethrowerStateAnimation) { FIELDS(_speed); }
