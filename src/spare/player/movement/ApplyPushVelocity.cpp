#include "player/movement/MovementModificator.hpp"
#include "spare/player/movement/PushModule.hpp"

/// Lets pushes move the body beside its own walking.
class ApplyPushVelocity final : public MovementModificator {
public:
    DESCRIBED(ApplyPushVelocity);
    void PreVelocityUpdate(Vector3& velocity) override { _pushModule->ApplyPushVelocity(true, velocity); }

private:
    Ref<PushModule> _pushModule;
};
DESCRIBE(ApplyPushVelocity) { FIELDS(_pushModule); }
