#pragma once
#include "quests/steps/ConditionValidator.hpp"

/// A quest line: it switches the steps below it on, one after the other, and never off again. It saves nothing itself:
/// the records of its steps tell where the player stopped.
class ValidatorsSequence final : public Component {
public:
    DESCRIBED(ValidatorsSequence);
    // Signals that are sent when the player has passed a step, both on the scene's `EventBus` and to the whole game
    static constexpr const char* anyQuestComplete = "OnAnyQuestComplete";
    static constexpr const char* anyQuestCompleteNotInstant = "OnAnyQuestComplete(not_instant)";
    static void SignalPassed(const ConditionValidator& step);

    float delay = 0.1f; ///< seconds from a step that he passes to the next; not waited for again after a load
    /// For developers: while this is true, no quest line pauses between its steps.
    static bool& DisableDelay();

    Event<> OnSequenceReady;
    Event<> OnQuestStarted; ///< also raised when the line goes on after a load; never for its first step
    Event<> OnQuestComplete;

    bool IsSequenceReady() const { return _isSequenceReady; }
    const std::vector<Ref<ConditionValidator>>& validators() const { return _validators; }
    /// Index of the current step, or the number of steps when all are complete.
    int CurrentID() const { return _currentID; }
    bool isAllQuestCompleted() const { return _currentID >= int(_validators.size()); }
    // These return none when there is no such step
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

    /// True: after a load, the line goes on at the first step that is not done. False: it goes on after the last step
    /// that is done, even if an earlier step is not.
    bool _stopLoadSequenceAtNotDoneQuest = true;

    std::vector<Ref<ConditionValidator>> _validators;
    int _currentID = 0;
    int _lastActivatedQuestId = 0;
    float _nextDelay = 0; ///< the current step's own delay in seconds; 0 or less = `delay`
    bool _isSequenceReady = false;
    RoutineId _saveRequest{};
};
