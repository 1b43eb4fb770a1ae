#pragma once
#include "engine/object/Component.hpp"

/// Counts the levels that the player has begun and won.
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
