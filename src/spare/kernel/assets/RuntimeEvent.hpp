#pragma once
#include "engine/object/Asset.hpp"

/// An event that is an asset. Scenes can raise it and code can listen to it, without knowing each other.
class RuntimeEvent final : public Asset {
public:
    DESCRIBED(RuntimeEvent);
    Event<> OnEventRaised;
    void RaiseEvent() { OnEventRaised(); }
};
