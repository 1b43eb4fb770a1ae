#pragma once
#include "kernel/world/KeyReferenceObject.hpp"

class ISerializedInventoryItem;
class IUpgradePanelHolder;
class InventoryElement;
class UpgradeBenchEquipment;
class UpgradePanel;
class UpgradeRecipe;

/// Finds an item and its amount in a price, for a quest step that waits until the player carries that amount. Looks in
/// the price of the bench, then of the building, then of the recipe.
struct FollowedPrice {
    DESCRIBED(FollowedPrice);
    /// Whether the scene does not have the building of `_keyReferenceBuilding` yet, and no recipe stands in for it.
    bool IsPriceMissing() const { return _useBuildingKey && !_upgradeRecipe && !_keyReferenceBuilding.Reference(); }
    /// A panel whose price is not known yet, so that the step has to wait for it; none when all prices are known.
    UpgradePanel* FindUnboundPanel() const;
    /// The item and its amount; none when no price has the item. `wanted`: the item to look for; ignored with
    /// `_syncItem`.
    std::shared_ptr<ISerializedInventoryItem> FindEntry(InventoryElement* wanted) const;

    /// Asks for the item at place `_itemId` of the price. False: asks for the step's own `_item`, and takes only its
    /// amount from the price.
    bool _syncItem = true;
    int _itemId = 0; ///< counts from 0
    Ref<UpgradeRecipe> _upgradeRecipe;
    int _recipesCount = 1; ///< multiplies the amounts of the recipe
    /// Without `_syncItem`: reads the recipe at level `_recipeLvl + _recipeLvlOffset`, not at its first one.
    bool _useLevel = false;
    int _recipeLvl = 0, _recipeLvlOffset = 0;
    bool _useBuildingKey = false; ///< takes the building from `_keyReferenceBuilding`, not from `building`
    KeyReferenceObject<IUpgradePanelHolder> _keyReferenceBuilding;
    Ref<IUpgradePanelHolder> building;
    Ref<UpgradeBenchEquipment> _upgradeBenchEquipment;

private:
    std::vector<UpgradePanel*> FindPanels() const;
};
