#pragma once

#include "engine/object/Component.hpp"

class ConditionValidator;
class QuestsAnalyticsNumberConfig;
class ValidatorsSequence;

/// Stands on a quest line and reports its steps to analytics, which call each step a level. The list `_config` gives
/// each step its number. Steps that are not on the list are not reported.
class MainQuestsLevelEvents_FixedType final : public Component {
public:
    DESCRIBED(MainQuestsLevelEvents_FixedType);
    static constexpr int order = 2; ///< wakes after the quest line, which has then restored its steps

    /// For designers: writes the list of this scene's quests anew. A step that waits for a branch is replaced by the
    /// quests of that branch.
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
    /// Not reported: these steps wait for a branch, which reports its own quests.
    std::vector<Ref<ConditionValidator>> _validatorSkip;
};
