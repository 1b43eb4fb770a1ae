#pragma once
#include "save/migration/MigrationAction.hpp"
#include <functional>

/// The player's bag in a save document that is being migrated. Items go by the names of their assets. Without a bag
/// nothing changes, and every answer is false.
class PlayerInventoryMigrationUtility {
public:
    enum class ItemNotFoundAction { Skip, CreateNew };
    struct AmountRule {
        std::function<bool(int)> compareAmount = nullptr; ///< which stored amounts may change; none = all
        ItemNotFoundAction itemNotFoundAction = ItemNotFoundAction::Skip;
        bool addCount = false; ///< to what is stored, and not in its place
    };

    static bool HasInventory(Json& jsonObj);
    /// `newType`: as saves know the class of the slot.
    static bool TrySetItemTypeName(Json& jsonObj, std::string_view itemUniqueKey, std::string_view newType);
    /// `level`: as the player sees it, from 1.
    static bool TrySetEquipmentLevel(Json& jsonObj, std::string_view itemUniqueKey, int level);
    /// `level`: as it is stored, from 0.
    static bool HasEquipmentLevelGreaterOrEqual(Json& jsonObj, std::string_view itemUniqueKey, int level);
    /// True when the document has changed.
    static bool TrySetItemAmount(Json& jsonObj, std::string_view itemUniqueKey, int amount,
                                 MigrationAction::Result& result, const AmountRule& rule);
    /// Adds an entry, also beside one that the item has already: the bag merges them when it loads.
    static void CreateAndAddInventoryItem(Json& jsonObj, std::string_view itemUniqueKey, int amount);
};
