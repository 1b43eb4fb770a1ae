#pragma once
#include <cstdint>

/// The one clock of the game. All times are seconds. Scaled time runs `Scale()` times as fast as real time.
struct Time {
    static float Delta();             ///< length of this frame in scaled time; a long frame counts as 0.1
    static float RealDelta();         ///< length of this frame in real time
    static float Step();              ///< length of a physics step in scaled time
    static double Now();              ///< scaled time since the start
    static double Real();             ///< real time since the start, without the time in which no frames ran
    static double SinceSceneLoaded(); ///< in scaled time
    static std::uint64_t Frame();
    static double Utc(); ///< time since 1970-01-01; goes on while no frames run
    static float Scale();
    static void SetScale(float scale);
};
