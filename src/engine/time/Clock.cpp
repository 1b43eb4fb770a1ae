/*
 * Advances the game's clocks once a frame and deals out fixed physics steps from the scaled time;
 * the `Time` functions read the engine's clock. Total times stay double, since a float could no
 * longer tell short frames apart after many hours.
 */
#include "engine/time/Clock.hpp"
#include "engine/Engine.hpp"
#include "engine/time/Time.hpp"
#include <algorithm>

void Clock::Advance(double realSeconds)
{
    ++frame;
    realDelta = realSeconds;
    // A frame of 0.25 s counts as 0.1 s here, and at scale 0.5 as 0.05 s for `now`.
    unscaledDelta = std::min(realSeconds, longestFrame);
    delta = unscaledDelta * scale;
    real += realDelta;
    unscaled += unscaledDelta;
    now += delta;
    _untilSteps += delta;
}

bool Clock::TakeStep()
{
    if (_untilSteps < step) return false;
    // The rest is kept for later frames: 0.05 s gives two steps and leaves 0.01 s.
    _untilSteps -= step;
    return true;
}

float Time::Delta() { return float(Engine::Get().clock.delta); }
float Time::UnscaledDelta() { return float(Engine::Get().clock.unscaledDelta); }
float Time::RealDelta() { return float(Engine::Get().clock.realDelta); }
float Time::Step() { return float(Clock::step); }
double Time::Now() { return Engine::Get().clock.now; }
double Time::Unscaled() { return Engine::Get().clock.unscaled; }
double Time::Real() { return Engine::Get().clock.real; }
double Time::SinceSceneLoaded() { return Engine::Get().clock.now - Engine::Get().clock.sceneLoaded; }
std::uint64_t Time::Frame() { return Engine::Get().clock.frame; }
double Time::Utc() { return Engine::Get().clock.utc; }
float Time::Scale() { return Engine::Get().clock.scale; }
void Time::SetScale(float scale) { Engine::Get().clock.scale = scale; }
