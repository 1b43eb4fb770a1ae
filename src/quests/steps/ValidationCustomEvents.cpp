#include "quests/steps/ConditionValidator.hpp"

/// Lets a scene bind calls to the life of a quest step.
class ValidationCustomEvents final : public Component {
public:
    DESCRIBED(ValidationCustomEvents);
    static constexpr int order = 2;

    SceneEvent<> onEnter, onValidated;
    SceneEvent<> onDone; ///< raised if the step is done already when it begins
    SceneEvent<float> onValidationProgressChanged;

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
    bool _doneCheck = false; ///< otherwise a step that is done raises nothing

    Ref<ConditionValidator> _validator;
};
DESCRIBE(ValidationCustomEvents) { FIELDS(onEnter, onValidated, onDone, onValidationProgressChanged, _doneCheck); }
