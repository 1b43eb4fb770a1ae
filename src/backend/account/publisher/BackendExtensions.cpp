/*
 * Builds the requests for the publisher's own calls and passes them to `BackendClient`, which
 * sends them with the session and reads the answers. The application's key and the device's ids
 * come from `KorvaneServices`, the accepted versions from the remote settings. No function here is
 * a coroutine itself, so a missing argument throws at the call and not when the routine is
 * awaited.
 */
#include "backend/account/publisher/BackendExtensions.hpp"
#include "backend/account/publisher/KorvaneServices.hpp"
#include "kernel/utilities/StringUtilities.hpp"
#include "sdk/MoravixSdk.hpp"
#include "sdk/backend/JsonFields.hpp"

// With the key "abc", the path "/v1/mails/list" becomes "/api/abc/v1/mails/list". The path is used
// as given, so callers must encode variable parts themselves.
static BackendRequest MakeAppRequest(std::string method, const std::string& path, std::string body = "")
{
    return {std::move(method), "/api/" + KorvaneServices::Instance().GetRequiredAppKey() + path, std::move(body)};
}

static void RequireArgument(bool isGiven, const char* name)
{
    // The argument's name is the whole message of the exception.
    if (!isGiven) throw std::invalid_argument(name);
}

static void AddVersions(BackendRequest& request, std::string_view name, const std::vector<int>& versions)
{
    // Adds one entry per version: 1 and 2 give "version=1" and "version=2", not a joined list. An
    // empty list adds nothing.
    for (const int version : versions) request.AddQuery(name, std::to_string(version));
}

// ---- Accounts

static std::string WriteForceLinkData(const ForceLinkRequestData& data)
{
    // Members that were not filled in are written as null, not as empty text, and their keys stay
    // in the body.
    const auto textOrNull = [](const std::string& text) { return text.empty() ? Json() : Json(text); };
    // The number is passed on as its decimal digits, so this code never converts the 64-bit value
    // to another number type.
    const Json moment = data.timestampSeconds ? Json::Parse(std::to_string(*data.timestampSeconds)) : Json();
    return JsonObject({{"playerId", textOrNull(data.playerId)},
                       {"bundleId", textOrNull(data.bundleId)},
                       {"timestampSeconds", moment},
                       {"salt", textOrNull(data.salt)},
                       {"signature", textOrNull(data.signature)},
                       {"publicKeyUrl", textOrNull(data.publicKeyUrl)}})
        .Write();
}

RoutineOf<HttpAnswer> BackendAuthExtensions::ForceLinkAsync(BackendClient& client, SharedSession session,
                                                            const std::string& serviceName,
                                                            const std::string& serviceID,
                                                            const ForceLinkRequestData& data, CallOptions options)
{
    RequireArgument(!serviceName.empty(), "serviceName");
    RequireArgument(!serviceID.empty(), "serviceID");
    // This service needs the complete proof and "apple" only the bundle id. For others, such as
    // "device", name and id are enough, and the body then holds six nulls.
    if (serviceName == "game_center") {
        RequireArgument(!data.playerId.empty(), "playerId");
        RequireArgument(!data.bundleId.empty(), "bundleId");
        // Tests for presence and not for the value, so a timestamp of 0 counts as given.
        RequireArgument(data.timestampSeconds.has_value(), "timestampSeconds");
        RequireArgument(!data.salt.empty(), "salt");
        RequireArgument(!data.signature.empty(), "signature");
        RequireArgument(!data.publicKeyUrl.empty(), "publicKeyUrl");
    }
    if (serviceName == "apple") RequireArgument(!data.bundleId.empty(), "bundleId");

    BackendRequest request = MakeAppRequest("POST", "/v1/login/force_link", WriteForceLinkData(data));
    // The query says what is to be linked, while the body carries only the proof.
    request.AddQuery("serviceName", serviceName);
    request.AddQuery("serviceId", serviceID);
    return client.Send(session, request, options);
}

// ---- Letters

std::vector<int> GetConfiguredVersions(const std::string& field)
{
    const std::vector<int> versions =
        StringUtilities::ImportNumbersFromString(MoravixSdk::Get().GetConfigString(field));
    // An empty list would lead to a request without any version, so it is treated as an error that
    // names the setting.
    if (versions.empty()) throw std::invalid_argument(field);
    return versions;
}

