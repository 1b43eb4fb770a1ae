#include "engine/time/Time.hpp"
#include "player/movement/MovementEngine.hpp"

/// The speed grows while there is input and dies away without it. The next step shows that.
class SpeedAccelrationModificator final : public MovementModificator {
public:
    DESCRIBED(SpeedAccelrationModificator);
    void PreVelocityUpdate(Vector3&) override
    {
        constexpr float weakestInput = 0.01f;
        const bool hasInput = _engine->MoveDirection.Length() > weakestInput;
        const float speed = _engine->CurrentSpeed;
        if (hasInput && speed < _engine->MaxSpeed) _engine->SetSpeed(speed + _accelerationPerSecond * Time::Step());
        if (!hasInput && speed > 0) _engine->SetSpeed(SmoothDamp(speed, 0, _stopVel, _stopDamping, Time::Step()));
    }

private:
    float _accelerationPerSecond = 0;
    float _stopDamping = 0; ///< seconds

    float _stopVel = 0;
};
DESCRIBE(SpeedAccelrationModificator) { FIELDS(_accelerationPerSecond, _stopDamping); }
