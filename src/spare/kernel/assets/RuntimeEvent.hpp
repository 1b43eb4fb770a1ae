#pragma once
#include "engine/object/Asset.hpp"

/// An event that scenes raise and code hears without knowing each other.
class RuntimeEvent final : public Asset {
public:
    DESCRIBED(RuntimeEvent);
    Event<> OnEventRaised;
    void RaiseEvent() { OnEventRaised(); }
};
