#pragma once
#include "engine/object/Event.hpp"
#include "sdk/backend/BackendRecords.hpp"

/// The sign-in to the backend.
class IBackendAccountAuth {
public:
    virtual ~IBackendAccountAuth() = default;
    bool SessionCreated() const { return SelectedSession() != nullptr; }
    /// Don't store the session, ask for it before each call: a later sign-in may bring another one, even of another
    /// user.
    virtual SharedSession SelectedSession() const = 0;
};

/// The sign-in to the player's account on the platform.
class IGameServiceAuth {
public:
    virtual ~IGameServiceAuth() = default;
    virtual bool IsAuthRunning() const = 0;
    virtual bool IsAuthCompleted() const = 0;
    virtual Event<>& OnAuthCompleted() = 0;
};
