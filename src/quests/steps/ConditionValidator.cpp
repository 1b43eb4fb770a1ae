/*
 * Runs one quest step from waking to passing and keeps its saved record. Waking reads the record
 * first: a step restored as done returns before its conditions start, while another one hands
 * itself to the condition array as validator and updates it until done. A step counts as done if
 * either the live array or the record says so.
 */
#include "quests/steps/ConditionValidator.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Time.hpp"
#include "quests/steps/QuestStepDebug.hpp"
#include "save/SaveableExtension.hpp"

DESCRIBE(ConditionValidatorSettings) { FIELDS(ValidateOnLoadIfDone, NeedLoadSaves, OverrideSequenceDelay); }
DESCRIBE(ConditionValidator::SaveData) { FIELDS(isDone, isRunnedOnce, progress, conditionsSaveData); }
DESCRIBE(ConditionValidator)
{
    FIELDS(_conditionArray, _validateOnLoadIfDone, _needLoadSaves, _overrideSequenceDelay, _isFinalValidator);
    OPERATIONS(ValidationComplete, CompleteConditions, Debug_ForceComplete, CompleteQuestsUpToTheCurrentExcludeIt,
               CompleteQuestsUpToTheCurrentExcludeItWithSkip, CompleteQuestsUpToTheCurrentIncludeIt);
}

ConditionValidator* ConditionValidator::FindFor(const Component& companion)
{
    auto* step = companion.Owner().GetComponentInParent<ConditionValidator>();
    if (!step) step = companion.Owner().GetComponentInChildren<ConditionValidator>();
    if (!step) Log::Warning("No validator founded", &companion);
    return step;
}

std::vector<Ref<ConditionValidator>> ConditionValidator::FindAllBelow(const SceneObject& root)
{
    const auto steps = root.GetComponentsInChildren<ConditionValidator>(SceneObject::Search::All);
    return {steps.begin(), steps.end()};
}

void ConditionValidator::ApplySettings(const ConditionValidatorSettings& settings)
{
    _validateOnLoadIfDone = settings.ValidateOnLoadIfDone;
    _needLoadSaves = settings.NeedLoadSaves;
    _overrideSequenceDelay = settings.OverrideSequenceDelay;
}

void ConditionValidator::ApplySaveKey(const std::string& key) { SaveableExtension::SetKey(*this, key); }

// ---- From waking to passing

void ConditionValidator::OnWake()
{
    LoadData();
    if (IsDone()) {
        if (_validateOnLoadIfDone) ValidationComplete();
        return;
    }
    _initFrameId = Time::Frame(); // first, for the step may pass inside Init
    _conditionArray.Init(*this);
    _conditionArray.onTrigger.Add(this, [this] { onTrigger(); });
}

void ConditionValidator::OnFrame()
{
    if (!IsDone()) _conditionArray.UpdateConditions();
}

void ConditionValidator::OnValidationProgressChanged(float progress)
{
    // The bar is the record, whose progress moves only on load and save. With 0.5 saved, 0.4 stays
    // silent, while 0.7 and then 0.6 are both raised.
    if (!_saveData.isDone && progress > _saveData.progress) onValidationProgressChanged(progress);
}

void ConditionValidator::PassValidation()
{
    // Unlike `ValidationComplete`, this does nothing once the record is done, so repeated reports
    // don't raise the event again.
    if (!_saveData.isDone) ValidationComplete();
}

void ConditionValidator::ValidationComplete()
{
    // Both sources of `IsDone` are set before the event, so its listeners already see the step as
    // done.
    _conditionArray.SetDone();
    _saveData.isDone = true;
    onValidated();
}

// A step started and done in frame 120 is instant when asked in frame 120, but no longer in 121.
// Without a start the empty optional equals no frame, so only a skip counts.
bool ConditionValidator::IsInstantDone() const { return IsDone() && (_isSkipped || _initFrameId == Time::Frame()); }

// ---- Its record

void ConditionValidator::LoadData()
{
    SaveData saved;
    // A record is taken over only once, since a second read would overwrite newer state.
    // `_isLoaded` stays false when no record is taken.
    if (_isLoaded || !SaveableExtension::LoadData(*this, saved) || !_needLoadSaves) return;
    _isLoaded = true;
    _isRepeated = saved.isDone;
    _isFirstRun = !saved.isRunnedOnce;
    _saveData = std::move(saved);

    const auto& conditions = _conditionArray.Conditions;
    // Conditions are matched by index. With three entries for two conditions, the third is only
    // logged; with two entries for three, the last condition gets no data. Reordering a step's
    // conditions therefore hands old entries to the wrong ones.
    for (std::size_t i = 0; i < _saveData.conditionsSaveData.size(); ++i) {
        if (i < conditions.size() && conditions[i])
            conditions[i]->SetSaveData(_saveData.conditionsSaveData[i]);
        else
            Log::Info("Validator save data not loaded: " + Owner().name);
    }
}

std::string ConditionValidator::Save()
{
    _saveData.isDone = IsDone();
    _saveData.isRunnedOnce = _initFrameId.has_value();
    _saveData.progress = Progress();
    _saveData.conditionsSaveData.clear();
    // An absent condition still takes a place, which keeps the later indices in line with
    // `LoadData`.
    for (const auto& condition : _conditionArray.Conditions)
        _saveData.conditionsSaveData.push_back(condition ? condition->SaveData() : "");
    return WriteRecord(_saveData);
}

void ConditionValidator::OverrideConditionsSavesAsDone()
{
    // The record comes first: a step saved as done must not fire its actions again, and loading
    // later would overwrite the new `isDone`.
    LoadData();
    if (!_saveData.isDone) {
        _isSkipped = true;
        _conditionArray.SetDone(); // fires the step's actions, as passing it would
    }
    _saveData.isDone = true;
    SaveableExtension::ForceSave(*this);
    for (Condition* condition : _conditionArray.GetConditions()) condition->OverrideTargetsSavesAsComplete();
}

// ---- Passing without the player

void ConditionValidator::CompleteConditions()
{
    for (Condition* condition : _conditionArray.GetConditions()) condition->CompleteConditionWithoutForce();
}

void ConditionValidator::Debug_ForceComplete()
{
    for (Condition* condition : _conditionArray.GetConditions()) condition->ForceCompleteCondition();
}

// Hands the work to the `QuestStepDebug` of the line. A call during a run stops that run, because
// the tool toggles.
static void CompleteQuestsUpToTheCurrent(ConditionValidator& step, QuestStepDebug::BreakQuestInclusion inclusion,
                                         bool skipConditions)
{
    constexpr float completeDelay = 0.1f;
    if (auto* const debug = step.Owner().GetComponentInParent<QuestStepDebug>())
        debug->CompleteAllQuests(completeDelay, &step, inclusion, skipConditions);
    else
        Log::Info("Нужно добавить компонент: QuestStepDebug.");
}

void ConditionValidator::CompleteQuestsUpToTheCurrentExcludeIt()
{
    CompleteQuestsUpToTheCurrent(*this, QuestStepDebug::BreakQuestInclusion::Exclude, /*skipConditions*/ false);
}

void ConditionValidator::CompleteQuestsUpToTheCurrentExcludeItWithSkip()
{
    CompleteQuestsUpToTheCurrent(*this, QuestStepDebug::BreakQuestInclusion::Exclude, /*skipConditions*/ true);
}

void ConditionValidator::CompleteQuestsUpToTheCurrentIncludeIt()
{
    CompleteQuestsUpToTheCurrent(*this, QuestStepDebug::BreakQuestInclusion::Include, /*skipConditions*/ false);
}
