/*
 * Lets a quest step wait for a zone: the condition passes at once if the zone is already open,
 * otherwise when `OnOpen` is raised.
 */
#include "quests/conditions/Condition.hpp"
#include "world/zones/ZoneGameplay.hpp"

namespace ZoneGameplayConditions {

/// Waits until a zone is open.
class OnOpen final : public Condition {
public:
    DESCRIBED(OnOpen);

    void InitCondition(SceneObject&) override
    {
        // Without a zone nothing is subscribed, so the condition stays open.
        if (!_zoneGameplay) return;
        if (_zoneGameplay->IsOpen()) return CompleteCondition();
        _zoneGameplay->OnOpen.Add(this, &Condition::CompleteCondition);
    }

private:
    Ref<ZoneGameplay> _zoneGameplay;
};

}
DESCRIBE(ZoneGameplayConditions::OnOpen) { FIELDS(_zoneGameplay); }
