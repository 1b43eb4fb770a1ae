#pragma once
#include "backend/account/IBackendAccountAuth.hpp"
#include "engine/object/Routine.hpp"

class BackendClient;
class KVN_Account;
class KVN_Auth_Android;
class KVN_Storage;

/// The way to the backend. It is made before the first scene, signs in by itself, and tells when calls may be made; the
/// locator knows it. The game never waits for it.
class KVN_Client final : public Object {
public:
    static void EngineInit();
    KVN_Client();
    ~KVN_Client() override;
    std::string DebugName() const override { return "KVN_Client"; }

    enum class HostType : int { local, kv_dev, kv_prod };
    HostType hostType = HostType::kv_prod;

    bool ClientInitComplete() const { return _isComplete; }
    Event<> OnClientInitComplete; ///< once; who comes later asks first
    /// Whether it is switched off, or sign-in or start-up has failed. The player may yet sign in by hand.
    bool IsUnavailable() const;
    /// Waits until `ClientInitComplete`; throws as soon as it `IsUnavailable`.
    Routine WaitUntilReady();

    // For calls, once it is complete. Ask anew for each.
    BackendClient& Client() const { return *_backendClient; }
    SharedSession Session() const;
    std::string UserId() const; ///< empty without a session
    /// A later sign-in has selected another user: what was fetched is not his.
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
