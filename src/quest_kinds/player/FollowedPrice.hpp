#pragma once
#include "kernel/world/KeyReferenceObject.hpp"

class ISerializedInventoryItem;
class IUpgradePanelHolder;
class InventoryElement;
class UpgradeBenchEquipment;
class UpgradePanel;
class UpgradeRecipe;

/// Finds one item of a price and its amount, for a quest step that waits until the player carries that amount. The
/// price is that of a bench, a building or a recipe. If several are set, the first of these three that has a fitting
/// entry counts.
struct FollowedPrice {
    DESCRIBED(FollowedPrice);
    /// The panel whose price is needed here but not known yet, as in the first frames after a start of the game. None
    /// when nothing has to be waited for.
    UpgradePanel* FindUnboundPanel() const;
    /// `wanted`: the item to look for; not used with `_syncItem`. None when no price has a fitting entry.
    std::shared_ptr<ISerializedInventoryItem> FindEntry(InventoryElement* wanted) const;

    bool _syncItem = true; ///< true: takes the entry with the index `_itemId`; false: looks for `wanted`
    int _itemId = 0;
    Ref<UpgradeRecipe> _upgradeRecipe;
    int _recipesCount = 1;  ///< multiplies the amounts of the recipe
    bool _useLevel = false; ///< reads the recipe at `_recipeLvl`, not at its first level; ignored with `_syncItem`
    int _recipeLvl = 0, _recipeLvlOffset = 0;
    bool _useBuildingKey = false;
    KeyReferenceObject<IUpgradePanelHolder> _keyReferenceBuilding;
    Ref<IUpgradePanelHolder> building;
    Ref<UpgradeBenchEquipment> _upgradeBenchEquipment;

private:
    std::vector<UpgradePanel*> FindPanels() const;
};
