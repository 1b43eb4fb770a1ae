#pragma once
#include "engine/object/Describe.hpp"

/// A condition that is checked when the player comes back. If it is not met, the place has made nothing while he was
/// away.
class OfflineEarningsCondition : public Object {
public:
    virtual bool IsDone() const = 0;
};
