#include "quests/conditions/Condition.hpp"
#include "world/zones/ZoneGameplay.hpp"

namespace ZoneGameplayConditions {

/// Waits for the moment at which a zone opens.
class OnOpen final : public Condition {
public:
    DESCRIBED(OnOpen);

    void InitCondition(SceneObject&) override
    {
        if (_zoneGameplay) _zoneGameplay->OnOpen.Add(this, &Condition::CompleteCondition);
    }

private:
    Ref<ZoneGameplay> _zoneGameplay;
};

}
DESCRIBE(ZoneGameplayConditions::OnOpen) { FIELDS(_zoneGameplay); }
