#pragma once
#include <string>

/// A condition about an item, whose English name can replace the placeholder "[res]" in the text of the step.
class IConditionHasName {
public:
    virtual ~IConditionHasName() = default;
    virtual std::string name() const = 0;
};
