#include "engine/behaviour/Task.hpp"
#include "spots/CharacterSmartActionSystem.hpp"
#include "spots/SmartActionObject.hpp"

/// Asks whether a save has put him back at his spot. That may take the first frames of a scene, so wait before asking.
class IsCharacterLoadedInActionWithSmartObject final : public ConditionTask<CharacterSmartActionSystem> {
public:
    DESCRIBED(IsCharacterLoadedInActionWithSmartObject);

protected:
    bool OnCheck() override
    {
        const Ref spot = Agent().ClaimedObject();
        return spot && spot->IsCanBeSaved() && Agent().IsLoadedObjectClaimed() &&
               (!CheckOnlyLoadedRunningAction.Get() || spot->IsRunning());
    }

private:
    Parameter<bool> CheckOnlyLoadedRunningAction{true}; ///< asks also whether he goes on with what he did there
};
DESCRIBE(IsCharacterLoadedInActionWithSmartObject) { FIELDS(CheckOnlyLoadedRunningAction); }
