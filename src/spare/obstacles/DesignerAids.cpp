#include "engine/platform/Log.hpp"
#include "quests/steps/ConditionValidator.hpp"

/// Tells the log when its object is switched.
class GoActivateDebug final : public Component {
public:
    DESCRIBED(GoActivateDebug);

protected:
    void OnEnabled() override { Log::Info("yes", this); }
    void OnDisabled() override { Log::Info("no", this); }
};
DESCRIBE(GoActivateDebug) {}

/// Tables know quest steps by their names, so no two below it may share one.
class QuestNameDuplicateCheck final : public Component {
public:
    DESCRIBED(QuestNameDuplicateCheck);

protected:
    void OnWake() override
    {
        const auto steps = Owner().GetComponentsInChildren<ConditionValidator>(SceneObject::Search::All);
        const auto nameOf = [](const ConditionValidator* step) -> const std::string& { return step->Owner().name; };
        for (const ConditionValidator* step : steps)
            if (std::ranges::count(steps, nameOf(step), nameOf) > 1) Log::Error(nameOf(step) + " has duplicate", step);
    }
};
DESCRIBE(QuestNameDuplicateCheck) {}
