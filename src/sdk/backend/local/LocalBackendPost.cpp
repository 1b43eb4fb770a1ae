/*
 * Hands out the letters and offers written in the post file, and keeps in the database what each
 * user has done with them. A listing copies each entry whose version was asked for and adds the
 * user's own state to the copy. Letters go from unread to read to claimed; offers run for a number
 * of hours from the moment when they are first given.
 */
#include "engine/platform/Files.hpp"
#include "sdk/backend/local/LocalBackendCall.hpp"
#include <cmath>

// The file is read once and kept, so later edits to it show only in a new LocalBackend. If reading
// throws, `_post` stays null and the next call tries again.
const std::vector<Json>& LocalBackend::Post(std::string_view kind)
{
    if (_post.Is(Json::Kind::Null)) _post = Json::Parse(Files::Read(_setup.postFile));
    return JsonFields(_post).List(kind);
}

// The version must match one of those asked for exactly, so a request that names no version gets
// nothing. An authored number 2 matches "2", as Text returns its digits.
static bool IsOfVersion(const Json& authored, const std::vector<std::string>& versions)
{
    return std::ranges::count(versions, JsonFields(authored).Text("version")) > 0;
}

// ---- Letters

/// `texts` has a member for each language.
static std::string TranslateLetter(const Json& texts, const std::string& language)
{
    // A language without a text falls back to English, as does a user who has not set one.
    const std::string text = JsonFields(texts).Text(language);
    return text.empty() ? JsonFields(texts).Text("EN") : text;
}

Json LocalBackend::ListLetters(const Call& call)
{
    const std::string language = call.Query("force_locale") == "true"
                                     ? "EN"
                                     : Database().Find("SELECT language FROM users WHERE id = ?", {call.user});
    // Only the first listing sets the moment. Letters without a date of their own use it, so their
    // date stays the same at each listing.
    Database().Run("INSERT OR IGNORE INTO arrivals VALUES (?, ?)", {call.user, call.now});
    const std::string arrival = Database().Find("SELECT moment FROM arrivals WHERE user = ?", {call.user});
    std::vector<Json> letters;
    for (const Json& authored : Post("letters")) {
        if (!IsOfVersion(authored, call.QueryAll("version"))) continue;
        const JsonFields fields(authored);
        // No row means unread, a row with an empty `claimed_by` means read, and any other row
        // means claimed.
        const auto state =
            Database().Run("SELECT claimed_by FROM letters WHERE user = ? AND id = ?", {call.user, fields.Text("id")});
        // A copy, so the changes below do not reach the post that all users share.
        Json& letter = letters.emplace_back(authored);
        if (fields.Text("created_at").empty()) letter.Set("created_at", JsonDate(Json::Parse(arrival).AsDouble()));
        for (const char* text : {"title", "description"}) letter.Set(text, TranslateLetter(fields.Any(text), language));
        letter.Set("read", !state.empty());
        letter.Set("claimed", !state.empty() && !state[0][0].empty());
    }
    return JsonList(std::move(letters));
}

void LocalBackend::RequireLetter(const Call& call)
{
    const auto isIt = [&](const Json& letter) { return JsonFields(letter).Text("id") == call.name; };
    if (std::ranges::none_of(Post("letters"), isIt))
        throw BackendError(BackendError::NotFound, "There is no such letter");
}

/// A letter is read once it has a row.
Json LocalBackend::ReadLetter(const Call& call)
{
    RequireLetter(call);
    // Ignoring an existing row matters: replacing it would wipe out the claim of a letter that is
    // read again.
    Database().Run("INSERT OR IGNORE INTO letters VALUES (?, ?, '')", {call.user, call.name});
    return Json::Object();
}

/// The sign-in that has claimed it may ask again: the first answer may have been lost.
Json LocalBackend::ClaimLetter(const Call& call)
{
    RequireLetter(call);
    // Empty both for an unread letter and for one that is read but not claimed.
    const std::string claimer =
        Database().Find("SELECT claimed_by FROM letters WHERE user = ? AND id = ?", {call.user, call.name});
    if (!claimer.empty() && claimer != call.signIn) throw BackendError(BackendError::Conflict, "It has been claimed");
    // Creates the row if needed, so claiming an unread letter also marks it as read.
    Database().Run("INSERT OR REPLACE INTO letters VALUES (?, ?, ?)", {call.user, call.name, call.signIn});
    return Json::Object();
}

// ---- Offers

Json LocalBackend::ListOffers(const Call& call)
{
    // The trimming lets a value stored as "12", with its quotes, count the same as a bare 12. The
    // result is empty when the user has no such object.
    const std::string quest = Database().Find("SELECT CAST(trim(value, '\"') AS INTEGER) FROM objects WHERE user = ?"
                                              " AND collection = '{external}meta' AND key = 'Global_event_level_id'",
                                              {call.user});
    std::vector<Json> offers;
    for (const Json& authored : Post("offers")) {
        if (!IsOfVersion(authored, call.QueryAll("version"))) continue;
        const JsonFields fields(authored);
        const std::string id = fields.Text("id");
        // The first listing after the quest is reached fixes the start. The row stays for good, so
        // an offer that has run out is not given again.
        if (!quest.empty() && std::stoll(quest) >= fields.Int("fromQuest").value_or(0))
            Database().Run("INSERT OR IGNORE INTO offers VALUES (?, ?, ?)", {call.user, id, std::floor(call.now)});
        const std::string given =
            Database().Find("SELECT CAST(given AS INTEGER) FROM offers WHERE user = ? AND id = ?", {call.user, id});
        if (given.empty()) continue;
        // An offer of 1.5 hours given at 1000 ends at 1000 + 5400 = 6400, and at 6400 it is no
        // longer listed.
        const long long end = std::stoll(given) + std::llround(fields.Number("hours").value_or(0) * 3600);
        if (double(end) <= call.now) continue;

        Json& offer = offers.emplace_back(authored);
        offer.Remove("fromQuest");
        offer.Remove("hours");
        // The start is a whole number and does not change, so the id is the same at each listing.
        offer.Set("uniqueId", id + '-' + given);
        offer.Set("start", Json::Parse(given));
        offer.Set("expireAt", Json::Parse(std::to_string(end)));
    }
    return JsonList(std::move(offers));
}
