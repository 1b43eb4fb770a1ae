#pragma once
#include "save/migration/MigrationAction.hpp"
#include <functional>

/// The player's bag in a save document that is being migrated. Items are given by the names of their assets. If the
/// document has no bag, nothing changes and every call returns false.
class PlayerInventoryMigrationUtility {
public:
    enum class ItemNotFoundAction { Skip, CreateNew };
    struct AmountRule {
        /// Gets the stored amount, and says whether to change it; none = always.
        std::function<bool(int)> compareAmount = nullptr;
        ItemNotFoundAction itemNotFoundAction = ItemNotFoundAction::Skip;
        bool addCount = false; ///< adds to the stored amount instead of replacing it
    };

    static bool HasInventory(Json& jsonObj);
    /// `newType`: the class of the slot, by its name in saves.
    static bool TrySetItemTypeName(Json& jsonObj, std::string_view itemUniqueKey, std::string_view newType);
    /// `level`: as the player sees it, from 1.
    static bool TrySetEquipmentLevel(Json& jsonObj, std::string_view itemUniqueKey, int level);
    /// `level`: as it is stored, from 0.
    static bool HasEquipmentLevelGreaterOrEqual(Json& jsonObj, std::string_view itemUniqueKey, int level);
    /// True when the document has changed.
    static bool TrySetItemAmount(Json& jsonObj, std::string_view itemUniqueKey, int amount,
                                 MigrationAction::Result& result, const AmountRule& rule);
    /// Adds an entry, even if the item has one already: the bag merges both when it loads.
    static void CreateAndAddInventoryItem(Json& jsonObj, std::string_view itemUniqueKey, int amount);
};
