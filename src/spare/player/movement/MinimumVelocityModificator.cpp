#include "kernel/space/Flat.hpp"
#include "player/movement/MovementModificator.hpp"

/// The body either stands or walks at least so fast.
class MinimumVelocityModificator final : public MovementModificator {
public:
    DESCRIBED(MinimumVelocityModificator);
    void PreVelocityUpdate(Vector3& velocity) override
    {
        const Vector3 along = Flat(velocity);
        if (along.Length() < MinMagnitude) velocity = along.Normalized() * MinMagnitude + Vector3::up * velocity.y;
    }

private:
    float MinMagnitude = 0; ///< metres a second
};
DESCRIBE(MinimumVelocityModificator) { FIELDS(MinMagnitude); }
