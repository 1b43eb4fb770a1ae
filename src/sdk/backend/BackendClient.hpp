#pragma once
#include "engine/object/Event.hpp"
#include "sdk/backend/BackendRecords.hpp"
#include "sdk/backend/BackendTransport.hpp"
#include "sdk/backend/HttpResponseMessageExtensions.hpp"
#include <optional>

/// A lost connection, a time-out and a fault of the server are tried again, each time after a random wait of up to
/// twice the last limit.
struct RetryConfiguration {
    float baseDelay = 0.5f; ///< real seconds
    int maxRetries = 4;
};

struct CallOptions {
    std::optional<RetryConfiguration> retry{}; ///< none = the usual
    Cancellation cancellation{};
};

/// Turns what the game asks of its backend into requests, and sees them through: it tries again, and renews the session
/// when that runs out. A call that fails throws `BackendError`; one whose answer makes no sense, `JsonError`.
/// docs/backend.md has the form of each.
class BackendClient final : public Object {
public:
    BackendClient(std::unique_ptr<BackendTransport> transport, std::string serverKey);
    std::string DebugName() const override { return "BackendClient"; }

    /// Raised when a session cannot be renewed any more. All its calls fail then: its user must sign in anew.
    Event<> OnSessionRefused;

    // An identity that the backend does not know fails with `BackendError::NotFound`, unless a user may be created.
    RoutineOf<SharedSession> AuthenticateDeviceAsync(const std::string& deviceId, bool create);
    RoutineOf<SharedSession> AuthenticateGoogleAsync(const std::string& accessCode, bool create);
    Routine LinkDeviceAsync(SharedSession session, const std::string& deviceId);
    Routine LinkGoogleAsync(SharedSession session, const std::string& accessCode);
    Routine UpdateAccountAsync(SharedSession session, const std::string& username, const std::string& langTag);

    /// Writes all of them, or none. Only their user may read and write them.
    Routine WriteStorageObjectsAsync(SharedSession session, const std::vector<StorageObject>& objects,
                                     CallOptions options = {});
    /// Reads those of the objects that are there.
    RoutineOf<StorageObjects> ReadStorageObjectsAsync(SharedSession session, const std::vector<StorageObjectId>& ids);
    RoutineOf<StorageObjects> ListStorageObjectsAsync(SharedSession session, const std::string& collection, int limit);
    Routine DeleteStorageObjectsAsync(SharedSession session, const std::vector<StorageObjectId>& ids);

    // Any request, with the token of the session; without one, with the server key.
    RoutineOf<HttpAnswer> Send(SharedSession session, BackendRequest request, CallOptions options = {});
    /// Sends a request for its effect alone.
    Routine Do(SharedSession session, BackendRequest request, CallOptions options = {});
    /// Sends a request for its answer, as `T::Decode` reads it.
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
