#pragma once
#include "quests/conditions/Condition.hpp"
#include "quests/conditions/IValidator.hpp"

/// The conditions of a step. The array is done when all of them have completed; an empty array is never done.
class ConditionArray final : public Object {
public:
    DESCRIBED(ConditionArray);
    struct ConditionData {
        std::string Json;
        std::string Type;
        DESCRIBED(ConditionData);
    };
    struct SerializedConditionsData {
        std::vector<ConditionData> conditions;
        DESCRIBED(SerializedConditionsData);
    };

    /// A condition that could not be imported is null here, and never completes.
    std::vector<std::shared_ptr<Condition>> Conditions;
    Event<> onProgress, onComplete, onTrigger;

    /// Starts the conditions. If all are met already, the step is passed inside this call.
    void Init(IValidator& validator);
    void UpdateConditions();
    void DisableConditions();
    /// Stops the conditions and marks the array as done, without passing the step.
    void SetDone();
    /// Completes every condition.
    void ForceDone();

    bool IsDone() const { return _isDone; }
    float Progress() const { return _progress; } ///< the mean of all conditions without `IgnoreProgressInArray`

    /// All conditions that are a `T`, which may be a class or an interface.
    template <class T = Condition> std::vector<T*> GetConditions() const
    {
        std::vector<T*> found;
        for (const auto& condition : Conditions)
            if (T* const fitting = dynamic_cast<T*>(condition.get())) found.push_back(fitting);
        return found;
    }

    // ---- Moving the conditions to another scene; see `IExportCondition`
    /// Empty when no condition can go to another scene.
    std::string ExportConditions() const;
    std::string ExportFirstConditionScenePath() const;
    /// Replaces the conditions, unless the text is empty. Errors in the text are logged.
    void ImportConditions(const std::string& raw);

private:
    void UpdateTotalProgress();
    void OnConditionProgressChanged();
    void OnConditionCompleted();
    static std::shared_ptr<Condition> Import(const ConditionData& data);

    Ref<IValidator> _validator;
    float _progress = 0;
    std::size_t _passedCount = 0;
    bool _isDone = false;
};
