/*
 * Shows, shortens and hides a jet by scaling its object. Play and Stop act only when the state
 * changes, and each new motion first ends those still running on the object.
 */
#include "buildings/water/WaterFallFx.hpp"
#include "engine/render/particles/ParticleSystem.hpp"
#include "engine/time/Tween.hpp"

DESCRIBE(WaterFallFx) {}

static constexpr float waterFallChangeTime = 0.2f;

Vector3 WaterFallFx::GetFlowScale() const
{
    constexpr float drownedWhenFull = 0.65f;
    // A half full tank leaves 0.675 of the height, a full one 0.35.
    return {1, 1 - drownedWhenFull * Clamp01(_waterLevel), 1};
}

void WaterFallFx::Play()
{
    if (std::exchange(_isRunning, true)) return;
    Owner().SetActive(true);
    // Also ends the shrinking begun by Stop, whose completion would switch the object off again.
    Tween::KillAllOf(Owner());
    Tween::Scale(Owner(), GetFlowScale(), waterFallChangeTime).From(0.f).EndWith(*this).OnEnd([this] {
        auto* const splash = Owner().GetComponentInChildren<ParticleSystem>();
        // The splash waits until the jet has grown, and is left out if the jet was stopped
        // meanwhile.
        if (splash && _isRunning) splash->Play();
    });
}

void WaterFallFx::Stop()
{
    if (!std::exchange(_isRunning, false)) return;
    if (auto* const splash = Owner().GetComponentInChildren<ParticleSystem>()) {
        splash->Stop();
        splash->Clear();
    }
    Tween::KillAllOf(Owner());
    // Only the width goes to 0, so the jet thins out at its present height.
    Tween::Scale(Owner(), Owner().GetLocalScale() * Vector3{0, 1, 1}, waterFallChangeTime).OnComplete([&jet = Owner()] {
        jet.SetActive(false);
    });
}

void WaterFallFx::SetLevel(float share)
{
    // Kept even while no water falls, for the next Play.
    _waterLevel = share;
    if (!_isRunning) return;
    Tween::KillAllOf(Owner());
    Tween::Scale(Owner(), GetFlowScale(), waterFallChangeTime);
}
