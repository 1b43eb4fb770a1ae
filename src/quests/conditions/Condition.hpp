#pragma once
#include "engine/data/Record.hpp"
#include "engine/object/Describe.hpp"
#include "engine/object/Event.hpp"

class SceneObject;

/// One thing that a quest step waits for. A kind finds what it watches in `InitCondition`, sets its progress as that
/// changes and completes when the goal is met. The kinds stand in `quest_kinds/`.
class Condition : public Object {
public:
    Event<> OnProgress; ///< at each setting, changed or not
    Event<> OnComplete; ///< once, after the last `OnProgress`
    Event<> OnTrigger;  ///< the step's actions are to fire, although nothing is complete

    // ---- Called by its step
    /// Called once, with `SaveData` in place; never for a step that was restored as done. It may complete at once.
    virtual void InitCondition([[maybe_unused]] SceneObject& owner) {}
    virtual void Update() {} ///< every frame while the step is open
    /// It stops watching. May come without `InitCondition`, and more than once.
    virtual void OnDisable() {}
    /// For developers: kinds first bring the world into the state that they wait for.
    virtual void ForceCompleteCondition() { CompleteCondition(); }
    /// The step is skipped.
    virtual void CompleteConditionWithoutForce() { CompleteCondition(); }
    /// The step's record is overridden as done: so may be those of what it watches. It may not have been initialised.
    virtual void OverrideTargetsSavesAsComplete() {}

    // ---- Progress, 0 to 1
    float Progress() const { return _progress; }
    void SetProgress(float progress);
    void SetProgress(int count, int required); ///< 0 when nothing is required
    /// Whether it is left out of the step's progress; the step still waits for it.
    bool IgnoreProgressInArray() const { return _ignoreProgressInArray; }
    void SetIgnoreProgressInArray() { _ignoreProgressInArray = true; }

    // ---- Completion is final; all of these do nothing afterwards, except the trigger
    bool IsDone() const { return _isDone; }
    void CompleteCondition();
    void CompleteConditionWithoutProgress();
    void DoneFromSave(); ///< does not count towards its step
    void CompleteConditionWithoutDone() { OnTrigger(); }

    // ---- Its one saved text, which the step keeps in its record
    const std::string& SaveData() const { return _saveData; }
    void SetSaveData(std::string text) { _saveData = std::move(text); }
    template <class T>
    requires requires(TypeBuilder<T>& type) { T::Describe(type); }
    void SetSaveData(const T& record) { _saveData = WriteRecord(record); }

protected:
    // For kinds that save a count
    void SaveCount(int count) { _saveData = std::to_string(count); }
    int GetSavedCount(int whenNone) const;

private:
    float _progress = 0;
    bool _isDone = false;
    bool _ignoreProgressInArray = false;
    std::string _saveData;
};
