#pragma once

#include "engine/object/Component.hpp"

class ConditionValidator;

/// Stands on the root of a quest line and passes its steps for a tester, by their usual road. The locator knows it.
class QuestStepDebug final : public Component {
public:
    DESCRIBED(QuestStepDebug);
    static constexpr int order = -5;

    /// Whether a run ends before the step at which it is to break, or with it.
    enum class BreakQuestInclusion : int { None, Exclude, Include };
    using Steps = std::vector<Ref<ConditionValidator>>;

    void CompleteNextQuest();

    // These two stop a run that is under way instead. A run takes the line's pause away for good.
    /// `completeDelay`: seconds after each step. `skipConditions`: the world stays as it is, and the steps before
    /// `breakQuest` fire no actions.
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
