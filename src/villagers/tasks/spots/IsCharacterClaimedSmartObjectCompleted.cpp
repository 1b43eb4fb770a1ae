#include "engine/behaviour/Task.hpp"
#include "spots/CharacterSmartActionSystem.hpp"
#include "spots/SmartActionObject.hpp"

/// Also true when he holds no spot.
class IsCharacterClaimedSmartObjectCompleted final : public ConditionTask<CharacterSmartActionSystem> {
public:
    DESCRIBED(IsCharacterClaimedSmartObjectCompleted);

protected:
    bool OnCheck() override { return !Agent().ClaimedObject() || Agent().ClaimedObject()->IsComplete(); }
};
DESCRIBE(IsCharacterClaimedSmartObjectCompleted) {}
