#pragma once

/// A condition that counts. The quest panel adds up the counts of all such conditions of a step, and shows "1/4".
class IConditionProgressCount {
public:
    virtual ~IConditionProgressCount() = default;
    virtual int currentCount() const = 0;
    virtual int maxCount() const = 0;
};
