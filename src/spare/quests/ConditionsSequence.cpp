/*
 * Runs one set of conditions at a time: the first frame starts the first set, and later frames
 * update the current one. `PassValidation` starts the next set or, after the last, marks the whole
 * as done and raises `onValidated`. Since `_setID` is not saved, a sequence left halfway begins
 * again with its first set.
 */
#include "engine/object/Component.hpp"
#include "engine/object/SceneEvent.hpp"
#include "quests/conditions/ConditionArray.hpp"
#include "quests/conditions/IValidator.hpp"
#include "save/SaveableExtension.hpp"

/// Waits for several sets of conditions, one after the other. It remembers only whether the last one has passed.
class ConditionsSequence final : public Component, public IValidator, public ISaveable {
public:
    DESCRIBED(ConditionsSequence);

    struct SaveData {
        bool isDone = false;
        DESCRIBED(SaveData);
    };

    /// Without `onValidated`.
    void SetDone() { _data.isDone = true; }
    std::string Save() override { return WriteRecord(_data); }

protected:
    void OnFirstFrame() override
    {
        // Goes through `SetDone`, so loading a finished sequence does not raise `onValidated`
        // again.
        if (SaveData saved; SaveableExtension::LoadData(*this, saved) && saved.isDone) SetDone();
        if (!_conditionSets.empty()) _conditionSets.front()->Init(*this);
    }

    void OnFrame() override
    {
        // An empty list has no current set, so it must be tested before the index is used.
        if (!_conditionSets.empty() && !_conditionSets[_setID]->IsDone()) _conditionSets[_setID]->UpdateConditions();
    }

private:
    SceneObject& validatorObject() const override { return Owner(); }
    void OnValidationProgressChanged(float) override {}

    void PassValidation() override
    {
        // Keeps `onValidated` from being raised after `SetDone` or a second time.
        if (_data.isDone) return;
        // With three sets, two passes move `_setID` to 1 and 2; the third falls through to the
        // end.
        if (_setID + 1 < _conditionSets.size()) return _conditionSets[++_setID]->Init(*this);
        SetDone();
        onValidated();
    }

    std::vector<std::shared_ptr<ConditionArray>> _conditionSets;
    SceneEvent<> onValidated;

    SaveData _data;
    std::size_t _setID = 0;
};

DESCRIBE(ConditionsSequence::SaveData) { FIELDS(isDone); }
DESCRIBE(ConditionsSequence)
{
    FIELDS(_conditionSets, onValidated);
    OPERATIONS(SetDone);
}
