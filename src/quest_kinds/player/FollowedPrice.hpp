#pragma once
#include "kernel/world/KeyReferenceObject.hpp"

class ISerializedInventoryItem;
class IUpgradePanelHolder;
class InventoryElement;
class UpgradeBenchEquipment;
class UpgradePanel;
class UpgradeRecipe;

/// The entry of a price that a step wants him to carry: that of a recipe, a building or a bench. Of several the last
/// one holds.
struct FollowedPrice {
    DESCRIBED(FollowedPrice);
    /// The panel of a building that does not know its price yet, as in the first frames after a start of the game.
    UpgradePanel* FindUnboundPanel() const;
    /// `wanted`: the item whose amount is asked for, unless the entry says the item, too. None when no price has it.
    std::shared_ptr<ISerializedInventoryItem> FindEntry(InventoryElement* wanted) const;

    bool _syncItem = true; ///< the entry at `_itemId`; otherwise that of the item
    int _itemId = 0;
    Ref<UpgradeRecipe> _upgradeRecipe;
    int _recipesCount = 1;  ///< so many times its amount
    bool _useLevel = false; ///< otherwise, and with `_syncItem`, its first level
    int _recipeLvl = 0, _recipeLvlOffset = 0;
    bool _useBuildingKey = false;
    KeyReferenceObject<IUpgradePanelHolder> _keyReferenceBuilding;
    Ref<IUpgradePanelHolder> building;
    Ref<UpgradeBenchEquipment> _upgradeBenchEquipment;

private:
    std::vector<UpgradePanel*> FindPanels() const;
};
