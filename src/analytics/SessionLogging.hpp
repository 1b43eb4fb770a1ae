#pragma once
#include "engine/object/Component.hpp"

/// Counts how often the player has begun to play and how often he has won, see `UserSession`.
class SessionLogging final : public Component {
public:
    DESCRIBED(SessionLogging);
    static int totalLevelsStarted(); ///< also counts earlier runs of the game
    static int sessionLevelsStarted();
    static int sessionLevelsPassedCount();

protected:
    void OnWake() override;

private:
    struct Counters;
    static Counters& Get();
};
