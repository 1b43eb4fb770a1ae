#pragma once
#include "engine/data/Record.hpp"
#include "engine/object/Describe.hpp"
#include "engine/object/Event.hpp"

class SceneObject;

/// One thing that a quest step waits for. Each kind is a derived class in `quest_kinds/`. In `InitCondition` it finds
/// what it watches. From then on it calls `SetProgress` at each change, and `CompleteCondition` when the goal is met.
class Condition : public Object {
public:
    Event<> OnProgress; ///< raised at each `SetProgress`, even if nothing changed
    Event<> OnComplete; ///< raised once, after the last `OnProgress`
    Event<> OnTrigger;  ///< fires the step's actions although the condition is not complete

    // ---- Called by its step
    /// Called once, after `SaveData` has been read from the save. Not called if the step was restored as done. The
    /// condition may complete inside this call.
    virtual void InitCondition([[maybe_unused]] SceneObject& owner) {}
    virtual void Update(); ///< called in every frame while the step is under way
    /// Called when the condition has to stop watching. May be called several times, and without `InitCondition` before.
    virtual void OnDisable() {}
    /// For developers. An override should first bring about what the condition waits for, and then complete it.
    virtual void ForceCompleteCondition() { CompleteCondition(); }
    /// Called when the step is skipped.
    virtual void CompleteConditionWithoutForce() { CompleteCondition(); }
    /// Called when the step is saved as done without being played. An override then finishes what the condition
    /// watches, such as a build site. May be called without `InitCondition` before.
    virtual void OverrideTargetsSavesAsComplete() {}

    // ---- Progress, 0 to 1
    float Progress() const { return _progress; }
    void SetProgress(float progress);
    void SetProgress(int count, int required); ///< sets the share `count / required`, or 0 when nothing is required
    /// True: the step waits for this condition, but leaves it out of its progress.
    bool IgnoreProgressInArray() const { return _ignoreProgressInArray; }
    void SetIgnoreProgressInArray() { _ignoreProgressInArray = true; }

    // ---- Completion. A condition that is done ignores these calls, except `CompleteConditionWithoutDone`
    bool IsDone() const { return _isDone; }
    /// For actions, which ask only now and then: some kinds look in `Update` whether they are met.
    bool IsMetNow();
    void CompleteCondition();
    void CompleteConditionWithoutProgress();
    void DoneFromSave(); ///< marks the condition as done, without raising `OnComplete`
    void CompleteConditionWithoutDone() { OnTrigger(); }

    // ---- The text that the condition saves. The step keeps it in its own record
    const std::string& SaveData() const { return _saveData; }
    void SetSaveData(std::string text) { _saveData = std::move(text); }
    template <class T>
        requires requires(TypeBuilder<T>& type) { T::Describe(type); }
    void SetSaveData(const T& record)
    {
        _saveData = WriteRecord(record);
    }

protected:
    /// For kinds that also pass when another condition is met. Begins that one, and completes as soon as it is met:
    /// after a start of the game, it hears only some frames later what is built. `other` may be none.
    void CompleteWith(Condition* other, SceneObject& owner);

    // For kinds that save a count
    void SaveCount(int count) { _saveData = std::to_string(count); }
    int GetSavedCount(int whenNone) const;

private:
    Ref<Condition> _other; ///< completes this one, too; may be none
    float _progress = 0;
    bool _isDone = false;
    bool _ignoreProgressInArray = false;
    std::string _saveData;
};
