#pragma once

#include "engine/object/Component.hpp"
#include "engine/object/Event.hpp"
#include "quests/reports/QuestLevel.hpp"
#include "save/ISaveable.hpp"

class ConditionValidator;

/// The older way to tell analytics how far the player has come. Reports the quest steps below its object as levels 1,
/// 2, 3 ...
class MainQuestsLevelEvents_IncrementType final : public Component, public ISaveable {
public:
    DESCRIBED(MainQuestsLevelEvents_IncrementType);
    static constexpr int order = 2;

    struct SaveData {
        int lastStartedID = 0;
        std::string lastStartedTag;
        bool questNotCompleted = false; ///< true: the start of the step was reported, but not its end
        DESCRIBED(SaveData);
    };

    Event<int> OnFinishTask; ///< passes the index of the step

    /// For designers: numbers the names of the steps anew, as "1) ", "2) " ...
    void SetNumbers() const;

    std::string Save() override;
    SaveableKeySource Source() const override { return SaveableKeySource::ExternalSave; }

protected:
    void OnWake() override;

private:
    void Init();
    void TrackTask();
    void StartTask(int id);
    void FinishTask();
    void ForceFinishTask(int id);
    bool IsReported(int id) const;
    QuestLevel GetLevel(int id) const;

    std::vector<Ref<ConditionValidator>> _exludeValidators;

    std::vector<Ref<ConditionValidator>> _validators;
    int _currentID = 0;
    int _globalEventID = 1; ///< the number under which the next step is reported
    SaveData _saved;
};
