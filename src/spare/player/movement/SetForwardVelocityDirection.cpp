#include "engine/object/SceneObject.hpp"
#include "kernel/space/Flat.hpp"
#include "player/movement/MovementModificator.hpp"

/// The body moves only where an object looks, like a vehicle: it has to turn to get elsewhere.
class SetForwardVelocityDirection final : public MovementModificator {
public:
    DESCRIBED(SetForwardVelocityDirection);
    void PreVelocityUpdate(Vector3& velocity) override
    {
        velocity = Flat(_fowardAnchor->Forward()) * Flat(velocity).Length() + Vector3::up * velocity.y;
    }

private:
    Ref<SceneObject> _fowardAnchor;
};
DESCRIBE(SetForwardVelocityDirection) { FIELDS(_fowardAnchor); }
