#include "engine/behaviour/Task.hpp"
#include "spots/CharacterSmartActionSystem.hpp"
#include "spots/SmartActionObject.hpp"

/// A save has put him at his spot. That may take the first frames of a scene, so wait before asking.
class IsCharacterLoadedInActionWithSmartObject final : public ConditionTask<CharacterSmartActionSystem> {
public:
    DESCRIBED(IsCharacterLoadedInActionWithSmartObject);

protected:
    bool OnCheck() override
    {
        const SmartActionObject* const spot = Agent().ClaimedObject();
        return spot && spot->IsCanBeSaved() && Agent().IsLoadedObjectClaimed() &&
               (!CheckOnlyLoadedRunningAction.Get() || spot->IsRunning());
    }

private:
    Parameter<bool> CheckOnlyLoadedRunningAction{true};
};
DESCRIBE(IsCharacterLoadedInActionWithSmartObject) { FIELDS(CheckOnlyLoadedRunningAction); }
