/*
 * Swaps the looks of a crop cell: `SetGrowth` picks a stage from the progress, `ShowOther` brings
 * in the looks outside growth, and `Show` sinks the old look while the new one rises.
 * `ShowDeadInstant` bypasses these tweens.
 */
#include "buildings/farming/PlantCell_Plant.hpp"
#include "buildings/farming/PlantCell.hpp"
#include "engine/audio/AudioClip.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/math/Random.hpp"
#include "engine/time/Tween.hpp"

DESCRIBE(PlantCell_Plant) { FIELDS(_growthProgress, _deadState, _spoiledState, growthSounds, audioSource); }

void PlantCell_Plant::SetGrowth(float growth)
{
    constexpr float fromCellToCell = 0.05f; // seconds
    // With 4 stages, a growth of 0.5 gives int(1.5) = 1, and 0.99 still gives 2.
    const int stage = int(Clamp01(growth) * float(LevelCount() - 1));
    if (std::exchange(_activeStage, stage) == stage) return;
    Show(_growthProgress->GetChildren().at(std::size_t(stage)).get(), fromCellToCell * float(PlaceInRow()));
    if (!growthSounds.empty()) audioSource->PlayOneShot(growthSounds[Random::Range(0, int(growthSounds.size()))].Get());
}

int PlantCell_Plant::PlaceInRow() const
{
    const auto* const cell = Owner().GetComponentInParent<PlantCell>();
    return cell ? cell->Owner().GetSiblingIndex() : 0;
}

void PlantCell_Plant::ShowDeadInstant()
{
    _deadState->SetActive(true);
    _prevStage = _deadState;
}

void PlantCell_Plant::ShowOther(SceneObject* look)
{
    // Lets the next `SetGrowth` show its stage even if it is the same one as before.
    _activeStage = -1;
    Show(look, 0);
}

void PlantCell_Plant::Show(SceneObject* look, float delay)
{
    constexpr float sinkTime = 0.15f, riseTime = 0.25f;
    constexpr Vector3 sunk{1, 0, 1}, unrisen{0.9f, 0, 0.9f};
    SceneObject* const old = std::exchange(_prevStage, look).Get();
    if (old == look) return;
    if (old) {
        Tween::KillAllOf(*old);
        Tween::Scale(*old, sunk, sinkTime).Delay(delay).OnComplete([old] { old->SetActive(false); });
    }
    if (!look) return;
    // A sink still under way would switch this look off when it completes.
    Tween::KillAllOf(*look);
    look->SetActive(true);
    Tween::Scale(*look, 1, riseTime).From(unrisen).Ease(OutBack).Delay(delay);
}
