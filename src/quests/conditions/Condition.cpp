#include "quests/conditions/Condition.hpp"
#include <algorithm>
#include <charconv>

void Condition::SetProgress(float progress)
{
    _progress = std::clamp(progress, 0.f, 1.f);
    OnProgress();
}

void Condition::SetProgress(int count, int required) { SetProgress(required > 0 ? float(count) / float(required) : 0); }

void Condition::CompleteCondition()
{
    if (_isDone) return;
    DoneFromSave();
    OnComplete();
}

void Condition::CompleteConditionWithoutProgress()
{
    if (_isDone) return;
    _isDone = true;
    OnComplete();
}

void Condition::DoneFromSave()
{
    if (_isDone) return;
    _isDone = true;
    SetProgress(1);
}

int Condition::GetSavedCount(int whenNone) const
{
    int count = whenNone;
    std::from_chars(_saveData.data(), _saveData.data() + _saveData.size(), count);
    return count;
}
