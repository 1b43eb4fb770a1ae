#pragma once

#include "engine/object/Component.hpp"

class ConditionValidator;
class QuestsAnalyticsNumberConfig;
class ValidatorsSequence;

/// Stands on a quest line and reports its steps as levels, under the numbers that a list gives them. Steps that the
/// list lacks are not reported.
class MainQuestsLevelEvents_FixedType final : public Component {
public:
    DESCRIBED(MainQuestsLevelEvents_FixedType);
    static constexpr int order = 2; ///< the line has restored its steps by then

    /// For designers: lists this scene's quests anew, those of a branch in the place of the step that waits for it.
    void SetIDs(const std::string& sceneName);
    std::size_t CountSkipped() const { return _validatorSkip.size(); }

protected:
    void OnWake() override;

private:
    const ConditionValidator* FindReportedStep() const;
    void OnQuestStarted();
    void StartQuest(const std::string& questTag) const;
    void OnQuestComplete();

    Ref<QuestsAnalyticsNumberConfig> _config;
    Ref<ValidatorsSequence> _sequence;
    int _sceneID = 0;
    std::vector<Ref<ConditionValidator>> _validatorSkip; ///< they wait for a branch, which reports its own quests
};
