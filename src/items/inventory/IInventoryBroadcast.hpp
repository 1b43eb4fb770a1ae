#pragma once
#include "engine/object/Event.hpp"
#include "items/inventory/ChangeArgs.hpp"

/// An inventory that tells of its changes.
class IInventoryBroadcast {
public:
    virtual ~IInventoryBroadcast() = default;

    Event<> OnChanged; ///< raised before `OnSlotChanged`
    Event<const ChangeArgs&> OnSlotChanged;
};
