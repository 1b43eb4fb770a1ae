/*
 * Takes the figure's velocity in the world, turns it into the figure's own axes, and gives the
 * animator two shares of top speed and a flag for moving. The driver that is set at wake-up
 * decides which source is looked up. The other reference stays empty, and `GetVelocity` goes by
 * that to choose whom to ask.
 */
#include "engine/animation/Animator.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "kernel/services/IDiNode.hpp"
#include "player/movement/MovementEngine.hpp"

/// Tells a figure's animator how fast the figure moves forwards and to its right, so that its legs keep up.
class CharacterMovementAnimation final : public Component {
public:
    DESCRIBED(CharacterMovementAnimation);
    enum class MovementDriver : int { NavmeshAgent, MovementEngine };

protected:
    void OnWake() override
    {
        const IDiNode& node = IDiNode::Of(Owner());
        // The engine may be missing. `GetVelocity` then gives zero and the figure is shown
        // standing.
        if (_movementDriver == MovementDriver::MovementEngine)
            _movementEngine = node.TryGet<MovementEngine>();
        else
            _agent = node.Get<NavigationAgent>();
        _animator = node.Get<Animator>();
    }
    void OnFrame() override
    {
        constexpr float slowest = 0.1f; // metres a second
        // Undoes the figure's rotation. If it faces along x and moves at (3, 0, 0), the result is
        // (0, 0, 3): straight ahead.
        const Vector3 velocity = Owner().GetRotation().Inverse() * GetVelocity();
        ShowPace(_xVelocityKey, velocity.x, _maxSpeedX);
        ShowPace(_zVelocityKey, velocity.z, _maxSpeedZ);
        // The full length is used, so vertical speed counts as moving too.
        _animator->SetBool(_isMoveKey, velocity.Length() > slowest);
    }

private:
    Vector3 GetVelocity() const
    {
        if (_movementEngine) return _movementEngine->GetVelocity();
        return _agent ? _agent->GetVelocity() : Vector3{};
    }
    void ShowPace(const std::string& key, float speed, float maxSpeed)
    {
        constexpr float smoothTime = 0.1f;
        // A top speed of 0 gives 0 and avoids the division. With a top speed of 5, a speed of 2.5
        // gives 0.5, 8 gives 1, and a negative speed gives 0.
        if (!key.empty()) _animator->SetFloat(key, maxSpeed == 0 ? 0 : Clamp01(speed / maxSpeed), smoothTime);
    }

    std::string _xVelocityKey, _zVelocityKey; ///< parameters that get 0 to 1; may be empty
    std::string _isMoveKey;
    float _maxSpeedX = 0, _maxSpeedZ = 0; ///< metres a second that count as 1
    MovementDriver _movementDriver = MovementDriver::NavmeshAgent;

    Ref<NavigationAgent> _agent;
    Ref<MovementEngine> _movementEngine;
    Ref<Animator> _animator;
};
ENUM_NAMES(CharacterMovementAnimation::MovementDriver, NavmeshAgent, MovementEngine)
DESCRIBE(CharacterMovementAnimation)
{
    FIELDS(_xVelocityKey, _zVelocityKey, _isMoveKey, _maxSpeedX, _maxSpeedZ, _movementDriver);
}
