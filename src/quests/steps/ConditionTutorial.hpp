#pragma once
#include "engine/object/Component.hpp"

class ConditionValidator;

/// Stands on the root of a quest line and shows the player what to do next.
class ConditionTutorial final : public Component {
public:
    DESCRIBED(ConditionTutorial);
    /// Looks in the first open step for an open condition that has a hint, and shows that hint. Between two steps there
    /// is none.
    void ShowConditionTutorial();

protected:
    void OnWake() override;

private:
    std::vector<Ref<ConditionValidator>> _validators;
};
