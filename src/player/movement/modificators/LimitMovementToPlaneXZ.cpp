#include "engine/physics/Body.hpp"
#include "player/movement/MovementEngine.hpp"

/// Keeps the body from sinking below a height, such as that of the water.
class LimitMovementToPlaneXZ final : public MovementModificator {
public:
    DESCRIBED(LimitMovementToPlaneXZ);
    void AfterVelocityUpdate() override
    {
        constexpr float margin = 0.01f; // metres
        if (_rg->Owner().GetPosition().y >= planePositionY + margin) return;
        _engine->SetVelocityY(0);
        _engine->SetPositionY(planePositionY);
    }

private:
    float planePositionY = 0;
};
DESCRIBE(LimitMovementToPlaneXZ) { FIELDS(planePositionY); }
