/*
 * Counts levels started and passed by listening to the user's session. The counters belong to the
 * engine and not to the component, so the static getters work without an instance. Only the total
 * is saved.
 */
#include "analytics/SessionLogging.hpp"
#include "engine/Engine.hpp"
#include "items/inventory/Amount.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "save/user/UserSession.hpp"

DESCRIBE(SessionLogging) {}

struct SessionLogging::Counters {
    int total = 0, started = 0, passed = 0;
};
SessionLogging::Counters& SessionLogging::Get() { return Engine::Get().Shared<Counters>(); }
int SessionLogging::totalLevelsStarted() { return Get().total; }
int SessionLogging::sessionLevelsStarted() { return Get().started; }
int SessionLogging::sessionLevelsPassedCount() { return Get().passed; }

void SessionLogging::OnWake()
{
    static constexpr std::string_view key = "LastLevelStarted";
    Counters& counters = Get();
    // The lambdas refer to the engine's counters, so a save writes the total as it is then.
    User::GetData().onDataSaved.Add(this, [&counters] { SaveServicePrefs::SetInt(key, counters.total); });
    User::GetSession().onGameRunned.Add(this, [&counters] {
        counters.total = Amount::Add(counters.total, 1);
        ++counters.started;
    });
    User::GetSession().onGameFinished.Add(this, [&counters] { ++counters.passed; });
    // Replaces the total with the saved one; the session's counts stay as they are.
    counters.total = SaveServicePrefs::GetCount(key);
}
