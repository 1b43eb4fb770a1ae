/*
 * Builds each backend call as a `BackendRequest` and sees it through to an answer or an exception.
 * Calls reach `Send` by way of `Do`, which drops the answer, or `Get`, which decodes it. Below
 * them `Run` renews the session where needed and turns a failed answer into a `BackendError`,
 * while `Attempt` sends the request and repeats it if the failure may pass. `Refresh` writes new
 * tokens into the session object that the calls share, so its token must be read anew after a
 * wait.
 */
#include "sdk/backend/BackendClient.hpp"
#include "engine/math/Random.hpp"
#include "engine/object/Live.hpp"
#include "engine/object/RaisedFlag.hpp"
#include "engine/time/Time.hpp"
#include "sdk/backend/JsonFields.hpp"
#include "sdk/backend/KVNInject.hpp"

Ref<IBackendServices>& KVNInject::Services() { return Live<IBackendServices>(); }

BackendClient::BackendClient(std::unique_ptr<BackendTransport> transport, std::string serverKey)
    : _transport(std::move(transport)), _serverKey(std::move(serverKey))
{}

// ---- Accounts

RoutineOf<SharedSession> BackendClient::AuthenticateDeviceAsync(const std::string& deviceId, bool create)
{
    return Authenticate("device", deviceId, create);
}

RoutineOf<SharedSession> BackendClient::AuthenticateGoogleAsync(const std::string& accessCode, bool create)
{
    return Authenticate("platform", accessCode, create);
}

// The texts come by value because a coroutine keeps its own copy of such parameters; a reference
// could be gone after a wait.
RoutineOf<SharedSession> BackendClient::Authenticate(std::string kind, std::string id, bool create)
{
    const std::string body = JsonObject({{"id", id}, {"create", create}}).Write();
    // Nobody is signed in yet: the null session makes `Attempt` send the server key.
    const auto signingIn = Get<BackendSession>(nullptr, {"POST", "/v2/sign-in/" + kind, body});
    const auto session = std::make_shared<BackendSession>(co_await signingIn);
    // `Decode` leaves this at 0, but `Run` reckons from it when the token ends.
    session->receivedAt = Time::Real();
    co_return session;
}

Routine BackendClient::LinkDeviceAsync(SharedSession session, const std::string& deviceId)
{
    return Do(session, {"POST", "/v2/links/device", JsonObject({{"id", deviceId}}).Write()});
}

Routine BackendClient::LinkGoogleAsync(SharedSession session, const std::string& accessCode)
{
    return Do(session, {"POST", "/v2/links/platform", JsonObject({{"id", accessCode}}).Write()});
}

Routine BackendClient::UpdateAccountAsync(SharedSession session, const std::string& username,
                                          const std::string& langTag)
{
    return Do(session, {"PUT", "/v2/account", JsonObject({{"username", username}, {"lang_tag", langTag}}).Write()});
}

// ---- Objects

Routine BackendClient::WriteStorageObjectsAsync(SharedSession session, const std::vector<StorageObject>& objects,
                                                CallOptions options)
{
    constexpr int ownerOnly = 1;
    Json body = Json::Object();
    std::vector<Json>& list = body.Set("objects", Json::List()).Items();
    for (const StorageObject& object : objects)
        list.push_back(JsonObject({{"collection", object.collection},
                                   {"key", object.key},
                                   {"value", object.value},
                                   {"read", ownerOnly},
                                   {"write", ownerOnly}}));

    BackendRequest request{"PUT", "/v2/storage", body.Write()};
    const Ref<IBackendServices> services = KVNInject::Services();
    // Without services the values are empty or 0, but the names are still sent.
    request.AddQuery("idfa", services ? services->Idfa() : "");
    request.AddQuery("device_id", services ? services->DeviceId() : "");
    request.AddQuery("app_key", services ? services->AppKey() : "");
    request.AddQuery("build_version", services ? services->AppVersion() : "");
    request.AddQuery("level", std::to_string(services ? services->GetLevel() : 0));
    request.AddQuery("ptime", std::to_string(services ? services->GetPlayingTime() : 0));
    return Do(session, std::move(request), std::move(options));
}

static std::string WriteObjectIds(const std::vector<StorageObjectId>& ids)
{
    Json body = Json::Object();
    std::vector<Json>& list = body.Set("ids", Json::List()).Items();
    for (const StorageObjectId& id : ids) {
        list.push_back(JsonObject({{"collection", id.collection}, {"key", id.key}}));
        if (!id.userId.empty()) list.back().Set("user_id", id.userId);
    }
    return body.Write();
}

RoutineOf<StorageObjects> BackendClient::ReadStorageObjectsAsync(SharedSession session,
                                                                 const std::vector<StorageObjectId>& ids)
{
    return Get<StorageObjects>(session, {"POST", "/v2/storage/read", WriteObjectIds(ids)});
}

RoutineOf<StorageObjects> BackendClient::ListStorageObjectsAsync(SharedSession session, const std::string& collection,
                                                                 int limit)
{
    const std::string body = JsonObject({{"collection", collection}, {"limit", limit}}).Write();
    return Get<StorageObjects>(session, {"POST", "/v2/storage/list", body});
}

