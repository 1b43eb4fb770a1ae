#pragma once
#include "engine/object/Component.hpp"

class ConditionValidator;

/// Stands on the root of a quest line and shows the player what to do next.
class ConditionTutorial final : public Component {
public:
    DESCRIBED(ConditionTutorial);
    /// Shows the hint of the first open condition that has one, in the first open step.
    void ShowConditionTutorial();

protected:
    void OnWake() override;

private:
    std::vector<Ref<ConditionValidator>> _validators;
};
