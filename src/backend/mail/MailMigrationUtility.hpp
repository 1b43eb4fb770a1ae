#pragma once
#include "engine/data/Json.hpp"

/// Changes the built-in letters in a save that is being migrated.
class MailMigrationUtility {
public:
    /// Releases a letter to the mailbox, or holds it back.
    static void SetMailToFetch(Json& document, std::string_view mailID, bool state);
};
