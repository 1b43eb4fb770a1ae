/*
 * Keeps the state of play and raises an event at each change made through `Enter`. Most calls
 * first check that the current state allows the change, so a repeated `Win` or `Fail` raises
 * nothing. Sessions are counted apart from this state, in a log that the engine shares.
 */
#include "save/user/UserSession.hpp"
#include "engine/Engine.hpp"
#include "engine/platform/Network.hpp"

DESCRIBE(UserSession) {}

namespace {
struct SessionLog {
    int count = 0;
};
}

int UserSession::GetSessionsLogsCount() { return Engine::Get().Shared<SessionLog>().count; }

void UserSession::StartSession()
{
    onSessionStarted();
    // Counted after the event: listeners that ask during the first session's event still get 0.
    ++Engine::Get().Shared<SessionLog>().count;
}

void UserSession::RunGame()
{
    if (sessionState == SessionStates::running) return;
    gameStarted = true;
    Enter(SessionStates::running, onGameRunned);
}

void UserSession::Win()
{
    if (sessionState == SessionStates::running) Enter(SessionStates::winned, onGameFinished);
}

void UserSession::Fail()
{
    if (sessionState == SessionStates::running) Enter(SessionStates::failed, onGameFailed);
}

void UserSession::PauseGame()
{
    if (sessionState != SessionStates::paused) Enter(SessionStates::paused, onGamePaused);
}

void UserSession::ResumeGame()
{
    if (sessionState == SessionStates::paused) Enter(SessionStates::running, onGameResume);
}

void UserSession::Revive()
{
    if (sessionState == SessionStates::failed) Enter(SessionStates::running, onRevive);
}

void UserSession::Enter(SessionStates state, Event<>& event)
{
    // The state changes first, so listeners already see the new one and may change it again.
    sessionState = state;
    event();
}

void UserSession::ResetEvents()
{
    for (Event<>* event : {&onGameRunned, &onGameFinished, &onGameFailed, &onRevive, &onGamePaused, &onGameResume})
        event->Clear();
}

bool UserSession::InternetConnection() { return Network::IsReachable(); }
