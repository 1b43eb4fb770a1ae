#pragma once
#include "engine/object/Component.hpp"

enum class SessionStates : int { lobby, running, paused, winned, failed };
ENUM_NAMES(SessionStates, lobby, running, paused, winned, failed)

/// Tells whether the player is in the lobby, plays, pauses, has won or lost. `UserSessionSettings` says when a session
/// begins and ends.
class UserSession final : public Component {
public:
    DESCRIBED(UserSession);
    SessionStates sessionState = SessionStates::lobby; ///< setting it directly raises no event
    bool gameStarted = false;                          ///< true once `RunGame` was called

    // Calls that do not fit the current state do nothing. The others change the state, then raise their event.
    void RunGame();
    void Win();
    void Fail();
    void PauseGame();
    void ResumeGame();
    void Revive();
    void ReturnToLobby() { sessionState = SessionStates::lobby; }

    void StartSession();
    /// How many sessions have begun since the program started.
    static int GetSessionsLogsCount();

    Event<> onSessionStarted;
    Event<> onGameRunned, onGameFinished, onGameFailed, onRevive, onGamePaused, onGameResume;
    /// Removes all listeners, except those of `onSessionStarted`.
    void ResetEvents();

    static bool InternetConnection();

private:
    void Enter(SessionStates state, Event<>& event);
};
