#pragma once
#include "engine/object/Routine.hpp"
#include "engine/platform/HttpCall.hpp"
#include "engine/time/Cancellation.hpp"
#include "sdk/backend/BackendRequest.hpp"

class LocalBackend;

/// Brings a request to the backend, once, and its answer back. No frame waits for it.
class BackendTransport : public Object {
public:
    /// What went wrong stands in the answer; only `Cancelled` is thrown.
    virtual RoutineOf<HttpAnswer> Send(std::shared_ptr<const BackendRequest> request, Cancellation cancellation) = 0;
};

/// Brings requests to the stand-in within this program, on another thread: no socket, no port.
class EmbeddedTransport final : public BackendTransport {
public:
    explicit EmbeddedTransport(std::shared_ptr<LocalBackend> backend) : _backend(std::move(backend)) {}
    RoutineOf<HttpAnswer> Send(std::shared_ptr<const BackendRequest> request, Cancellation cancellation) override;

private:
    const std::shared_ptr<LocalBackend> _backend;
};

/// Brings requests to a host, packed both ways.
class HttpTransport final : public BackendTransport {
public:
    static constexpr double timeout = 15; ///< real seconds of the game's clock

    /// `origin`: "https://host:443". `certificateFile`: whom to trust; empty = those whom the system trusts.
    HttpTransport(std::string origin, std::string certificateFile);
    RoutineOf<HttpAnswer> Send(std::shared_ptr<const BackendRequest> request, Cancellation cancellation) override;

    /// Moves all calls on, and tells how many still lack their answer. For tests, whose frames are short.
    static int PollAll();

private:
    HttpRequest Address(const BackendRequest& request) const;

    const std::string _origin, _certificateFile;
};
