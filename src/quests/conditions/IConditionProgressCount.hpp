#pragma once

/// A condition that counts. The quest panel shows the sums over its step: "1/4".
class IConditionProgressCount {
public:
    virtual ~IConditionProgressCount() = default;
    virtual int currentCount() const = 0;
    virtual int maxCount() const = 0;
};
