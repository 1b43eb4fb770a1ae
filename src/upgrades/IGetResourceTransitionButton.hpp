#pragma once
#include "engine/object/Event.hpp"
#include "items/inventory/InventoryCollection.hpp"

/// Something that shows a price. A button in it may offer the missing items for videos or gems.
class IGetResourceTransitionButton {
public:
    virtual ~IGetResourceTransitionButton() = default;
    virtual bool ChangePosition() const = 0;
    virtual bool IsEnableGetResource() const = 0;
    virtual InventoryCollection Collection() const = 0; ///< the price
    virtual Event<>& OnUpdate() = 0;                    ///< raised whenever the shown price is refreshed
    virtual Event<>& OnSMH() = 0;                       ///< raised when the player asks where to find what he lacks
};
