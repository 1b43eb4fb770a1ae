/*
 * Decides who a caller is, and keeps users, the identities that lead to them, and their sessions.
 * A sign-in proves an identity, finds or creates its user and opens a session, whose short-lived
 * token then identifies each later call. When that token ends, the refresh token of the same
 * session gives a new one. Secrets are handed out in plain form once and looked up by their digest
 * afterwards.
 */
#include "sdk/backend/Digest.hpp"
#include "sdk/backend/local/LocalBackendCall.hpp"

// Seconds
static constexpr double accessCodeLifetime = 10 * 60, tokenLifetime = 60 * 60, refreshLifetime = 30 * 24 * 60 * 60;

void LocalBackend::RequireServerKey(const Call& call) const
{
    // The time that it takes to compare digests tells nothing of the key.
    if (Digest::Sha256(call.request.authorization) != Digest::Sha256("Key " + _setup.serverKey))
        throw BackendError(BackendError::Unauthorized, "The server key is wrong");
}

// Needs a token that ends later than now; at the very second of its end it no longer counts.
// `signIn` is the id of the session, which stays the same when the token is renewed, so
// ClaimLetter can recognise the claimer.
void LocalBackend::Identify(Call& call)
{
    constexpr std::string_view scheme = "Bearer ";
    const std::string& header = call.request.authorization;
    const std::string token = header.starts_with(scheme) ? header.substr(scheme.size()) : "";
    const auto found =
        Database().Run("SELECT user, id FROM sessions WHERE token = ? AND ends > ?", {Digest::Sha256(token), call.now});
    if (found.empty()) throw BackendError(BackendError::Unauthorized, "The token is not valid");
    call.user = found[0][0];
    call.signIn = found[0][1];
}

// ---- Identities

std::string LocalBackend::IssueAccessCode(const std::string& playerId, double now)
{
    // Called from outside Answer, so it takes the lock itself. A handler must not call it: the
    // thread would already hold this mutex, which cannot be locked twice.
    const std::lock_guard lock(_mutex);
    const std::string code = Digest::MakeSecret();
    return Database().Transact([&] {
        // Clears out codes that have run out. The bound matches ProveIdentity, which accepts a
        // code only while `ends` is greater than now.
        Database().Run("DELETE FROM codes WHERE ends <= ?", {now});
        Database().Run("INSERT INTO codes VALUES (?, ?, ?)",
                       {Digest::Sha256(code), playerId, now + accessCodeLifetime});
        return code;
    });
}

/// Returns the digest of the device's id, or of the player whose code this is.
std::string LocalBackend::ProveIdentity(const Call& call)
{
    const std::string id = Digest::Sha256(call.Body().RequiredText("id"));
    if (call.name == "device") return id;
    if (call.name != "platform") throw BackendError(BackendError::BadRequest, "There is no such kind of identity");
    // Finding and deleting are one statement, which is what makes a code work only once.
    const std::string player =
        Database().Find("DELETE FROM codes WHERE digest = ? AND ends > ? RETURNING player", {id, call.now});
    if (player.empty()) throw BackendError(BackendError::Unauthorized, "The access code is not valid");
    // The code is used up even if the call is refused.
    Database().Run("COMMIT");
    // Opens a new transaction for the rest of the call, so its later changes still stand or fall
    // together. The commit also makes final whatever the call wrote before, so callers must prove
    // the identity before they change anything.
    Database().Run("BEGIN");
    return Digest::Sha256(player);
}

// Returns an empty string when the identity belongs to nobody.
static std::string FindOwner(Sqlite& database, const std::string& kind, const std::string& identity)
{
    return database.Find("SELECT user FROM identities WHERE kind = ? AND digest = ?", {kind, identity});
}

// An identity has one owner, since kind and digest are the primary key; a second call moves it to
// the new user. One user may own several identities.
static void SetOwner(Sqlite& database, const std::string& kind, const std::string& identity, const std::string& user)
{
    database.Run("INSERT OR REPLACE INTO identities VALUES (?, ?, ?)", {kind, identity, user});
}

