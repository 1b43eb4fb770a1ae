#pragma once
#include "backend/account/IBackendAccountAuth.hpp"
#include "engine/object/Routine.hpp"
#include "sdk/backend/GameServices.hpp"

class BackendClient;

/// Signs the player in without a password: by the id of his device and, if he has one, by his platform account. Both
/// are linked to one user, so he finds his game on a second device.
class KVN_Auth_Android final : public Object, public IBackendAccountAuth, public IGameServiceAuth {
public:
    /// Starts the sign-in at once.
    explicit KVN_Auth_Android(BackendClient& client);
    std::string DebugName() const override { return "KVN_Auth_Android"; }

    /// Call this when the player has asked to sign in.
    void ManuallyAuthGoogleGameService();

    SharedSession SelectedSession() const override { return _selectedSession; }
    Event<> OnSessionSelected;
    /// True: the last sign-in has failed, and the player can try again.
    bool HasFailed() const { return _hasFailed; }

    bool IsAuthRunning() const override { return _googleAuthRunning; }
    Event<> OnRunningStateChanged;
    bool IsAuthCompleted() const override { return _googleAuthComplete; }
    Event<>& OnAuthCompleted() override { return OnGPGSAuthComplete; }
    const std::string& PlayerID() const { return _playerID; } ///< his id on the platform; empty until `IsAuthCompleted`

private:
    Routine Auth();
    GameServices::OnSignIn RunAfterSignIn();
    Routine RunProcess(SignInStatus status);
    void SetGoogleAuthRunning(bool isRunning);
    void CompleteGoogleAuth();

    // Returns no session if the device has no user yet and `createIfNone` is false
    RoutineOf<SharedSession> AuthDevice(bool createIfNone);
    RoutineOf<SharedSession> AuthGoogle();
    Routine RequestToken();

    Routine SetupAccount(SharedSession deviceSession, SharedSession googleSession);
    void Select(SharedSession session);
    Routine LinkGoogle();
    void TrackLinkEvent(const std::string& type, const std::string& linkID) const;

    Ref<BackendClient> _backendClient;
    SharedSession _selectedSession;
    std::string _playerID;
    bool _googleAuthComplete = false, _googleAuthRunning = false, _hasFailed = false;
    Event<> OnGPGSAuthComplete;
    std::string _googleToken; ///< the platform's last access code; never log it
};
