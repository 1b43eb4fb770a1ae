/*
 * Signs the player in by two identities, the device id and an access code from the platform, and
 * settles on one session for both. The platform's answer starts `RunProcess`, which looks up both
 * identities without creating a user and hands the results to `SetupAccount`, where a user is
 * created, selected or linked. The runs share `_googleToken` and the state flags, so a new run
 * waits until the current one has ended. Listeners hear of a selected session, of a change in the
 * running state and of the first completed platform sign-in.
 */
#include "backend/account/KVN_Auth_Android.hpp"
#include "backend/account/BackendEvents.hpp"
#include "backend/account/publisher/BackendExtensions.hpp"
#include "engine/object/Routines.hpp"
#include "engine/platform/Device.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/utilities/InvariantNumber.hpp"

static void LogAuth(const std::string& text) { Log::Info("(AUTHORIZATION) " + text); }
static std::string AuthFlag(bool flag) { return flag ? "True" : "False"; }

KVN_Auth_Android::KVN_Auth_Android(BackendClient& client) : _backendClient(&client)
{
    DiNodeExternal::Add(*this, DiNodeExternal::DefaultDependencyName, true);
    // A refused session starts the sign-in again, except during a run, which is already looking
    // for a session.
    client.OnSessionRefused.Add(this, [this] {
        if (!_googleAuthRunning) StartRoutine(*this, Auth());
    });
    StartRoutine(*this, Auth());
}

// ---- Runs

Routine KVN_Auth_Android::Auth()
{
    GameServices::Get().Authenticate(RunAfterSignIn());
    // Gives the platform a second to answer and so to start a run, then waits for the end of that
    // run.
    co_await RealSeconds{1};
    while (_googleAuthRunning) co_await RealSeconds{0.1f};
    // The second attempt is for a player whom the platform knows but whose run failed, for example
    // because the backend gave an error. Once a platform sign-in has completed, later failures are
    // not repeated from here.
    if (_googleAuthComplete || !GameServices::Get().IsAuthenticated()) co_return;
    LogAuth("Auto google auth failed, run again....");
    ManuallyAuthGoogleGameService();
}

void KVN_Auth_Android::ManuallyAuthGoogleGameService() { GameServices::Get().ManuallyAuthenticate(RunAfterSignIn()); }

GameServices::OnSignIn KVN_Auth_Android::RunAfterSignIn()
{
    // The platform can answer after this object is gone, hence the test of `self`.
    return [self = Ref(this)](SignInStatus status) {
        if (self) StartRoutine(*self, self->RunProcess(status));
    };
}

Routine KVN_Auth_Android::RunProcess(SignInStatus status)
{
    while (_googleAuthRunning) co_await NextFrame{}; // two runs would take each other's access codes
    // Asked only after the wait, because the player may have signed in or out during the other
    // run.
    const bool isSignedIn = GameServices::Get().IsAuthenticated();
    // The status serves as an index, so the list of names must follow the enum's values from 0
    // without gaps.
    LogAuth("is google auth: " + AuthFlag(isSignedIn) + '_' + std::string(NamesOf(status)[int(status)].name));
    _hasFailed = false;
    // Nothing is awaited between the end of the wait and this line. With a `co_await` in between,
    // two waiting runs could both get through.
    SetGoogleAuthRunning(true);
    try {
        SharedSession googleSession;
        // C++ allows no `co_await` in an exception handler, so the error is kept here and thrown
        // again after the device lookup.
        std::exception_ptr googleFailure;
        try {
            if (isSignedIn) googleSession = co_await AuthGoogle();
        } catch (const BackendError& error) {
            if (error.status == 0) throw; // the device would get no answer, either
            googleFailure = std::current_exception();
        }
        // Only looks for the device's user. Whether to create one depends on both results, so that
        // is left to `SetupAccount`.
        const SharedSession deviceSession = co_await AuthDevice(false);
        if (googleFailure) { // a new user would hide the player's own, so he gets none
            // The player can go on with the device's user, though the run still counts as failed:
            // `HasFailed` and `SessionCreated` are then both true.
            if (deviceSession) Select(deviceSession);
            std::rethrow_exception(googleFailure);
        }
        co_await SetupAccount(deviceSession, googleSession);
        SetGoogleAuthRunning(false);
        // What counts is the platform, not `googleSession`: if the player is signed in there but
        // no access code arrived, the sign-in is complete with the device's user alone.
        if (isSignedIn) CompleteGoogleAuth();
        LogAuth("Android auth completed: device id exist:" + AuthFlag(bool(deviceSession)) +
                ", google id exist:" + AuthFlag(bool(googleSession)));
    } catch (const std::exception& error) {
        LogAuth("Auth not completed, try again");
        Log::Error(error.what(), this);
        // Set before the running flag falls, because that raises an event whose listeners may ask
        // `HasFailed`.
        _hasFailed = true;
        SetGoogleAuthRunning(false);
    }
}

void KVN_Auth_Android::SetGoogleAuthRunning(bool isRunning)
{
    _googleAuthRunning = isRunning;
    OnRunningStateChanged.RaiseGuarded();
}

void KVN_Auth_Android::CompleteGoogleAuth()
{
    // Later runs end here, so the event is raised at most once and `_playerID` keeps the first id.
    // The id is stored before the event because listeners read it.
    if (std::exchange(_googleAuthComplete, true)) return;
    _playerID = GameServices::Get().GetUserId();
    OnGPGSAuthComplete.RaiseGuarded();
    LogAuth("google auth complete");
}

// ---- The two identities

