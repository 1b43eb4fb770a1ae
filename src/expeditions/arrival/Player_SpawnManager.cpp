/*
 * Chooses where the player stands at the start of the scene. `OnWake` collects the player, the
 * first-launch flag and the last saved position; on a later launch `OnFirstFrame` starts a routine
 * that calls `RelocatePlayer` at the end of the frame. That picks an exit or the nearest open
 * point, and `MoveTo` sets the position.
 */
#include "expeditions/arrival/Player_SpawnManager.hpp"
#include "engine/platform/Log.hpp"
#include "expeditions/arrival/Player_Saves.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerRoot.hpp"
#include "quests/steps/ConditionValidator.hpp"
#include "save/SaveServicePrefs.hpp"
#include "world/zones/ZoneGameplay.hpp"

DESCRIBE(Player_SpawnManager::ZonePoint) { FIELDS(zone, points, _useQuest, _quest); }
DESCRIBE(Player_SpawnManager)
{
    FIELDS(_exitExpeditionPoint, _exitVadaderiPoint, _zonePoints);
    OPERATIONS(RelocatePlayer);
}

bool Player_SpawnManager::ZonePoint::IsOpen() const
{
    // With neither a zone nor a quest there is no condition to wait for. Otherwise one fulfilled
    // condition is enough, and a missing quest counts as not done.
    if (!zone && !_useQuest) return true;
    return (zone && zone->IsOpen()) || (_useQuest && _quest && _quest->IsDone());
}

void Player_SpawnManager::OnWake()
{
    _player = DiNodeExternal::Get<PlayerRoot>();
    // Used without a null check, so `Player_Saves` must have registered itself by now; its order
    // of -1 serves that.
    const Ref<Player_Saves> playerSaves = DiNodeExternal::Get<Player_Saves>();
    _isFirstLaunch = playerSaves->IsFirstLaunch();
    _lastSavedPosition = playerSaves->SavePosition();
}

void Player_SpawnManager::OnFirstFrame()
{
    if (!_isFirstLaunch) StartRoutine(RelocateAtEndOfFrame());
}

/// Waits for the frame's end: by then zones and quests have read their records.
Routine Player_SpawnManager::RelocateAtEndOfFrame()
{
    co_await EndOfFrame{};
    RelocatePlayer();
}

void Player_SpawnManager::RelocatePlayer()
{
    constexpr int fromExpedition = 1, fromVadaderi = 2;
    const int exit = SaveServicePrefs::GetInt(ExitSaveKey);
    // Any number other than 1 or 2, such as 0, means that no exit applies, and the nearest point
    // is taken.
    if (exit != fromExpedition && exit != fromVadaderi)
        return MoveTo(FindNearestPoint(), "Error: not find player spawn point!");
    // The number is used up here, so the next start without a new trip goes by the saved position
    // again.
    SaveServicePrefs::SetInt(ExitSaveKey, 0);
    MoveTo((exit == fromExpedition ? _exitExpeditionPoint : _exitVadaderiPoint).Get(), "Exit point = null!");
}

const SceneObject* Player_SpawnManager::FindNearestPoint() const
{
    const auto distanceOf = [this](const SceneObject& point) {
        return Distance(point.GetPosition(), _lastSavedPosition);
    };
    const SceneObject* nearest = nullptr;
    for (const ZonePoint& zonePoint : _zonePoints) {
        if (!zonePoint.IsOpen()) continue;
        // Empty references are skipped. The comparison is strict, so of two equally near points
        // the earlier one in the list wins.
        for (const Ref<SceneObject>& point : zonePoint.points)
            if (point && (!nearest || distanceOf(*point) < distanceOf(*nearest))) nearest = point.Get();
    }
    return nearest;
}

void Player_SpawnManager::MoveTo(const SceneObject* point, const std::string& warningWithoutIt)
{
    // Without a point the player stays where he is.
    if (!point) return Log::Warning(warningWithoutIt, this);
    _player->Owner().SetPosition(point->GetPosition());
}
