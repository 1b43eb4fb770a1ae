#pragma once
#include "engine/object/Routine.hpp"
#include "engine/platform/HttpCall.hpp"
#include "engine/time/Cancellation.hpp"
#include "sdk/backend/BackendRequest.hpp"

class LocalBackend;

/// Sends a request to the backend and returns the answer, without a second try. The game goes on meanwhile.
class BackendTransport : public Object {
public:
    /// When the request fails, the answer says why. Only `Cancelled` is thrown.
    virtual RoutineOf<HttpAnswer> Send(std::shared_ptr<const BackendRequest> request, Cancellation cancellation) = 0;
};

/// Hands requests to the `LocalBackend` in this program, on another thread and without a network.
class EmbeddedTransport final : public BackendTransport {
public:
    explicit EmbeddedTransport(std::shared_ptr<LocalBackend> backend) : _backend(std::move(backend)) {}
    RoutineOf<HttpAnswer> Send(std::shared_ptr<const BackendRequest> request, Cancellation cancellation) override;

private:
    const std::shared_ptr<LocalBackend> _backend;
};

/// Sends requests to a real host. Requests and answers are compressed.
class HttpTransport final : public BackendTransport {
public:
    static constexpr double timeout = 15; ///< seconds by `Time::Real`, which stands still while no frames run

    /// `origin`: "https://host:443". `certificateFile`: the certificates to trust; empty = those of the system.
    HttpTransport(std::string origin, std::string certificateFile);
    RoutineOf<HttpAnswer> Send(std::shared_ptr<const BackendRequest> request, Cancellation cancellation) override;

    /// For tests: looks at once for answers to all running requests, and returns how many requests are still open.
    static int PollAll();

private:
    HttpRequest Address(const BackendRequest& request) const;

    const std::string _origin, _certificateFile;
};
