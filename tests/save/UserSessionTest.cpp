/*
 * Tries each call of the session from each of its five states and compares the new state and the
 * event with a table. A pair in the table is a change that must happen and be told once; a state
 * without a pair must stay as it is, in silence. Revive, for example, leads from failed to running
 * but leaves a paused session paused.
 */
#include "save/user/UserSession.hpp"
#include "engine/Engine.hpp"
#include <algorithm>
#include <gtest/gtest.h>

TEST(Session, ChangesOnlyAsItsStateAllows)
{
    using S = SessionStates;
    struct Case {
        const char* call;
        void (UserSession::*run)();
        Event<> UserSession::* event; ///< none = silent
        std::vector<std::pair<S, S>> changes;
    };
    const Case cases[] = {
        {"RunGame",
         &UserSession::RunGame,
         &UserSession::onGameRunned,
         {{S::lobby, S::running}, {S::paused, S::running}, {S::winned, S::running}, {S::failed, S::running}}},
        {"Win", &UserSession::Win, &UserSession::onGameFinished, {{S::running, S::winned}}},
        {"Fail", &UserSession::Fail, &UserSession::onGameFailed, {{S::running, S::failed}}},
        {"PauseGame",
         &UserSession::PauseGame,
         &UserSession::onGamePaused,
         {{S::lobby, S::paused}, {S::running, S::paused}, {S::winned, S::paused}, {S::failed, S::paused}}},
        {"ResumeGame", &UserSession::ResumeGame, &UserSession::onGameResume, {{S::paused, S::running}}},
        {"Revive", &UserSession::Revive, &UserSession::onRevive, {{S::failed, S::running}}},
    };
    Engine engine;
    UserSession& session = SceneObject::Create("Session").AddComponent<UserSession>();
    for (const Case& one : cases)
        for (const S before : {S::lobby, S::running, S::paused, S::winned, S::failed}) {
            const auto change = std::find_if(one.changes.begin(), one.changes.end(),
                                             [&](const auto& change) { return change.first == before; });
            const bool isAllowed = change != one.changes.end();
            // Takes the state at the moment of the event, so it also shows that the state has
            // changed before listeners are called.
            std::vector<S> heard;
            // Callbacks of earlier rounds refer to a list that no longer exists, so they have to
            // be dropped before the next call.
            session.ResetEvents();
            (session.*one.event).Add(&session, [&] { heard.push_back(session.sessionState); });
            session.sessionState = before;
            (session.*one.run)();
            EXPECT_EQ(session.sessionState, isAllowed ? change->second : before) << one.call << int(before);
            EXPECT_EQ(heard, isAllowed ? std::vector<S>{change->second} : std::vector<S>{}) << one.call << int(before);
        }
}
