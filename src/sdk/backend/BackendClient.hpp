#pragma once
#include "engine/object/Event.hpp"
#include "sdk/backend/BackendRecords.hpp"
#include "sdk/backend/BackendTransport.hpp"
#include "sdk/backend/HttpResponseMessageExtensions.hpp"
#include <limits>
#include <optional>

/// How a request is repeated after a lost connection, a time-out or a server error. Before each new try the client
/// waits for a random time. The longest possible wait doubles with each try.
struct RetryConfiguration {
    float baseDelay = 0.5f; ///< longest wait before the first new try, in real seconds
    int maxRetries = 4;
};

struct CallOptions {
    std::optional<RetryConfiguration> retry{}; ///< none = the default values of `RetryConfiguration`
    Cancellation cancellation{};
    /// UTC. No try begins after this moment; the call then throws `Cancelled`.
    double latestTry = std::numeric_limits<double>::infinity();
};

/// Sends the game's requests to its backend. Repeats them when the connection fails, and renews expired sessions.
/// Throws `BackendError` when a call fails for good, and `JsonError` when the answer makes no sense. docs/backend.md
/// describes each request.
class BackendClient final : public Object {
public:
    BackendClient(std::unique_ptr<BackendTransport> transport, std::string serverKey);
    std::string DebugName() const override { return "BackendClient"; }

    /// Raised when a session has run out for good: the user must sign in again.
    Event<> OnSessionRefused;

    // The first two sign in. `create`: if the device or account has no user yet, true = makes one, false = throws
    // `BackendError::NotFound`.
    RoutineOf<SharedSession> AuthenticateDeviceAsync(const std::string& deviceId, bool create);
    RoutineOf<SharedSession> AuthenticateGoogleAsync(const std::string& accessCode, bool create);
    Routine LinkDeviceAsync(SharedSession session, const std::string& deviceId);
    Routine LinkGoogleAsync(SharedSession session, const std::string& accessCode);
    Routine UpdateAccountAsync(SharedSession session, const std::string& username, const std::string& langTag);

    /// Writes all objects or none. Only the user of the session can read and write them.
    Routine WriteStorageObjectsAsync(SharedSession session, const std::vector<StorageObject>& objects,
                                     CallOptions options = {});
    /// Reads the objects; those that do not exist are left out.
    RoutineOf<StorageObjects> ReadStorageObjectsAsync(SharedSession session, const std::vector<StorageObjectId>& ids);
    RoutineOf<StorageObjects> ListStorageObjectsAsync(SharedSession session, const std::string& collection, int limit);
    Routine DeleteStorageObjectsAsync(SharedSession session, const std::vector<StorageObjectId>& ids,
                                      CallOptions options = {});

    // Any request. It carries the token of the session or, without a session, the server key.
    RoutineOf<HttpAnswer> Send(SharedSession session, BackendRequest request, CallOptions options = {});
    /// Sends a request whose answer does not matter.
    Routine Do(SharedSession session, BackendRequest request, CallOptions options = {});
    /// Sends a request and returns its answer, read by `T::Decode`.
    template <class T> RoutineOf<T> Get(SharedSession session, BackendRequest request, CallOptions options = {});

private:
    struct Call;
    RoutineOf<SharedSession> Authenticate(std::string kind, std::string id, bool create);
    RoutineOf<HttpAnswer> Run(std::shared_ptr<Call> call);
    RoutineOf<HttpAnswer> Attempt(std::shared_ptr<Call> call);
    Routine Refresh(SharedSession session, std::string oldToken);

    const std::unique_ptr<BackendTransport> _transport;
    const std::string _serverKey;
};

template <class T> RoutineOf<T> DecodeAnswer(RoutineOf<HttpAnswer> sending)
{
    HttpAnswer answer = co_await sending;
    const RoutineOf<T> decoding = HttpResponseMessageExtensions::DeserializeJsonAsync<T>(std::move(answer));
    co_return co_await decoding;
}

template <class T> RoutineOf<T> BackendClient::Get(SharedSession session, BackendRequest request, CallOptions options)
{
    return DecodeAnswer<T>(Send(std::move(session), std::move(request), std::move(options)));
}