Routine BackendClient::DeleteStorageObjectsAsync(SharedSession session, const std::vector<StorageObjectId>& ids,
                                                 CallOptions options)
{
    return Do(session, {"POST", "/v2/storage/delete", WriteObjectIds(ids)}, std::move(options));
}

// ---- Seeing a request through

struct BackendClient::Call {
    SharedSession session;
    BackendRequest request;
    CallOptions options;
};

RoutineOf<HttpAnswer> BackendClient::Send(SharedSession session, BackendRequest request, CallOptions options)
{
    // `Run` and `Attempt` share one `Call`, so the request and its options last over all tries.
    return Run(std::make_shared<Call>(Call{std::move(session), std::move(request), std::move(options)}));
}

static Routine DropAnswer(RoutineOf<HttpAnswer> sending) { co_await sending; }

Routine BackendClient::Do(SharedSession session, BackendRequest request, CallOptions options)
{
    return DropAnswer(Send(std::move(session), std::move(request), std::move(options)));
}

RoutineOf<HttpAnswer> BackendClient::Run(std::shared_ptr<Call> call)
{
    constexpr double refreshMargin = 5 * 60; // seconds
    const SharedSession session = call->session;
    const bool canRefresh = session && !session->RefreshToken.empty();
    // A token received at 1000 for 3600 seconds is renewed by calls after 4300, when fewer than
    // 300 seconds are left.
    if (canRefresh && session->receivedAt + session->lifetime - Time::Real() < refreshMargin)
        co_await Refresh(session, session->AuthToken);

    // Another call may renew the session during the attempt. `Refresh` then sees that this copy
    // differs from the current token, and asks for nothing.
    const std::string token = session ? session->AuthToken : "";
    HttpAnswer answer = co_await Attempt(call);
    // The backend can refuse a token before its time is up. That leads to one refresh and one more
    // attempt, not to a loop.
    if (canRefresh && answer.status == BackendError::Unauthorized) {
        co_await Refresh(session, token);
        answer = co_await Attempt(call);
    }
    if (answer.error.empty()) co_return answer;

    // The query stays out of the message, since it can hold the device id.
    const std::string path = call->request.target.substr(0, call->request.target.find('?'));
    throw BackendError(answer.isConnectionLost ? 0 : answer.status,
                       "The backend call " + call->request.method + ' ' + path + " has failed: " + answer.error);
}

/// Returns the first answer that another try would not change, or the last one.
RoutineOf<HttpAnswer> BackendClient::Attempt(std::shared_ptr<Call> call)
{
    const RetryConfiguration retry = call->options.retry.value_or(RetryConfiguration());
    float longestWait = retry.baseDelay;
    for (int retries = 0;; ++retries, longestWait *= 2) {
        // This comes after each wait, too, so a retry that would be late throws instead of being
        // sent.
        if (Time::Utc() > call->options.latestTry) throw Cancelled();
        // Each try gets a request of its own, with a header made from the token that the session
        // holds now: it may have changed during the wait.
        const auto request = std::make_shared<BackendRequest>(call->request);
        request->authorization = call->session ? "Bearer " + call->session->AuthToken : "Key " + _serverKey;
        const auto sending = _transport->Send(request, call->options.cancellation);
        HttpAnswer answer = co_await sending;
        // 503 / 100 is 5, so it may pass; 404 / 100 is 4 and is returned at once. A lost answer
        // does not prove that the request was not carried out, so the backend can get it twice.
        const bool mayPass = answer.isConnectionLost || answer.status / 100 == 5;
        if (!mayPass || retries >= retry.maxRetries) co_return answer;
        // With the default values the limits are 0.5, 1, 2 and 4 seconds, and the fifth answer is
        // final. Chance keeps clients that failed together from coming back together.
        const float wait = Random::Range(0.0f, longestWait);
        co_await RealSeconds{wait};
    }
}

/// Calls that find the same token too old share one refresh.
Routine BackendClient::Refresh(SharedSession session, std::string oldToken)
{
    while (session->isRefreshing) co_await NextFrame{};
    // If the refresh of another call has failed, the token is still the old one and this call
    // tries for itself. Await nothing between this check and the raising of the flag, or two calls
    // could refresh at once.
    if (session->AuthToken != oldToken) co_return;

    // The loop above waits for this flag, so it must fall even when the refresh throws.
    const RaisedFlag refreshing(session->isRefreshing);
    const std::string body = JsonObject({{"refresh_token", session->RefreshToken}}).Write();
    // With the session instead of null, `Run` could call `Refresh` again, which would wait forever
    // for the flag raised here.
    const auto asking = Get<BackendSession>(nullptr, {"POST", "/v2/sign-in/refresh", body});
    BackendSession renewed;
    try {
        renewed = co_await asking;
    } catch (const BackendError& error) {
        constexpr int tooManyRequests = 429;
        // A 4xx answer means that the refresh token itself is refused. After 429, a server error
        // or a lost connection (status 0) the session stays as it is, and a later call can try
        // again.
        if (error.status / 100 == 4 && error.status != tooManyRequests) OnSessionRefused.RaiseGuarded();
        throw;
    }
    session->AuthToken = renewed.AuthToken;
    // An answer without a new refresh token keeps the old one; an empty one would end all further
    // refreshes.
    if (!renewed.RefreshToken.empty()) session->RefreshToken = renewed.RefreshToken;
    session->lifetime = renewed.lifetime;
    session->receivedAt = Time::Real();
}
