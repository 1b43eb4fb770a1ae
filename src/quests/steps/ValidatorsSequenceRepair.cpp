#include "quests/steps/ConditionValidator.hpp"

/// Beside a quest line. A lost record must not send the player back or shut him in: the steps before a done one count
/// as done, and what they waited for is there.
class ValidatorsSequenceRepair final : public Component {
public:
    DESCRIBED(ValidatorsSequenceRepair);
    static constexpr int order = -5; ///< the steps stand in their order, and what they watch has not read its record

protected:
    void OnWake() override
    {
        auto steps = ConditionValidator::FindAllBelow(Owner());
        for (const auto& step : steps) step->LoadData();
        while (!steps.empty() && !steps.back()->IsDone()) steps.pop_back();
        for (const auto& step : steps) step->OverrideConditionsSavesAsDone();
    }
};
DESCRIBE(ValidatorsSequenceRepair) {}
