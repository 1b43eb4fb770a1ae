#include "engine/behaviour/Task.hpp"
#include "spots/CharacterSmartActionSystem.hpp"
#include "spots/SmartActionObject.hpp"

/// Asks whether he has finished at his spot. Also true when he has none.
class IsCharacterClaimedSmartObjectCompleted final : public ConditionTask<CharacterSmartActionSystem> {
public:
    DESCRIBED(IsCharacterClaimedSmartObjectCompleted);

protected:
    bool OnCheck() override { return !Agent().ClaimedObject() || Agent().ClaimedObject()->IsComplete(); }
};
DESCRIBE(IsCharacterClaimedSmartObjectCompleted) {}
