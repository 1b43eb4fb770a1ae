/*
 * Brings up the connection to the backend in the background and keeps its session current.
 * `EngineInit` starts `Init`, which waits for the save and the SDK, chooses a host, builds the
 * client and waits for a session. Only then does it hand client and session to the storage and
 * announce completion. From there on, `OnSessionSelected` passes on each newly selected session.
 */
#include "backend/account/KVN_Client.hpp"
#include "backend/account/BackendSettings.hpp"
#include "backend/account/KVN_Account.hpp"
#include "backend/account/KVN_Auth_Android.hpp"
#include "backend/account/publisher/KorvaneServices.hpp"
#include "backend/cloud/KVN_Storage.hpp"
#include "engine/Engine.hpp"
#include "engine/data/StartupHook.hpp"
#include "engine/object/RaisedFlag.hpp"
#include "engine/platform/Folders.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Time.hpp"
#include "kernel/assets/Settings.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/reports/QuestLevel.hpp"
#include "save/SaveServicePrefs.hpp"
#include "sdk/MoravixSdk.hpp"
#include "sdk/backend/BackendClient.hpp"
#include "sdk/backend/local/LocalBackend.hpp"
#include "sdk/backend/local/LocalGameServices.hpp"
#include <cmath>

static const StartupHook backendHook(StartupHook::BeforeSplash, &KVN_Client::EngineInit);

// Both are defined here because the header only declares the types held by the `unique_ptr`
// members, and destroying those needs the full types.
KVN_Client::KVN_Client() = default;
KVN_Client::~KVN_Client() = default;

void KVN_Client::EngineInit()
{
    if (!BackendSettings::Find()) return;
    KVN_Client& client = Engine::Get().Shared<KVN_Client>();
    DiNodeExternal::Add(client, DiNodeExternal::DefaultDependencyName, true);
    StartRoutine(client, client.Init());
}

Routine KVN_Client::Init()
{
    // Stays raised until the routine ends, by whichever exit. `IsUnavailable` uses it to tell
    // "still starting" from "given up".
    const RaisedFlag starting(_isStarting);
    _storage = &Engine::Get().Shared<KVN_Storage>(); // it tracks the save whether or not there is a backend
    while (!SaveService::IsSavesInited()) co_await NextFrame{};
    while (!MoravixSdk::Get().isInitialized) co_await NextFrame{};
    if (MoravixSdk::Get().GetConfigInt("enable_kvn") == 0) co_return Log::Info("KVN disabled");
    // Must come before `CreateClient`, which reads `hostType`. On a development server it replaces
    // any earlier choice, even `local`.
    if (Settings::IsDevServer()) hostType = HostType::kv_dev;
    if (!CreateClient()) co_return;

    Log::Info("{KVN} Moravix inited, Client created, start auth");
    // A failed sign-in doesn't end this routine. The loop below keeps waiting, so a later sign-in
    // by hand still completes the start.
    _accountAuth = std::make_unique<KVN_Auth_Android>(*_backendClient);
    while (!_accountAuth->SessionCreated()) co_await NextFrame{};
    _account = std::make_unique<KVN_Account>(*_backendClient, Session());
    co_await _account->UpdateAccountLanguageAsync();

    MoravixSdk::Get().TrackEvent("backend_token", {}, {UserId()});
    _announcedUser = UserId();
    // The session is asked for again, as another may have been selected while the language was
    // being sent. Later ones arrive through the handler added next.
    _storage->InitClient(*_backendClient, Session());
    _accountAuth->OnSessionSelected.Add(this, &KVN_Client::OnSessionSelected);
    // Set before the event, so that listeners who ask `ClientInitComplete` get true.
    _isComplete = true;
    OnClientInitComplete.RaiseGuarded();
}

void KVN_Client::OnSessionSelected()
{
    _storage->InitClient(*_backendClient, Session());
    // `std::exchange` stores the new id and returns the old one. A fresh session for the same user
    // therefore raises nothing, while a change from "u1" to "u2" does.
    if (std::exchange(_announcedUser, UserId()) != UserId()) OnUserChanged.RaiseGuarded();
}

// ---- The client

struct KVN_Client::Host {
    std::string scheme, name;
    int port;
    std::string serverKey;
    bool hasPublisherServices;
};

KVN_Client::Host KVN_Client::ConfigureHostType() const
{
    const BackendSettings& settings = *BackendSettings::Find();
    if (hostType == HostType::local)
        return {settings.local_scheme, settings.local_host, settings.local_port, settings.local_serverKey, false};
    // Development and production differ only in the host's name; they share scheme, port and key.
    return {settings.prod_scheme, hostType == HostType::kv_dev ? settings.dev_host : settings.prod_host,
            settings.prod_port, settings.serverKey, true};
}

bool KVN_Client::CreateClient()
{
    const BackendSettings& settings = *BackendSettings::Find();
    if (settings.appKey.empty()) return false;
    const Host host = ConfigureHostType();
    // Level and playing time are passed as functions, so they are read when needed and not frozen
    // at start-up.
    if (host.hasPublisherServices)
        KorvaneServices::Instance().Initialize(
            {.AppKey = settings.appKey,
             .GetLevel = [] { return SaveServicePrefs::GetInt(QuestLevel::progressKey, 1); },
             .GetPlayingTime = [] { return int(std::nearbyint(Time::Real())); }});

    std::unique_ptr<BackendTransport> transport;
    if (host.name.empty()) {
        const auto standIn = std::make_shared<LocalBackend>(LocalBackend::Setup{
            Folders::Persistent() / "Backend", Folders::Content() / "backend.json", host.serverKey, settings.appKey});
        // The game services and the transport get the same object, so both work on one backend
        // state.
        LocalGameServices::Get().backend = standIn;
        transport = std::make_unique<EmbeddedTransport>(standIn);
    } else {
        // An empty name has to stay empty. Joined to the content folder it would become the
        // folder's path and no longer select the system's authorities.
        const std::string& trusted = settings.certificateFile;
        transport = std::make_unique<HttpTransport>(host.scheme + "://" + host.name + ':' + std::to_string(host.port),
                                                    trusted.empty() ? "" : (Folders::Content() / trusted).string());
    }
    _backendClient = std::make_unique<BackendClient>(std::move(transport), host.serverKey);
    DiNodeExternal::Add(*_backendClient, DiNodeExternal::DefaultDependencyName, true);
    return true;
}

// ---- What others ask

bool KVN_Client::IsUnavailable() const
{
    if (_isComplete) return false;
    // A failed sign-in counts only while there is no session: if the platform failed but the
    // device's user was found, the start can still complete.
    return !_isStarting || (_accountAuth && _accountAuth->HasFailed() && !_accountAuth->SessionCreated());
}

Routine KVN_Client::WaitUntilReady()
{
    while (!_isComplete) {
        // Status 0 also marks a call that got no answer, so callers can handle both cases alike.
        if (IsUnavailable()) throw BackendError(0, "There is no backend");
        co_await RealSeconds{0.1f};
    }
}

SharedSession KVN_Client::Session() const { return _accountAuth ? _accountAuth->SelectedSession() : nullptr; }
std::string KVN_Client::UserId() const { return Session() ? Session()->UserId : ""; }
