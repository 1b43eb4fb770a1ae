#pragma once
#include "engine/data/Json.hpp"

/// The workshop in a save document that is being migrated.
class CraftTableMigrationUtility {
public:
    /// True when the document has changed.
    static bool SetRecipeUnlockState(Json& document, std::string_view recipeName, bool state);
};
