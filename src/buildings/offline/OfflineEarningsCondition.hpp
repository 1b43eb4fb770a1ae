#pragma once
#include "engine/object/Describe.hpp"

/// What must hold for a place to have worked while the player was away.
class OfflineEarningsCondition : public Object {
public:
    virtual bool IsDone() const = 0;
};