static void TrackAuthEvent(const std::string& type, const BackendSession& session, bool created)
{
    TrackBackendEvent("kvn_auth_platform", "Send kvn auth event: ",
                      JsonObject({{"type", type}, {"userID", session.UserId}, {"created", created}}));
}

/// Only "not found" means that there is no account: after any other failure a new one would hide the player's own.
static RoutineOf<SharedSession> FindAccount(std::string type, RoutineOf<SharedSession> signingIn)
{
    try {
        const SharedSession session = co_await signingIn;
        TrackAuthEvent(type, *session, false);
        co_return session;
    } catch (const BackendError& error) {
        if (error.status != BackendError::NotFound) throw;
    }
    LogAuth("Account not exist");
    co_return nullptr;
}

// Even with `createIfNone` the first call only looks, so the analytics can tell a user who was
// found from one who was created.
RoutineOf<SharedSession> KVN_Auth_Android::AuthDevice(bool createIfNone)
{
    const std::string device = Device::GetUniqueId();
    const auto finding = FindAccount("device", _backendClient->AuthenticateDeviceAsync(device, false));
    SharedSession session = co_await finding;
    if (session || !createIfNone) co_return session;
    session = co_await _backendClient->AuthenticateDeviceAsync(device, true);
    TrackAuthEvent("device", *session, true);
    co_return session;
}

RoutineOf<SharedSession> KVN_Auth_Android::AuthGoogle()
{
    co_await RequestToken();
    // Without a code the platform counts as having no account. `SetupAccount` then works with the
    // device alone, and `LinkGoogle` does nothing.
    if (_googleToken.empty()) {
        LogAuth("Account not exist");
        co_return nullptr;
    }
    const auto finding = FindAccount("gpgs", _backendClient->AuthenticateGoogleAsync(_googleToken, false));
    co_return co_await finding;
}

Routine KVN_Auth_Android::RequestToken()
{
    LogAuth("request token");
    // An empty string means "not arrived yet". If the old code stayed, the loop below would end at
    // once and hand out a used one.
    _googleToken.clear();
    GameServices::Get().RequestServerSideAccess([self = Ref(this)](const std::string& code) {
        if (!self) return;
        self->_googleToken = code;
        LogAuth("access code has arrived");
    });
    int requestAttempts = 0;
    // Waits at most 101 times 0.1 seconds. If the code arrives during the fifth wait,
    // `requestAttempts` is 5 and the log says 0.5 seconds.
    for (; _googleToken.empty() && requestAttempts <= 100; ++requestAttempts) co_await RealSeconds{0.1f};
    if (_googleToken.empty())
        LogAuth("Not able to recive google token for 10 seconds, skip....");
    else
        LogAuth("Google token successfully recived for " + InvariantNumber::Write(float(requestAttempts) / 10) +
                " secounds.");
}

// ---- One user for both

static void LogAuthCase(int number, const std::string& text)
{
    LogAuth("№" + std::to_string(number));
    LogAuth("<color=green>KVN auth completed, " + text + "</color>");
}

Routine KVN_Auth_Android::SetupAccount(SharedSession deviceSession, SharedSession googleSession)
{
    const std::string device = Device::GetUniqueId();
    // This case must be tested first: the next branch reads `googleSession->UserId` whenever the
    // device has a session.
    if (deviceSession && !googleSession) {
        LogAuthCase(1, "create account with only device");
        // Selected before the linking, since `LinkGoogle` and `TrackLinkEvent` read
        // `_selectedSession`.
        Select(deviceSession);
        co_await LinkGoogle();
    } else if (deviceSession && deviceSession->UserId == googleSession->UserId) {
        LogAuthCase(2, "session and gpgs is same acount");
        Select(deviceSession);
    } else if (deviceSession) {
        // If the device leads to user A and the platform account to user B, B wins. The device id
        // is moved to him, so the next sign-in by device finds B too.
        LogAuthCase(3, "session and gpgs is not the same acount, link device id to google account");
        Select(googleSession);
        const auto linking = BackendAuthExtensions::ForceLinkAsync(*_backendClient, googleSession, "device", device);
        co_await linking;
        TrackLinkEvent("device", device);
    } else if (!googleSession) {
        LogAuthCase(4, "no account founded, create account and link google");
        deviceSession = co_await AuthDevice(true);
        Select(deviceSession);
        co_await LinkGoogle();
    } else {
        LogAuthCase(5, "account founded, but no device id, link device to account with google");
        Select(googleSession);
        // The lookup found no user for this device id, so a plain link will do. Case 3 has to
        // force it because the id belongs to another user.
        co_await _backendClient->LinkDeviceAsync(googleSession, device);
        TrackLinkEvent("device", device);
    }
}

void KVN_Auth_Android::Select(SharedSession session)
{
    // Stored before the event, because listeners fetch the new session through `SelectedSession`.
    _selectedSession = std::move(session);
    OnSessionSelected.RaiseGuarded();
}

/// Links the account if the platform has given a code for it. The code can't be used again.
Routine KVN_Auth_Android::LinkGoogle()
{
    if (_googleToken.empty()) co_return;
    // The code from `AuthGoogle` was spent on the lookup and only shows that the platform hands
    // out codes. Linking needs a fresh one.
    co_await RequestToken();
    co_await _backendClient->LinkGoogleAsync(_selectedSession, _googleToken);
    // The link id stays empty because the event's data is written to the log, where the access
    // code must not appear.
    TrackLinkEvent("gpgs", "");
}

void KVN_Auth_Android::TrackLinkEvent(const std::string& type, const std::string& linkID) const
{
    TrackBackendEvent("kvn_link_platform", "Send kvn link event: ",
                      JsonObject({{"type", type}, {"linkID", linkID}, {"userID", _selectedSession->UserId}}));
}
