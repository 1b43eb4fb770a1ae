#pragma once
#include "engine/object/Routine.hpp"
#include "sdk/backend/GameServices.hpp"
#include <memory>

class LocalBackend;

/// Stands in for the platform's sign-in. Nobody is signed in until the player asks for it; from then on he is
/// "local-test-account", also at later starts.
class LocalGameServices final : public GameServices {
public:
    static LocalGameServices& Get();
    std::string DebugName() const override { return "LocalGameServices"; }

    /// Issues the codes for `RequestServerSideAccess`. None when the game talks to a real host: then the player stays
    /// signed out.
    std::shared_ptr<LocalBackend> backend;

    void Authenticate(OnSignIn onEnd) override;
    void ManuallyAuthenticate(OnSignIn onEnd) override;
    bool IsAuthenticated() const override;
    std::string GetUserId() const override;
    void RequestServerSideAccess(std::function<void(const std::string&)> onCode) override;

private:
    Routine FetchCode();

    std::function<void(const std::string&)> _onCode;
};
