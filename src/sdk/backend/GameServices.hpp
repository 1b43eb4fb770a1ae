#pragma once
#include "engine/object/Describe.hpp"
#include <functional>

enum class SignInStatus : int { Success, Canceled };
ENUM_NAMES(SignInStatus, Success, Canceled)

/// The player's account on the platform, which is the same on all his devices. It answers on the game's own thread.
class GameServices : public Object {
public:
    static GameServices& Get();

    // Always call `onEnd`, or the game waits without a backend.
    using OnSignIn = std::function<void(SignInStatus)>;
    virtual void Authenticate(OnSignIn onEnd) = 0;         ///< signs in without showing anything
    virtual void ManuallyAuthenticate(OnSignIn onEnd) = 0; ///< signs in because the player asked for it
    virtual bool IsAuthenticated() const = 0;
    virtual std::string GetUserId() const = 0;
    /// Asks for a one-time code that tells the backend who the player is. The code may never come.
    virtual void RequestServerSideAccess(std::function<void(const std::string&)> onCode) = 0;
};
