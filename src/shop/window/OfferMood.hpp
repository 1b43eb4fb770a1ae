#pragma once

/// What the windows of the shop do to the game behind them.
struct OfferMood {
    static void MuffleMusic(bool isMuffled);
    /// Muffles the music and the sounds of the place.
    static void MuffleWorld(bool isMuffled);

    /// Draws the counters of coins and gems above the shop's windows, so that the player sees what he can spend.
    static void LiftCounters(bool areLifted);
    static bool AreCountersLifted();
};
