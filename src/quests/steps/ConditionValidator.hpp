#pragma once
#include "engine/object/Component.hpp"
#include "quests/conditions/ConditionArray.hpp"
#include "save/ISaveable.hpp"
#include <optional>

/// The settings for generated quest steps; see the members of `ConditionValidator`.
struct ConditionValidatorSettings {
    bool ValidateOnLoadIfDone = false;
    bool NeedLoadSaves = true;
    float OverrideSequenceDelay = -1;
    DESCRIBED(ConditionValidatorSettings);
};

/// A quest step. Its object is off until the quest line reaches the step. Then the step waits for its conditions, and
/// passes for good.
class ConditionValidator final : public Component, public IValidator, public ISaveable {
public:
    DESCRIBED(ConditionValidator);
    static constexpr int order = 3;
    struct SaveData {
        bool isDone = false;
        bool isRunnedOnce = false; ///< true if the step had begun when this record was saved
        float progress = 0;
        std::vector<std::string> conditionsSaveData;
        DESCRIBED(SaveData);
    };

    /// The step to which a component belongs. Looks on the component's own object, then above it, then below it. Logs a
    /// warning when there is none.
    static ConditionValidator* FindFor(const Component& companion);
    /// All steps on the object or below it, also those that are off, in hierarchy order.
    static std::vector<Ref<ConditionValidator>> FindAllBelow(const SceneObject& root);

    Event<> onValidated;
    Event<float> onValidationProgressChanged; ///< raised only when the progress is higher than the last saved one
    Event<> onTrigger;

    bool IsDone() const { return _conditionArray.IsDone() || _saveData.isDone; }
    bool IsDoneInCurrentSession() const { return _conditionArray.IsDone(); }
    bool IsLoadedDone() const { return _saveData.isDone && !_conditionArray.IsDone(); }
    /// Whether the step was skipped, or has begun and passed in this very frame. Such a step shows the player nothing.
    bool IsInstantDone() const;
    /// Whether an earlier run of the game has saved the step as done, so that its actions have done their work.
    bool IsRepeated() const { return _isRepeated; }
    /// False when an earlier run of the game has already saved the step as begun.
    bool isFirstRun() const { return _isFirstRun; }
    float Progress() const { return _conditionArray.Progress(); }
    ConditionArray& conditionArray() { return _conditionArray; }
    float overrideSequenceDelay() const { return _overrideSequenceDelay; }
    bool ValidateOnLoadIfDone() const { return _validateOnLoadIfDone; }
    bool IsFinalValidator() const { return _isFinalValidator; }

    // ---- For steps that code makes: to be called before they wake
    void ApplySettings(const ConditionValidatorSettings& settings);
    void SetFinalValidator(bool isFinal) { _isFinalValidator = isFinal; }
    void ApplySaveKey(const std::string& key);

    // ---- Its record
    /// Reads the record; further calls do nothing. The quest line calls this before the step wakes.
    void LoadData();
    std::string Save() override;
    std::string Category() const override { return "condition_validator"; }
    /// Saves the step as done, without passing it.
    void OverrideConditionsSavesAsDone();

    // ---- Passing without the player
    void ValidationComplete(); ///< passes the step, whatever its conditions say
    void CompleteConditions();
    void Debug_ForceComplete(); ///< completes the conditions as if the player had done what they ask
    // For testers: these pass all open steps before this one. `IncludeIt` passes this one, too. `WithSkip` leaves the
    // world as it is.
    void CompleteQuestsUpToTheCurrentExcludeIt();
    void CompleteQuestsUpToTheCurrentExcludeItWithSkip();
    void CompleteQuestsUpToTheCurrentIncludeIt();

protected:
    void OnWake() override;
    void OnFrame() override;
    void OnDestroyed() override { _conditionArray.DisableConditions(); }

private:
    SceneObject& validatorObject() const override { return Owner(); }
    void OnValidationProgressChanged(float progress) override;
    void PassValidation() override;

    ConditionArray _conditionArray;
    /// True: when a save restores the step as done, the step passes once more, with its actions.
    bool _validateOnLoadIfDone = false;
    /// False: the step begins anew at each start and after each trip, even if it was passed before.
    bool _needLoadSaves = true;
    float _overrideSequenceDelay = -1; ///< seconds until the next step; 0 or less = the quest line's own `delay`
    bool _isFinalValidator = false;    ///< true for the last step of a quest line

    SaveData _saveData;
    bool _isLoaded = false;
    bool _isRepeated = false;
    bool _isFirstRun = true;
    bool _isSkipped = false;
    std::optional<std::uint64_t> _initFrameId; ///< the frame in which the conditions were started; none until then
};
