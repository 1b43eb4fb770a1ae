#pragma once
#include <string>

/// A condition about a thing whose English name can stand for "[res]" in the text of its step.
class IConditionHasName {
public:
    virtual ~IConditionHasName() = default;
    virtual std::string name() const = 0;
};
