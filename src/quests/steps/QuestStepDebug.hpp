#pragma once

#include "engine/object/Component.hpp"

class ConditionValidator;

/// Stands on the root of a quest line and passes its steps for a tester, as if he had played them. Found through
/// `DiNodeExternal`.
class QuestStepDebug final : public Component {
public:
    DESCRIBED(QuestStepDebug);
    static constexpr int order = -5;

    /// Where `CompleteAllQuests` stops. `None`: at the end of the line. `Exclude`: before `breakQuest`. `Include`:
    /// after it.
    enum class BreakQuestInclusion : int { None, Exclude, Include };
    using Steps = std::vector<Ref<ConditionValidator>>;

    void CompleteNextQuest();

    // These two begin a run through the steps, or stop the run that is under way. From the first run on, the line no
    // longer pauses between steps.
    /// `completeDelay`: seconds after each step. `skipConditions`: passes the steps without doing what they ask for,
    /// and the steps before `breakQuest` fire no actions.
    void CompleteAllQuests(float completeDelay, ConditionValidator* breakQuest = nullptr,
                           BreakQuestInclusion breakQuestInclusion = BreakQuestInclusion::None,
                           bool skipConditions = false);
    void CompleteTargetQuests(Steps validators, std::function<void()> onComplete = {});

protected:
    void OnWake() override;
    void OnDisabled() override { Stop(); }

private:
    struct Run {
        Steps steps;
        float completeDelay = 0;
        Ref<ConditionValidator> breakQuest = {};
        BreakQuestInclusion inclusion = BreakQuestInclusion::None;
        bool skipConditions = false;
        std::function<void()> onComplete = {};
    };

    void Toggle(Run run);
    Routine OpenAllQuests(std::shared_ptr<const Run> run);
    static void SilenceActions(const Run& run);
    void Stop();

    Steps _validators;
    bool _isRunning = false;
};
