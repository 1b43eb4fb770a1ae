/*
 * Answers backend requests from a SQLite database on this device. Answer takes the lock, splits
 * the request into a Call and runs Route inside one transaction. Route finds the handler by method
 * and path, checks who is asking, and lets the handler build the answer as JSON. Failures travel
 * as exceptions up to Answer, which turns them into a status and an error text. The handlers rely
 * on the lock that Answer holds, since the database is opened on first use.
 */
#include "sdk/backend/local/LocalBackend.hpp"
#include "sdk/backend/local/LocalBackendCall.hpp"
#include <sstream>

LocalBackend::LocalBackend(Setup setup) : _setup(std::move(setup)) {}
// Stands here because the header only declares Sqlite: unique_ptr needs the whole type to delete
// the database.
LocalBackend::~LocalBackend() = default;

// Opens the database on first use, so the caller must hold `_mutex`. The table `objects` has to
// keep its rowid, because ListKeys pages by it.
Sqlite& LocalBackend::Database()
{
    // Tokens, codes and the ids of devices let one in, so only their digests are stored.
    static constexpr const char* tables[] = {
        "CREATE TABLE IF NOT EXISTS users (id TEXT PRIMARY KEY, name TEXT, language TEXT) WITHOUT ROWID",
        "CREATE TABLE IF NOT EXISTS identities (kind TEXT, digest TEXT, user TEXT,"
        " PRIMARY KEY (kind, digest)) WITHOUT ROWID",
        "CREATE TABLE IF NOT EXISTS codes (digest TEXT, player TEXT, ends REAL)",
        "CREATE TABLE IF NOT EXISTS sessions (id TEXT, user TEXT, token TEXT, ends REAL, refresh_token TEXT,"
        " refresh_ends REAL)",
        "CREATE TABLE IF NOT EXISTS objects (user TEXT, collection TEXT, key TEXT, value TEXT, created REAL,"
        " updated REAL, PRIMARY KEY (user, collection, key))",
        "CREATE TABLE IF NOT EXISTS arrivals (user TEXT PRIMARY KEY, moment REAL) WITHOUT ROWID",
        "CREATE TABLE IF NOT EXISTS letters (user TEXT, id TEXT, claimed_by TEXT, PRIMARY KEY (user, id)) WITHOUT "
        "ROWID",
        "CREATE TABLE IF NOT EXISTS offers (user TEXT, id TEXT, given REAL, PRIMARY KEY (user, id)) WITHOUT ROWID"};
    if (_database) return *_database;

    std::filesystem::create_directories(_setup.folder);
    auto database = std::make_unique<Sqlite>(_setup.folder / "backend.sqlite");
    database->Transact([&] {
        for (const char* table : tables) database->Run(table);
        return true;
    });
    // Stored only once the tables exist: if a step above throws, `_database` stays null and the
    // next call begins anew.
    return *(_database = std::move(database));
}

// Splits a target such as "/v1/mails/list?version=1&version=2" into the path and two entries of
// `query`. Only values are decoded, and a pair without "=" is dropped. An empty body counts as an
// empty object, so that its fields read as missing.
LocalBackend::Call::Call(const BackendRequest& request, double now)
    : request(request), now(now), body(request.body.empty() ? Json::Object() : Json::Parse(request.body))
{
    std::istringstream target(request.target);
    std::getline(target, path, '?');
    for (std::string pair; std::getline(target, pair, '&');)
        if (const std::size_t sign = pair.find('='); sign != pair.npos)
            query.emplace_back(pair.substr(0, sign), HttpCall::PercentDecode(pair.substr(sign + 1)));
}

std::vector<std::string> LocalBackend::Call::QueryAll(std::string_view name) const
{
    std::vector<std::string> values;
    for (const auto& [key, value] : query)
        if (key == name) values.push_back(value);
    return values;
}

// Takes the first value if the name is repeated. A value that is present but empty looks the same
// as a missing one.
std::string LocalBackend::Call::Query(std::string_view name) const
{
    const std::vector<std::string> values = QueryAll(name);
    return values.empty() ? "" : values.front();
}

