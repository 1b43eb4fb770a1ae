#include "quests/conditions/Condition.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "upgrades/conditions/UIConditionModule.hpp"

/// Waits until the player has come near a window in the world that lists conditions.
class OnUIModuleShow final : public Condition, public IConditionTutorial {
public:
    DESCRIBED(OnUIModuleShow);

    void InitCondition(SceneObject&) override
    {
        if (!_module) return;
        if (_completeCheck && !_module->Owner().IsActive()) return CompleteCondition();
        _module->OnShow.Add(this, &Condition::CompleteCondition);
    }

    void ShowTutorial() override { CameraStaticService::ShowTutorCamera(_module ? &_module->Owner() : nullptr); }

private:
    Ref<UIConditionModule> _module;
    bool _completeCheck = true; ///< a window that is switched off counts as seen
};
DESCRIBE(OnUIModuleShow) { FIELDS(_module, _completeCheck); }
