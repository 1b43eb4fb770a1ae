#pragma once
#include "items/inventory/InventorySlot.hpp"

namespace Items {
enum class ChangeType : int { Add, Remove };
ENUM_NAMES(ChangeType, Add, Remove)
} // namespace Items

/// One change of a slot in an inventory.
struct ChangeArgs {
    std::shared_ptr<InventorySlot> slot; ///< never null, even if the slot has just left the inventory
    Ref<InventoryElement> element;
    Items::ChangeType type = Items::ChangeType::Add; ///< `Add` if the amount has grown, else `Remove`
    std::string place;                               ///< the `source` that was passed to the inventory with this change
    int oldAmount = 0;                               ///< 0 = the slot is new
    int newAmount = 0;                               ///< below 0 when more was taken than there was

    int delta() const { return newAmount - oldAmount; }
    bool IsSlotAdded() const { return oldAmount == 0; }
    bool IsSlotRemoved() const { return newAmount < 1; }
};
