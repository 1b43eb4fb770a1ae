#pragma once
#include "engine/object/Describe.hpp"
#include <functional>

enum class SignInStatus : int { Success, Canceled };
ENUM_NAMES(SignInStatus, Success, Canceled)

/// The player's account on the platform, which is the same on all his devices.
class GameServices : public Object {
public:
    static GameServices& Get();

    using OnSignIn = std::function<void(SignInStatus)>;
    virtual void Authenticate(OnSignIn onEnd) = 0;         ///< without a word to the player
    virtual void ManuallyAuthenticate(OnSignIn onEnd) = 0; ///< he has asked for it
    virtual bool IsAuthenticated() const = 0;
    virtual std::string GetUserId() const = 0;
    /// A new code with which the backend learns, once, who he is. It may never come.
    virtual void RequestServerSideAccess(std::function<void(const std::string&)> onCode) = 0;
};
