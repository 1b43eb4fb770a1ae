/*
 * Stores the objects that each user keeps under a collection and a key. Every statement is bound
 * to the user whom Identify found, so a call reaches only his own rows. Reads and deletions pass
 * over ids that name another user instead of failing. ListKeys gives names and dates page by page,
 * while the other reads return the values.
 */
#include "sdk/backend/local/LocalBackendCall.hpp"
#include <set>

/// Reads the name of a collection or of a key.
static std::string ReadObjectName(const JsonFields& object, std::string_view field)
{
    constexpr std::size_t longest = 255; // bytes
    std::string name = object.RequiredText(field);
    if (name.size() > longest) throw BackendError(BackendError::BadRequest, "A name is too long");
    return name;
}

// A missing `user_id` means the caller himself.
static bool NamesAnotherUser(const JsonFields& fields, const std::string& user)
{
    const std::string named = fields.Text("user_id");
    return !named.empty() && named != user;
}

// A missing limit gives 100, 0 becomes 1 and 50000 becomes 10000. It is a double because
// statements take only texts and doubles.
static double ReadListLimit(const JsonFields& body) { return std::clamp(body.Int("limit").value_or(100), 1, 10000); }

/// Each row holds a collection, a key and a value.
static Json WriteObjectList(const std::vector<Sqlite::Row>& rows)
{
    std::vector<Json> objects;
    for (const Sqlite::Row& row : rows)
        objects.push_back(JsonObject({{"collection", row[0]}, {"key", row[1]}, {"value", row[2]}}));
    return JsonObject({{"objects", JsonList(std::move(objects))}});
}

Json LocalBackend::WriteObjects(const Call& call)
{
    for (const Json& json : call.Body().List("objects")) {
        const JsonFields object(json);
        // A first write sets both dates to now. A later one changes only the value and `updated`,
        // so the row keeps its creation date and its rowid, on which the cursor of ListKeys
        // depends. If a request names an object twice, the last value stays.
        Database().Run("INSERT INTO objects VALUES (?1, ?2, ?3, ?4, ?5, ?5)"
                       " ON CONFLICT DO UPDATE SET value = ?4, updated = ?5",
                       {call.user, ReadObjectName(object, "collection"), ReadObjectName(object, "key"),
                        object.Any("value").AsText(), call.now});
    }
    return Json::Object();
}

Json LocalBackend::ReadObjects(const Call& call)
{
    // The answer follows the order of the ids. An object that does not exist is left out, so it
    // may hold fewer objects than were asked for.
    std::vector<Sqlite::Row> found;
    for (const Json& json : call.Body().List("ids")) {
        const JsonFields id(json);
        if (NamesAnotherUser(id, call.user)) continue;
        auto rows =
            Database().Run("SELECT collection, key, value FROM objects WHERE user = ? AND collection = ? AND key = ?",
                           {call.user, id.Text("collection"), id.Text("key")});
        std::ranges::move(rows, std::back_inserter(found));
    }
    return WriteObjectList(found);
}

Json LocalBackend::ListObjects(const Call& call)
{
    if (NamesAnotherUser(call.Body(), call.user)) return WriteObjectList({});
    return WriteObjectList(Database().Run(
        "SELECT collection, key, value FROM objects WHERE user = ? AND collection = ? ORDER BY key LIMIT ?",
        {call.user, call.Body().Text("collection"), ReadListLimit(call.Body())}));
}

/// The cursor is the row at which the next page begins.
Json LocalBackend::ListKeys(const Call& call)
{
    const double limit = ReadListLimit(call.Body());
    // Asks for one row more than the page holds, to learn whether another page follows. With a
    // limit of 2 and the rowids 4, 7, 9 and 12 it gets 4, 7 and 9; 9 becomes the cursor and is
    // dropped, and the next call begins there. The cast turns a missing cursor into 0, which lies
    // before the first row.
    auto rows = Database().Run("SELECT collection, key, created, updated, rowid FROM objects"
                               " WHERE user = ? AND rowid >= CAST(? AS INTEGER) ORDER BY rowid LIMIT ?",
                               {call.user, call.Body().Text("cursor"), limit + 1});
    // Stays empty on the last page, which tells the caller to stop.
    std::string cursor;
    if (double(rows.size()) > limit) {
        cursor = rows.back()[4];
        rows.pop_back();
    }
    std::vector<Json> objects;
    // Run returns columns as text, so the moments are parsed into numbers before they become
    // dates.
    for (const Sqlite::Row& row : rows)
        objects.push_back(JsonObject({{"collection", row[0]},
                                      {"key", row[1]},
                                      {"create_time", JsonDate(Json::Parse(row[2]).AsDouble())},
                                      {"update_time", JsonDate(Json::Parse(row[3]).AsDouble())}}));
    return JsonObject({{"objects", JsonList(std::move(objects))}, {"cursor", cursor}});
}

static void DeleteObject(Sqlite& database, const std::string& user, const std::string& collection,
                         const std::string& key)
{
    database.Run("DELETE FROM objects WHERE user = ? AND collection = ? AND key = ?", {user, collection, key});
}

Json LocalBackend::DeleteObjects(const Call& call)
{
    for (const Json& json : call.Body().List("ids"))
        if (const JsonFields id(json); !NamesAnotherUser(id, call.user))
            DeleteObject(Database(), call.user, id.Text("collection"), id.Text("key"));
    return Json::Object();
}

Json LocalBackend::DeleteAllExcept(const Call& call)
{
    // The pairs have the same order as the columns selected below, so whole rows can be compared.
    // An empty list keeps nothing, and all the user's objects go.
    std::set<Sqlite::Row> kept;
    for (const Json& json : call.Body().Any("storages").Items())
        kept.insert({JsonFields(json).Text("collection"), JsonFields(json).Text("key")});
    // Run has read all rows before the loop starts, so deleting in it does not disturb the query.
    for (const Sqlite::Row& row : Database().Run("SELECT collection, key FROM objects WHERE user = ?", {call.user}))
        if (!kept.contains(row)) DeleteObject(Database(), call.user, row[0], row[1]);
    return Json::Object();
}
