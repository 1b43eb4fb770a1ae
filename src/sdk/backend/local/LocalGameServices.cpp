/*
 * Plays the platform's sign-in with a flag in the preferences and one fixed player. Both ways to
 * authenticate report the state of that flag, but only the manual one sets it. A signed-in player
 * can then ask for an access code, which a job fetches from the local backend.
 */
#include "sdk/backend/local/LocalGameServices.hpp"
#include "engine/Engine.hpp"
#include "engine/data/Preferences.hpp"
#include "engine/time/Jobs.hpp"
#include "engine/time/Time.hpp"
#include "sdk/backend/local/LocalBackend.hpp"

static constexpr std::string_view signedInKey = "platform_signed_in";

GameServices& GameServices::Get() { return LocalGameServices::Get(); }
LocalGameServices& LocalGameServices::Get() { return Engine::Get().Shared<LocalGameServices>(); }

void LocalGameServices::Authenticate(OnSignIn onEnd)
{
    onEnd(IsAuthenticated() ? SignInStatus::Success : SignInStatus::Canceled);
}

void LocalGameServices::ManuallyAuthenticate(OnSignIn onEnd)
{
    // Without a backend the flag is not touched, and Authenticate reports Canceled.
    if (backend) {
        Preferences::SetInt(signedInKey, 1);
        Preferences::Flush();
    }
    Authenticate(std::move(onEnd));
}

bool LocalGameServices::IsAuthenticated() const { return backend && Preferences::GetInt(signedInKey) == 1; }
std::string LocalGameServices::GetUserId() const { return IsAuthenticated() ? "local-test-account" : ""; }

void LocalGameServices::RequestServerSideAccess(std::function<void(const std::string&)> onCode)
{
    _onCode = std::move(onCode);
    if (IsAuthenticated()) StartRoutine(*this, FetchCode());
}

Routine LocalGameServices::FetchCode()
{
    // Issuing waits for the backend's lock and writes to its database, so it runs as a job. The
    // captured shared pointer keeps the backend alive until then.
    const auto issuing = Jobs::Start(
        [backend = backend, player = GetUserId(), now = Time::Utc()] { return backend->IssueAccessCode(player, now); });
    const std::string code = co_await issuing.Result();
    _onCode(code);
}
