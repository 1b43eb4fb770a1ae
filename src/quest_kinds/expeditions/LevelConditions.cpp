#include "expeditions/levels/ExpeditionSceneService.hpp"
#include "expeditions/progress/ExpeditionData.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/conditions/Condition.hpp"

/// Waits until the level that is being played is left as completed.
class CheckCurrentExpeditionLevelStatus final : public Condition {
public:
    DESCRIBED(CheckCurrentExpeditionLevelStatus);

    void InitCondition(SceneObject&) override
    {
        if (auto* const visit = DiNodeExternal::TryGet<ExpeditionSceneService>())
            visit->OnExpeditionComplete.Add(this, &Condition::CompleteCondition);
    }
};
DESCRIBE(CheckCurrentExpeditionLevelStatus) {}

/// In the level of an event, waits until a check finds all its treasures. A goal that was met before does not count.
class CheckGoalStatus final : public Condition {
public:
    DESCRIBED(CheckGoalStatus);

    void InitCondition(SceneObject&) override
    {
        auto* const visit = DiNodeExternal::TryGet<ExpeditionSceneService>();
        if (visit && !visit->IsGoalComplete() && _expeditionData && _expeditionData->EventName() == _levelName)
            visit->OnGoalComplete.Add(this, &Condition::CompleteCondition);
    }

private:
    Ref<ExpeditionData> _expeditionData;
    std::string _levelName; ///< the key of the event
};
DESCRIBE(CheckGoalStatus) { FIELDS(_expeditionData, _levelName); }

/// Is met if the goal of an event has been met before the step begins.
class CheckExpeditionIsComplete final : public Condition {
public:
    DESCRIBED(CheckExpeditionIsComplete);

    void InitCondition(SceneObject&) override
    {
        if (_expeditionData->IsEventGoalComplete(_name)) CompleteCondition();
    }

private:
    Ref<ExpeditionData> _expeditionData;
    std::string _name; ///< the key of the event
};
DESCRIBE(CheckExpeditionIsComplete) { FIELDS(_expeditionData, _name); }
