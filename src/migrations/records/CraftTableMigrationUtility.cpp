/*
 * Finds a recipe among the workshop's slots, sets whether it is unlocked and stores the table,
 * stopping at the first slot that it changes.
 */
#include "migrations/records/CraftTableMigrationUtility.hpp"
#include "save/migration/MigrationAction.hpp"
#include "save/migration/StoredRecord.hpp"

bool CraftTableMigrationUtility::SetRecipeUnlockState(Json& document, std::string_view recipeName, bool state)
{
    StoredRecord table = StoredRecord::External(document, "ui_craft_table");
    for (Json& element : table.GetItems("dataSlots")) {
        std::optional<Json> slot = MigrationAction::DeserializeToken(&element);
        if (!slot) continue;
        const Json* const key = MigrationAction::FindValue(&*slot, "key");
        const Json* const isUnlock = MigrationAction::FindValue(&*slot, "isUnlock");
        // A slot without "isUnlock" counts as locked, so locking it changes nothing and gives
        // false.
        if (!key || key->ToText() != recipeName || (isUnlock && isUnlock->AsBool()) == state) continue;

        // `slot` is a decoded copy; the table gets the change only when `element` is replaced
        // below.
        slot->Set("isUnlock", state);
        element = element.Is(Json::Kind::Text) ? Json(slot->Write()) : *slot; // the workshop loses a text among records
        table.Store();
        return true;
    }
    return false;
}
