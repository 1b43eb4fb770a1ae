#include "quests/conditions/Condition.hpp"

/// Holds its step open until somebody forces or skips it.
class EmptyCondition final : public Condition {
public:
    DESCRIBED(EmptyCondition);
};
DESCRIBE(EmptyCondition) {}
