/*
 * Keeps the state that all kinds of conditions share: progress, the done flag, the saved text and
 * an optional second condition. Completion sets the flag first, then raises progress, then
 * `OnComplete`, so a listener that completes the condition again is ignored.
 */
#include "quests/conditions/Condition.hpp"
#include "save/SaveDamage.hpp"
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

bool Condition::IsMetNow()
{
    Update();
    return _isDone;
}

void Condition::CompleteWith(Condition* other, SceneObject& owner)
{
    if (!other) return;
    _other = other;
    other->OnComplete.Add(this, &Condition::CompleteCondition);
    other->InitCondition(owner);
}

void Condition::Update()
{
    if (_other) _other->Update();
}

int Condition::GetSavedCount(int whenNone) const
{
    if (_saveData.empty()) return whenNone;
    // Text without a leading number leaves -1 here, so "abc" is reported as damage and gives
    // `whenNone`, while "7" gives 7.
    int count = -1;
    std::from_chars(_saveData.data(), _saveData.data() + _saveData.size(), count);
    if (count < 0) SaveDamage::Report("the count of a quest step");
    return count < 0 ? whenNone : count;
}
