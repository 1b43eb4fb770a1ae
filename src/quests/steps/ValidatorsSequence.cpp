#include "quests/steps/ValidatorsSequence.hpp"
#include "engine/Engine.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/services/EventBus.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"

DESCRIBE(ValidatorsSequence) { FIELDS(delay, _stopLoadSequenceAtNotDoneQuest); }

namespace {
struct ValidatorsSequenceSwitches {
    bool disableDelay = false;
};
}

bool& ValidatorsSequence::DisableDelay() { return Engine::Get().Shared<ValidatorsSequenceSwitches>().disableDelay; }

void ValidatorsSequence::OnWake()
{
    _validators = ConditionValidator::FindAllBelow(Owner());
    for (const auto& step : _validators) {
        const SceneObject& object = step->Owner();
        if (object.IsActive())
            Log::Warning("The quest step " + object.name + " lacks \"active\": false, and runs before its turn",
                         &object);
        if (step->conditionArray().GetConditions().empty())
            Log::Warning("The quest step " + object.name + " has no condition, and never passes", &object);
    }
    LoadData();
    if (!isAllQuestCompleted()) RunValidator(true);
}

/// Makes the last step that is done the current one. It is run once more, silently, and leads on to the next.
void ValidatorsSequence::LoadData()
{
    // A step's actions wake before the step, and must know by then whether it is done.
    for (const auto& step : _validators) step->LoadData();
    const int last = FindLastDone();
    Log::Info("Quest №" + std::to_string(last) + " loaded");
    _currentID = _lastActivatedQuestId = last;
    for (int id = 0; id < last; ++id) _validators[id]->Owner().SetActive(true);
    _isSequenceReady = true;
    OnSequenceReady();
}

int ValidatorsSequence::FindLastDone() const
{
    int last = 0;
    for (int id = 0; id < int(_validators.size()); ++id) {
        if (_validators[id]->IsDone())
            last = id;
        else if (_stopLoadSequenceAtNotDoneQuest)
            break;
    }
    return last;
}

void ValidatorsSequence::RunValidator(bool isLoad)
{
    ConditionValidator& step = *_validators[_currentID];
    step.Owner().SetActive(true);
    _lastActivatedQuestId = _currentID;
    if (!isLoad && !step.IsLoadedDone()) OnQuestStarted();
    // The pause leaves time for the step's film. One that passes unseen has none.
    _nextDelay = step.IsDone() ? 0 : step.overrideSequenceDelay();
    if (step.IsDone()) return NextValidator(isLoad);

    // A step can be told to pass again, which must not move the line past another one.
    step.onValidated.Add(this, [this, id = _currentID] {
        if (id == _currentID) NextValidator(false);
    });
}

void ValidatorsSequence::NextValidator(bool isLoad)
{
    const ConditionValidator& step = *_validators[_currentID];
    const bool isReal = !isLoad && !step.IsLoadedDone();
    if (isReal) {
        OnQuestComplete.RaiseGuarded();
        SignalPassed(step);
    }
    ++_currentID;
    if (isAllQuestCompleted()) return;

    constexpr float pauseOfLoad = 0.1f; // he has waited before, when he passed the step
    const float pause = !isReal ? pauseOfLoad : _nextDelay > 0 ? _nextDelay : delay;
    if (DisableDelay())
        RunValidator(false);
    else
        DelayCall(pause, [this] { RunValidator(false); }); // without a pause a frame later, after the step's actions
    if (isReal) RequestSave();
}

void ValidatorsSequence::SignalPassed(const ConditionValidator& step)
{
    const auto signal = [](const std::string& name) {
        if (auto* const bus = DiNodeExternal::TryGet<EventBus>()) bus->SignalInvoke(name);
        EventBus::SignalInvokeExternal(name);
    };
    signal(anyQuestComplete);
    if (!step.IsInstantDone()) signal(anyQuestCompleteNotInstant);
}

/// Saves a moment later, so that the save holds what the step's actions have done.
void ValidatorsSequence::RequestSave()
{
    constexpr float saveDelay = 0.02f;
    StopRoutine(_saveRequest);
    _saveRequest = DelayCall(saveDelay, [] { User::GetData().SaveDataAsync(); });
}

ConditionValidator* ValidatorsSequence::FindStep(int id) const
{
    return id >= 0 && id < int(_validators.size()) ? _validators[id].Get() : nullptr;
}
