#include "expeditions/levels/ExpeditionSceneService.hpp"
#include "expeditions/progress/ExpeditionData.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/conditions/Condition.hpp"

/// Waits until the player leaves the level with its goal met.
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

/// Waits until all treasures are found in the level of an event. Passes only in that level, and not if its goal was met
/// before the step began.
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
    std::string _levelName; ///< the key of the event's level
};
DESCRIBE(CheckGoalStatus) { FIELDS(_expeditionData, _levelName); }

/// Is met if, as the step begins, the goal of an event's level has been met.
class CheckExpeditionIsComplete final : public Condition {
public:
    DESCRIBED(CheckExpeditionIsComplete);

    void InitCondition(SceneObject&) override
    {
        if (_expeditionData->IsEventGoalComplete(_name)) CompleteCondition();
    }

private:
    Ref<ExpeditionData> _expeditionData;
    std::string _name; ///< the key of the event's level
};
DESCRIBE(CheckExpeditionIsComplete) { FIELDS(_expeditionData, _name); }