Json LocalBackend::Link(const Call& call)
{
    const std::string identity = ProveIdentity(call);
    const std::string owner = FindOwner(Database(), call.name, identity);
    // Linking an identity that is already the user's own succeeds, so the call can be repeated.
    if (!owner.empty() && owner != call.user) throw BackendError(BackendError::Conflict, "It is another user's");
    SetOwner(Database(), call.name, identity, call.user);
    return Json::Object();
}

/// Who knows the id of a device could sign in with it, so he may also take it along.
Json LocalBackend::ForceLink(const Call& call)
{
    if (call.Query("serviceName") != "device" || call.Query("serviceId").empty())
        throw BackendError(BackendError::BadRequest, "Only a device can be linked by force");
    // Unlike Link, this does not ask for the present owner but replaces him. The digest is made as
    // in ProveIdentity, so the next sign-in with this device finds the new user.
    SetOwner(Database(), "device", Digest::Sha256(call.Query("serviceId")), call.user);
    return Json::Object();
}

Json LocalBackend::UpdateAccount(const Call& call)
{
    // Both columns are replaced: a missing `lang_tag` empties the language, and letters then fall
    // back to English.
    Database().Run("UPDATE users SET name = ?, language = ? WHERE id = ?",
                   {call.Body().RequiredText("username"), call.Body().Text("lang_tag"), call.user});
    return Json::Object();
}

// ---- Sessions

Json LocalBackend::SignIn(const Call& call)
{
    const std::string identity = ProveIdentity(call);
    std::string user = FindOwner(Database(), call.name, identity);
    if (user.empty()) {
        // Without `create` an unknown identity is refused, so a caller can find out whether a user
        // exists without making one.
        if (!call.Body().Flag("create")) throw BackendError(BackendError::NotFound, "There is no such user");
        user = Digest::MakeSecret();
        Database().Run("INSERT INTO users VALUES (?, ?, '')", {user, "settler-" + user.substr(0, 8)});
        SetOwner(Database(), call.name, identity, user);
    }

    const std::string signIn = Digest::MakeSecret(), refreshToken = Digest::MakeSecret();
    Database().Run("DELETE FROM sessions WHERE refresh_ends <= ?", {call.now});
    // The row begins with no token and an end of 0, which Identify cannot match; RenewToken fills
    // in both right after.
    Database().Run("INSERT INTO sessions VALUES (?, ?, NULL, 0, ?, ?)",
                   {signIn, user, Digest::Sha256(refreshToken), call.now + refreshLifetime});
    Json session = RenewToken(signIn, call.now);
    session.Set("refresh_token", refreshToken);
    return session;
}

/// The refresh token stays, so that a refresh whose answer was lost can be repeated.
Json LocalBackend::Refresh(const Call& call)
{
    // `refresh_ends` is not moved by a refresh, so 30 days after the sign-in the player has to
    // sign in again.
    const std::string signIn = Database().Find("SELECT id FROM sessions WHERE refresh_token = ? AND refresh_ends > ?",
                                               {Digest::Sha256(call.Body().Text("refresh_token")), call.now});
    if (signIn.empty()) throw BackendError(BackendError::Unauthorized, "The refresh token is not valid");
    return RenewToken(signIn, call.now);
}

// Overwrites the token of the session, so the previous one stops working at once, even if its 3600
// seconds are not over.
Json LocalBackend::RenewToken(const std::string& signIn, double now)
{
    const std::string token = Digest::MakeSecret();
    const std::string user = Database().Find("UPDATE sessions SET token = ?, ends = ? WHERE id = ? RETURNING user",
                                             {Digest::Sha256(token), now + tokenLifetime, signIn});
    return JsonObject({{"user_id", user},
                       {"username", Database().Find("SELECT name FROM users WHERE id = ?", {user})},
                       {"token", token},
                       {"expires_in", int(tokenLifetime)}});
}
