#pragma once
#include "backend/account/IBackendAccountAuth.hpp"
#include "engine/object/Routine.hpp"

class BackendClient;
class KVN_Account;
class KVN_Auth_Android;
class KVN_Storage;

/// The game's connection to the backend. It is created before the first scene, signs in by itself, and raises
/// `OnClientInitComplete` when calls can be made. The game never waits for it. Found through `DiNodeExternal`.
class KVN_Client final : public Object {
public:
    static void EngineInit();
    KVN_Client();
    ~KVN_Client() override;
    std::string DebugName() const override { return "KVN_Client"; }

    enum class HostType : int { local, kv_dev, kv_prod };
    HostType hostType = HostType::kv_prod;

    bool ClientInitComplete() const { return _isComplete; }
    Event<> OnClientInitComplete; ///< raised only once, so ask `ClientInitComplete` first
    /// True when the backend is switched off, or when signing in has failed. After a failure the player can still sign
    /// in by hand.
    bool IsUnavailable() const;
    /// Waits for `ClientInitComplete`. Throws if the backend `IsUnavailable`.
    Routine WaitUntilReady();

    // Call these only when `ClientInitComplete` is true. Don't store what they return, ask again before each use.
    BackendClient& Client() const { return *_backendClient; }
    SharedSession Session() const;
    std::string UserId() const; ///< empty while nobody is signed in
    /// Raised when another user has signed in. Data that was fetched earlier belongs to the previous user.
    Event<> OnUserChanged;

private:
    struct Host;
    Routine Init();
    bool CreateClient();
    Host ConfigureHostType() const;
    void OnSessionSelected();

    std::unique_ptr<BackendClient> _backendClient;
    std::unique_ptr<KVN_Auth_Android> _accountAuth;
    std::unique_ptr<KVN_Account> _account;
    Ref<KVN_Storage> _storage;
    std::string _announcedUser;
    bool _isStarting = false, _isComplete = false;
};
