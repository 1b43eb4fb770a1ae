/*
 * Compares the actor now at the spot with the agent's own root, so an unset spot or one held by
 * another gives false.
 */
#include "engine/behaviour/Task.hpp"
#include "spots/CharacterSmartActionSystem.hpp"
#include "spots/SmartActionObject.hpp"

/// Asks whether the spot is still his.
class IsClaimedActorValid final : public ConditionTask<CharacterSmartActionSystem> {
public:
    DESCRIBED(IsClaimedActorValid);

protected:
    bool OnCheck() override { return SmartObject && SmartObject->Actor() == Agent().ActorRoot(); }

private:
    Required<Ref<SmartActionObject>> SmartObject;
};
DESCRIBE(IsClaimedActorValid) { FIELDS(SmartObject); }
