#include "engine/behaviour/Task.hpp"
#include "spots/CharacterSmartActionSystem.hpp"
#include "spots/SmartActionObject.hpp"

/// Nobody has taken the spot from him.
class IsClaimedActorValid final : public ConditionTask<CharacterSmartActionSystem> {
public:
    DESCRIBED(IsClaimedActorValid);

protected:
    bool OnCheck() override { return SmartObject && SmartObject->Actor() == Agent().ActorRoot(); }

private:
    Required<Ref<SmartActionObject>> SmartObject;
};
DESCRIBE(IsClaimedActorValid) { FIELDS(SmartObject); }
