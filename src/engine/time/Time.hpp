#pragma once
#include <cstdint>

/// The one clock of the game. All times are seconds. Scaled time runs `Scale()` times as fast as unscaled time. Both
/// count a long frame as 0.1, so that nothing leaps before the player's eyes; real time counts all of it.
struct Time {
    static float Delta();             ///< length of this frame in scaled time
    static float UnscaledDelta();     ///< for what goes on while the game is paused
    static float RealDelta();         ///< for what goes on outside of the game, such as touches, servers and sounds
    static float Step();              ///< length of a physics step in scaled time
    static double Now();              ///< scaled time since the start
    static double Unscaled();         ///< unscaled time since the start
    static double Real();             ///< real time since the start, without the time in which no frames ran
    static double SinceSceneLoaded(); ///< in scaled time
    static std::uint64_t Frame();
    static double Utc(); ///< time since 1970-01-01; goes on while no frames run
    static float Scale();
    static void SetScale(float scale);
};
