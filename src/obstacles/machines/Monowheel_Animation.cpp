#include "engine/time/Time.hpp"
#include "kernel/services/IDiNode.hpp"
#include "player/movement/MovementEngine.hpp"

/// Rolls the wheel below the player as fast as he goes.
class Monowheel_Animation final : public Component {
public:
    DESCRIBED(Monowheel_Animation);

protected:
    void OnWake() override { _movementEngine = Owner().GetComponentInParent<MovementEngine>(); }

    void OnAfterFrame() override
    {
        if (!_movementEngine) return; // nobody rides it: it lies in the world
        const float degrees = _movementEngine->GetRigidbodySpeed() / _radius * radiansToDegrees * Time::Delta();
        const Quaternion turned = _wheel->GetLocalRotation() * Quaternion::AngleAxis(degrees, Vector3::right);
        _wheel->SetLocalRotation(turned.Normalized());
    }

private:
    float _radius = 0.3f; ///< metres
    Ref<SceneObject> _wheel;

    Ref<MovementEngine> _movementEngine;
};
DESCRIBE(Monowheel_Animation) { FIELDS(_radius, _wheel); }
