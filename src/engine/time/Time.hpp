#pragma once
#include <cstdint>

/// The one clock of the game. All times are seconds.
struct Time {
    static float Delta();             ///< length of this frame, at most 0.1, scaled
    static float RealDelta();         ///< length of this frame
    static float Step();              ///< length of a physics step in scaled time
    static double Now();              ///< scaled, since the start
    static double Real();             ///< since the start, without the time in which no frames ran
    static double SinceSceneLoaded(); ///< scaled
    static std::uint64_t Frame();
    static double Utc(); ///< since 1970-01-01; goes on while no frames run
    static float Scale();
    static void SetScale(float scale);
};
