/*
 * Turns the events of single conditions into one result for the step. `Init` subscribes to each
 * condition and starts it; from then on, progress events renew the mean and completion events are
 * counted until the whole array has passed. The second half carries conditions between scenes as
 * one text record, in which each entry pairs a stored type name with the text that the condition
 * itself has exported. An import has to come before `Init`, since only `Init` connects the
 * conditions.
 */
#include "quests/conditions/ConditionArray.hpp"
#include "engine/object/Guard.hpp"
#include "quests/conditions/IExportCondition.hpp"
#include "save/scenes/SceneLoadUtility.hpp"

DESCRIBE(ConditionArray::ConditionData) { FIELDS(Json, Type); }
DESCRIBE(ConditionArray::SerializedConditionsData) { FIELDS(conditions); }
DESCRIBE(ConditionArray) { FIELDS(Conditions); }

void ConditionArray::Init(IValidator& validator)
{
    _validator = &validator;
    for (Condition* condition : GetConditions()) {
        // Subscribing comes before `InitCondition`, because a condition may complete inside that
        // call and would otherwise not be counted.
        condition->OnComplete.Add(this, &ConditionArray::OnConditionCompleted);
        condition->OnProgress.Add(this, &ConditionArray::OnConditionProgressChanged);
        condition->OnTrigger.Add(this, [this] { onTrigger(); });
        if (condition->IsDone())
            OnConditionCompleted(); // the step was skipped before it began
        else
            condition->InitCondition(validator.validatorObject());
    }
    // Conditions that were done beforehand raised their progress before anything here listened, so
    // the total is computed once more.
    UpdateTotalProgress();
}

void ConditionArray::UpdateConditions()
{
    for (const auto& condition : Conditions)
        if (condition) condition->Update();
}

void ConditionArray::UpdateTotalProgress()
{
    float sum = 0;
    int count = 0;
    for (const auto& condition : Conditions) {
        if (!condition || condition->IgnoreProgressInArray()) continue;
        sum += condition->Progress();
        ++count;
    }
    // With progress 1 and 0.5 and a third condition that is left out, this is 1.5 / 2 = 0.75.
    _progress = count > 0 ? sum / float(count) : 0;
}

void ConditionArray::OnConditionProgressChanged()
{
    UpdateTotalProgress();
    _validator->OnValidationProgressChanged(_progress);
    onProgress();
}

void ConditionArray::OnConditionCompleted()
{
    // Counts against the full size, null entries included: of three conditions with one null, only
    // two can report, so the step is not passed.
    if (++_passedCount != Conditions.size()) return;
    // The conditions are stopped and `onComplete` is raised before the validator hears that the
    // step is passed.
    SetDone();
    _validator->PassValidation();
}

void ConditionArray::SetDone()
{
    if (_isDone) return;
    _isDone = true;
    DisableConditions();
    onComplete();
}

void ConditionArray::ForceDone()
{
    for (Condition* condition : GetConditions()) condition->CompleteCondition();
}

void ConditionArray::DisableConditions()
{
    for (Condition* condition : GetConditions()) condition->OnDisable();
}

// ---- To another scene

std::string ConditionArray::ExportConditions() const
{
    SerializedConditionsData data;
    for (const IExportCondition* condition : GetConditions<IExportCondition>()) {
        ConditionData exported{condition->Export(), condition->OverridedType()};
        if (exported.Json.empty()) continue;
        if (exported.Type.empty()) exported.Type = dynamic_cast<const Object&>(*condition).GetType().storedName;
        data.conditions.push_back(std::move(exported));
    }
    return data.conditions.empty() ? "" : WriteRecord(data);
}

std::string ConditionArray::ExportFirstConditionScenePath() const
{
    const auto exportable = GetConditions<IExportCondition>();
    const std::string path = exportable.empty() ? "" : exportable.front()->OverrideScenePath();
    return path.empty() ? SceneLoadUtility::GetScenePath() : path;
}

void ConditionArray::ImportConditions(const std::string& raw)
{
    if (raw.empty()) return;
    Guard(*this, [&] {
        SerializedConditionsData data;
        if (!ReadRecord(data, raw)) throw std::runtime_error("No record of conditions: " + raw);
        // All places are made first, as null. If the second of three imports throws, the last two
        // stay null and keep the array from completing with only part of its conditions.
        Conditions.assign(data.conditions.size(), nullptr);
        for (std::size_t i = 0; i < Conditions.size(); ++i) Conditions[i] = Import(data.conditions[i]);
    });
}

std::shared_ptr<Condition> ConditionArray::Import(const ConditionData& data)
{
    const TypeInfo* const kind = TypeInfo::FindStored(data.Type);
    // The type name comes from text, so both base types are checked before the casts below rely on
    // them.
    if (!kind || !kind->create || !kind->IsA(typeid(Condition)) || !kind->IsA(typeid(IExportCondition)))
        throw std::runtime_error("No kind of condition that can be imported: " + data.Type);
    const std::shared_ptr<Condition> condition(static_cast<Condition*>(kind->create()), EndOwned);
    dynamic_cast<IExportCondition&>(*condition).Import(data.Json);
    return condition;
}
