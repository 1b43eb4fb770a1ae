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
        _module->OnShow.Add(this, &Condition::CompleteCondition);
        Update();
    }

    void Update() override
    {
        const bool neverOpens = _module && (!_module->Owner().IsActive() || _module->IsDone());
        if (_completeCheck && neverOpens) CompleteCondition();
    }

    void ShowTutorial() override { CameraStaticService::ShowTutorCamera(_module ? &_module->Owner() : nullptr); }

private:
    Ref<UIConditionModule> _module;
    bool _completeCheck = true; ///< a window that is switched off, or closed for good, counts as seen
};
DESCRIBE(OnUIModuleShow) { FIELDS(_module, _completeCheck); }
