#include "quests/conditions/Condition.hpp"
#include "quests/conditions/IConditionTutorial.hpp"

/// Watches nothing: its step passes only when it is completed from outside.
class OnFlameBenchUse final : public Condition, public IConditionTutorial {
public:
    DESCRIBED(OnFlameBenchUse);
    void ShowTutorial() override {}
};

DESCRIBE(OnFlameBenchUse) {}