HttpAnswer LocalBackend::Answer(const BackendRequest& request, double now)
{
    const auto refuse = [](int status, const std::exception& error) {
        return HttpAnswer{status, JsonObject({{"error", error.what()}}).Write(), error.what()};
    };
    const std::lock_guard lock(_mutex);
    try {
        // Built inside the try, so that a body that cannot be parsed also ends as an answer and
        // not as an exception to the caller.
        Call call(request, now);
        return Database().Transact([&] { return HttpAnswer{200, Route(call).Write(), ""}; });
    } catch (const BackendError& error) {
        return refuse(error.status, error);
    } catch (const JsonError& error) {
        return refuse(BackendError::BadRequest, error);
    } catch (const std::exception& error) {
        // Must come last: handlers are tried in order, and this one would also catch the two kinds
        // above.
        return refuse(BackendError::ServerFault, error);
    }
}

/// A star stands for one part of the path, which comes back as `name`.
static bool FitsRoute(std::string_view path, std::string_view route, std::string& name)
{
    const std::size_t star = route.find('*');
    if (star == route.npos) return path == route;
    const std::string_view end = route.substr(star + 1);
    // The check of the length makes the part at least one character long and keeps the beginning
    // and the end from overlapping.
    if (path.size() < route.size() || !path.starts_with(route.substr(0, star)) || !path.ends_with(end)) return false;
    const std::string_view part = path.substr(star, path.size() - star - end.size());
    name = HttpCall::PercentDecode(part);
    // Looks at the part before decoding, so an encoded slash may belong to a name while a plain
    // one means a longer path.
    return part.find('/') == part.npos;
}

Json LocalBackend::Route(Call& call)
{
    struct Entry {
        std::string_view method, route;
        Json (LocalBackend::*answer)(const Call&);
    };
    // The first entry that fits wins, so "refresh" must stand before the star, which would
    // otherwise take it for a kind of identity.
    static constexpr Entry entries[] = {{"POST", "/v2/sign-in/refresh", &LocalBackend::Refresh},
                                        {"POST", "/v2/sign-in/*", &LocalBackend::SignIn},
                                        {"POST", "/v2/links/*", &LocalBackend::Link},
                                        {"PUT", "/v2/account", &LocalBackend::UpdateAccount},
                                        {"PUT", "/v2/storage", &LocalBackend::WriteObjects},
                                        {"POST", "/v2/storage/read", &LocalBackend::ReadObjects},
                                        {"POST", "/v2/storage/list", &LocalBackend::ListObjects},
                                        {"POST", "/v2/storage/delete", &LocalBackend::DeleteObjects},
                                        // The publisher's own, below the key of the application
                                        {"POST", "/v1/login/force_link", &LocalBackend::ForceLink},
                                        {"GET", "/v1/mails/list", &LocalBackend::ListLetters},
                                        {"PUT", "/v1/mails/*/read", &LocalBackend::ReadLetter},
                                        {"PUT", "/v1/mails/*/claimed", &LocalBackend::ClaimLetter},
                                        {"GET", "/v1/offers/generate", &LocalBackend::ListOffers},
                                        {"POST", "/v1/storage/keys", &LocalBackend::ListKeys},
                                        {"DELETE", "/v1/storage/except", &LocalBackend::DeleteAllExcept}};
    for (const Entry& entry : entries) {
        const std::string prefix = entry.route.starts_with("/v1/") ? "/api/" + _setup.appKey : "";
        if (entry.method != call.request.method || !FitsRoute(call.path, prefix + std::string(entry.route), call.name))
            continue;
        // Someone who signs in or refreshes has no valid token yet, so the server key is asked for
        // instead. For the other routes Identify fills in `user` and `signIn`, which the handlers
        // need.
        if (entry.route.starts_with("/v2/sign-in/"))
            RequireServerKey(call);
        else
            Identify(call);
        return (this->*entry.answer)(call);
    }
    throw BackendError(BackendError::BadRequest, "There is no such call");
}
