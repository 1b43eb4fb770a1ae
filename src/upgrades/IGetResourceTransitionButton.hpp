#pragma once
#include "engine/object/Event.hpp"
#include "items/inventory/InventoryCollection.hpp"

/// A view of a price, in which a button may offer what the player lacks for videos or gems.
class IGetResourceTransitionButton {
public:
    virtual ~IGetResourceTransitionButton() = default;
    virtual bool ChangePosition() const = 0;
    virtual bool IsEnableGetResource() const = 0;
    virtual InventoryCollection Collection() const = 0; ///< the price
    virtual Event<>& OnUpdate() = 0;                    ///< the view was refreshed
    virtual Event<>& OnSMH() = 0;                       ///< the player asks where he gets it
};
