#pragma once
#include "quests/steps/ConditionValidator.hpp"

/// A quest line: it switches the steps below it on, one after the other, and never off again. It keeps no record of
/// its own; those of the steps tell where the player stopped.
class ValidatorsSequence final : public Component {
public:
    DESCRIBED(ValidatorsSequence);
    // Signals on the scene's bus and for the whole game, when the player has passed a step
    static constexpr const char* anyQuestComplete = "OnAnyQuestComplete";
    static constexpr const char* anyQuestCompleteNotInstant = "OnAnyQuestComplete(not_instant)";
    static void SignalPassed(const ConditionValidator& step);

    float delay = 0.1f; ///< seconds from one step to the next
    /// For developers: no line pauses while it is set.
    static bool& DisableDelay();

    Event<> OnSequenceReady;
    Event<> OnQuestStarted; ///< not for the step at which the line wakes
    Event<> OnQuestComplete;

    bool IsSequenceReady() const { return _isSequenceReady; }
    const std::vector<Ref<ConditionValidator>>& validators() const { return _validators; }
    int CurrentID() const { return _currentID; } ///< the number of steps when all are complete
    bool isAllQuestCompleted() const { return _currentID >= int(_validators.size()); }
    // These give none when there is no such step
    ConditionValidator* lastActivatedQuest() const { return FindStep(_lastActivatedQuestId); }
    ConditionValidator* LastCompletedQuest() const { return FindStep(_currentID - 1); }

protected:
    void OnWake() override;

private:
    void LoadData();
    int FindLastDone() const;
    void RunValidator(bool isLoad);
    void NextValidator(bool isLoad);
    void RequestSave();
    ConditionValidator* FindStep(int id) const;

    bool _stopLoadSequenceAtNotDoneQuest = true; ///< otherwise it goes on after the last step that is done

    std::vector<Ref<ConditionValidator>> _validators;
    int _currentID = 0;
    int _lastActivatedQuestId = 0;
    float _nextDelay = 0; ///< as the step says that was waited for last
    bool _isSequenceReady = false;
    RoutineId _saveRequest{};
};
