#include "engine/object/SceneObject.hpp"
#include "quests/conditions/Condition.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "resources/pickups/ExpeditionTreasureType.hpp"

/// Is met if a treasure has been found before the step begins.
class CheckExpeditionStatus final : public Condition, public IConditionTutorial {
public:
    DESCRIBED(CheckExpeditionStatus);

    void InitCondition(SceneObject&) override
    {
        if (_expedition->IsComplete()) CompleteCondition();
    }

    void ShowTutorial() override { CameraStaticService::ShowTutorCamera(_target.Get()); }

private:
    Ref<ExpeditionTreasureType> _expedition; ///< the treasure
    Ref<SceneObject> _target;                ///< what the hint shows
};
DESCRIBE(CheckExpeditionStatus) { FIELDS(_expedition, _target); }
