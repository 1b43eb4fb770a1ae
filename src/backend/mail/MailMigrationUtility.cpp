/*
 * Sets the `fetch` flag of one built-in letter inside a save document, rewriting the stored list
 * of letters and adding an entry if there is none.
 */
#include "backend/mail/MailMigrationUtility.hpp"
#include "save/migration/StoredRecord.hpp"

void MailMigrationUtility::SetMailToFetch(Json& document, std::string_view mailID, bool state)
{
    // This key and the member names below must match `Local_Mail::Meta` and its records, which
    // read them later.
    StoredRecord meta = StoredRecord::External(document, "local_mail_meta");
    meta.UseDefault("{}");
    Json letters = Json::List();
    bool isListed = false;
    for (Json& letter : meta.GetItems("data")) {
        if (const Json* const id = letter.Find("id"); id && id->ToText() == mailID) {
            letter.Set("fetch", state);
            isListed = true;
        }
        letters.Items().push_back(std::move(letter));
    }
    if (!isListed) {
        Json& letter = letters.Items().emplace_back(Json::Object());
        letter.Set("id", mailID);
        letter.Set("fetch", state);
    }
    meta.Set("data", std::move(letters));
}
