#pragma once
#include "engine/object/Event.hpp"
#include "sdk/backend/BackendRecords.hpp"

/// The sign-in to the backend.
class IBackendAccountAuth {
public:
    virtual ~IBackendAccountAuth() = default;
    bool SessionCreated() const { return SelectedSession() != nullptr; }
    /// Ask for the session before each call and don't store it: a later sign-in may replace the session and the user.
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
