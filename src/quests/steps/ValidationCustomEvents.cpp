#include "quests/steps/ConditionValidator.hpp"

/// Makes the scene's calls when a quest step begins, makes progress or passes.
class ValidationCustomEvents final : public Component {
public:
    DESCRIBED(ValidationCustomEvents);
    static constexpr int order = 2;

    SceneEvent<> onEnter;     ///< when the step begins, and again at each start while it is open
    SceneEvent<> onPassed;    ///< when it passes, and at each later start: what it leaves behind
    SceneEvent<> onValidated; ///< then, only when it passes: what is to be seen once
    SceneEvent<> onDone;      ///< with `_doneCheck`: then, only if it was done already: what has come of that
    SceneEvent<float> onValidationProgressChanged; ///< 0 to 1

protected:
    void OnWake() override { _validator = ConditionValidator::FindFor(*this); }

    void OnFirstFrame() override
    {
        if (!_validator) return;
        if (!_validator->IsDone() || _doneCheck) onEnter();
        if (_validator->IsDone()) {
            onPassed();
            if (_doneCheck) onDone();
            return;
        }
        _validator->onValidated.Add(this, [this] {
            onPassed();
            onValidated();
        });
        _validator->onValidationProgressChanged.Add(this,
                                                    [this](float progress) { onValidationProgressChanged(progress); });
    }

private:
    /// For a step that was passed in an earlier run, or that passes in the moment in which it begins: calls also
    /// `onEnter`, before the others, and `onDone`.
    bool _doneCheck = false;

    Ref<ConditionValidator> _validator;
};
DESCRIBE(ValidationCustomEvents)
{
    FIELDS(onEnter, onPassed, onValidated, onDone, onValidationProgressChanged, _doneCheck);
}
