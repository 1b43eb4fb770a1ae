#include "quests/steps/ConditionValidator.hpp"

/// Makes the scene's calls when a quest step begins, makes progress or passes.
class ValidationCustomEvents final : public Component {
public:
    DESCRIBED(ValidationCustomEvents);
    static constexpr int order = 2;

    SceneEvent<> onEnter;     ///< when the step begins, and again at each start while it is open
    SceneEvent<> onValidated; ///< when it passes
    SceneEvent<> onDone;      ///< with `_doneCheck`: right after `onEnter`, if the step is done already
    SceneEvent<float> onValidationProgressChanged; ///< 0 to 1

protected:
    void OnWake() override { _validator = ConditionValidator::FindFor(*this); }

    void OnFirstFrame() override
    {
        if (!_validator || (_validator->IsDone() && !_doneCheck)) return;
        onEnter();
        if (_validator->IsDone()) return onDone();
        _validator->onValidated.Add(this, [this] { onValidated(); });
        _validator->onValidationProgressChanged.Add(this,
                                                    [this](float progress) { onValidationProgressChanged(progress); });
    }

private:
    /// Calls `onEnter` and `onDone` for a step that was passed in an earlier run, or that passes in the moment in which
    /// it begins. False: nothing is called for such a step.
    bool _doneCheck = false;

    Ref<ConditionValidator> _validator;
};
DESCRIBE(ValidationCustomEvents) { FIELDS(onEnter, onValidated, onDone, onValidationProgressChanged, _doneCheck); }
