#pragma once
#include "engine/object/Component.hpp"
#include "quests/conditions/ConditionArray.hpp"
#include "save/ISaveable.hpp"
#include <optional>

/// What a generator of quests says about each step that it makes; see the members of `ConditionValidator`.
struct ConditionValidatorSettings {
    bool ValidateOnLoadIfDone = false;
    bool NeedLoadSaves = true;
    float OverrideSequenceDelay = -1;
    DESCRIBED(ConditionValidatorSettings);
};

/// A quest step. Its object is off until its line reaches it; then it waits for its conditions, and passes for good.
class ConditionValidator final : public Component, public IValidator, public ISaveable {
public:
    DESCRIBED(ConditionValidator);
    static constexpr int order = 3;
    struct SaveData {
        bool isDone = false;
        bool isRunnedOnce = false; ///< it was live in the run of the game that saved
        float progress = 0;
        std::vector<std::string> conditionsSaveData;
        DESCRIBED(SaveData);
    };

    /// The step to which a companion belongs: on its object, above or below it. None, with a warning, when there is
    /// none.
    static ConditionValidator* FindFor(const Component& companion);
    /// All steps on the object or below it, also those that are off, in hierarchy order.
    static std::vector<Ref<ConditionValidator>> FindAllBelow(const SceneObject& root);

    Event<> onValidated;
    Event<float> onValidationProgressChanged; ///< only above the progress that was saved last
    Event<> onTrigger;

    bool IsDone() const { return _conditionArray.IsDone() || _saveData.isDone; }
    bool IsDoneInCurrentSession() const { return _conditionArray.IsDone(); }
    bool IsLoadedDone() const { return _saveData.isDone && !_conditionArray.IsDone(); }
    /// Whether it has passed in this very frame, in which it began, or was skipped: then it shows nothing.
    bool IsInstantDone() const;
    /// Whether no earlier run of the game has saved it while it was live.
    bool isFirstRun() const { return _isFirstRun; }
    float Progress() const { return _conditionArray.Progress(); }
    ConditionArray& conditionArray() { return _conditionArray; }
    float overrideSequenceDelay() const { return _overrideSequenceDelay; }
    bool ValidateOnLoadIfDone() const { return _validateOnLoadIfDone; }
    bool IsFinalValidator() const { return _isFinalValidator; }

    // ---- For steps that code makes, before they wake
    void ApplySettings(const ConditionValidatorSettings& settings);
    void SetFinalValidator(bool isFinal) { _isFinalValidator = isFinal; }
    void ApplySaveKey(const std::string& key);

    // ---- Its record
    /// Reads the record, once; the step's line asks for it before the step wakes.
    void LoadData();
    std::string Save() override;
    std::string Category() const override { return "condition_validator"; }
    /// Stores it as done, without passing it.
    void OverrideConditionsSavesAsDone();

    // ---- Passing without the player
    void ValidationComplete(); ///< whatever its conditions say
    void CompleteConditions();
    void Debug_ForceComplete(); ///< as if he had done what they ask
    // These pass all open steps of its line up to this one, by the line's `QuestStepDebug`
    void CompleteQuestsUpToTheCurrentExcludeIt();
    void CompleteQuestsUpToTheCurrentExcludeItWithSkip();
    void CompleteQuestsUpToTheCurrentIncludeIt();

protected:
    void OnWake() override;
    void OnFrame() override;
    void OnDisabled() override { _conditionArray.DisableConditions(); }

private:
    SceneObject& validatorObject() const override { return Owner(); }
    void OnValidationProgressChanged(float progress) override;
    void PassValidation() override;

    ConditionArray _conditionArray;
    bool _validateOnLoadIfDone = false; ///< restored as done, it passes again, so that its actions run again
    bool _needLoadSaves = true;
    float _overrideSequenceDelay = -1; ///< seconds until the next step; 0 or less = as the line says
    bool _isFinalValidator = false;    ///< the last one of its line

    SaveData _saveData;
    bool _isLoaded = false;
    bool _isFirstRun = true;
    bool _isSkipped = false;
    std::optional<std::uint64_t> _initFrameId; ///< none = its conditions have not begun
};