RoutineOf<FetchLettersResult> BackendMailExtensions::FetchLettersAsync(BackendClient& client, SharedSession session,
                                                                       const std::vector<int>& versions,
                                                                       std::optional<bool> useDefaultLang,
                                                                       CallOptions options)
{
    BackendRequest request = MakeAppRequest("GET", "/v1/mails/list");
    AddVersions(request, "version", versions);
    // The versions are sent under both names, so versions 1 and 2 make four entries in the query.
    AddVersions(request, "versions", versions);
    // There are three cases: true and false are both sent, and without a value the parameter is
    // left out.
    if (useDefaultLang) request.AddQuery("force_locale", *useDefaultLang ? "true" : "false");
    return client.Get<FetchLettersResult>(session, request, options);
}

static BackendRequest MakeLetterRequest(const std::string& id, const std::string& action)
{
    RequireArgument(!id.empty() && id != "." && id != "..", "id"); // dots would lead elsewhere, encoded or not
    // Encoding keeps an id that contains a slash within one segment of the path. The id "7" with
    // "read" gives "/v1/mails/7/read".
    return MakeAppRequest("PUT", "/v1/mails/" + HttpCall::PercentEncode(id) + '/' + action);
}

Routine BackendMailExtensions::ReadLetterAsync(BackendClient& client, SharedSession session, const std::string& id,
                                               CallOptions options)
{
    return client.Do(session, MakeLetterRequest(id, "read"), options);
}

Routine BackendMailExtensions::ClaimLetterAsync(BackendClient& client, SharedSession session, const std::string& id,
                                                CallOptions options)
{
    return client.Do(session, MakeLetterRequest(id, "claimed"), options);
}

// ---- Offers

RoutineOf<FetchOffersResult> BackendOffersExtensions::FetchOffersAsync(BackendClient& client, SharedSession session,
                                                                       const std::vector<int>& versions,
                                                                       const std::string& abGroup, CallOptions options)
{
    BackendRequest request = MakeAppRequest("GET", "/v1/offers/generate");
    AddVersions(request, "version", versions);
    // Leaves out a parameter without a value instead of sending it blank, for instance when the
    // device has no `idfa`.
    const auto addIfGiven = [&request](std::string_view name, const std::string& value) {
        if (!value.empty()) request.AddQuery(name, value);
    };
    addIfGiven("deviceId", KorvaneServices::Instance().DeviceId());
    addIfGiven("idfa", KorvaneServices::Instance().Idfa());
    addIfGiven("abGroup", abGroup);
    return client.Get<FetchOffersResult>(session, request, options);
}

// ---- Objects

RoutineOf<ApiStorageDeclarationsList>
BackendStorageExtensions::ListUsersStorageDeclarationsAsync(BackendClient& client, SharedSession session, int limit,
                                                            const std::string& cursor, CallOptions options)
{
    // `Write` puts the cursor in quotes and escapes it, so special characters can't break the
    // body. Cursor "c1" and limit 10 give {"cursor": "c1","limit":10}. The limit is passed on
    // unchecked.
    const std::string body = "{\"cursor\": " + Json(cursor).Write() + ",\"limit\":" + std::to_string(limit) + '}';
    return client.Get<ApiStorageDeclarationsList>(session, MakeAppRequest("POST", "/v1/storage/keys", body), options);
}

Routine BackendStorageExtensions::DeleteAllStorageExceptAsync(BackendClient& client, SharedSession session,
                                                              const std::vector<StorageObjectId>& exceptions,
                                                              CallOptions options)
{
    std::vector<Json> kept;
    // Each entry names an object to keep by collection and key alone, since the version is always
    // null. Without exceptions, as by default, the list is empty and the request names nothing to
    // keep.
    for (const StorageObjectId& id : exceptions)
        kept.push_back(JsonObject({{"collection", id.collection}, {"key", id.key}, {"version", Json()}}));
    const std::string body = JsonObject({{"storages", JsonList(std::move(kept))}}).Write();
    return client.Do(session, MakeAppRequest("DELETE", "/v1/storage/except", body), options);
}
